/**
 * Texts of a feedback form, from its field prompts to the result. Only the email prompt is marked
 * as optional, so the wording has to change if that field becomes required. success comes with a
 * longer successMsg, while failed is a single word with no detail.
 */
export const feedback = {
  title: { en: 'Please Write Your Feedback here.', id: 'Silakan Tulis Tanggapan Anda di sini.' },
  enterTitle: { en: 'Enter title', id: 'Masukkan judul' },
  enterName: { en: 'Enter name', id: 'Masukkan nama' },
  enterDescription: { en: 'Enter description', id: 'Masukkan deskripsi' },
  enterEmail: { en: 'Enter your Email address(Optional)', id: 'Masukkan alamat Email Anda (Opsional)' },
  submit: { en: 'Submit', id: 'Kirimkan' },
  success: { en: 'Success', id: 'keberhasilan' },
  successMsg: { en: 'Feedback shared successfully', id: 'Umpan balik berhasil dibagi' },
  failed: { en: 'Failed', id: 'Gagal' },
} as const;
