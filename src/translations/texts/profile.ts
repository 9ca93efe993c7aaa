/**
 * Labels for a person's identity details. Most name a field, while male and female are the values
 * to choose from. A name can be labelled as a whole with fullName or in two parts with firstName
 * and lastName.
 */
export const profile = {
  fullName: { en: 'Full Name', id: 'Nama Lengkap' },
  cardType: { en: 'Card Type', id: 'Tipe Kartu' },
  familyCardNo: { en: 'Family card No', id: 'No Kartu Keluarga' },
  address: { en: 'Address', id: 'Alamat' },
  placeOfBirth: { en: 'Place of birth', id: 'Tempat Lahir' },
  dob: { en: 'Date of birth', id: 'Tanggal Lahir' },
  profession: { en: 'Profession', id: 'Pekerjaan' },
  male: { en: 'Male', id: 'Laki-laki' },
  female: { en: 'Female', id: 'Perempuan' },
  email: { en: 'Email', id: 'Email' },
  firstName: { en: 'First Name', id: 'Nama depan' },
  lastName: { en: 'Last Name', id: 'nama keluarga' },
} as const;
