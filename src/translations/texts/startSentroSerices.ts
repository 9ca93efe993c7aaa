/**
 * Texts for starting the tracing service: the terms, the key setup and the request for location
 * access. The numbers in the keys are not the reading order. The consent sentence runs point2,
 * terms, point4, giving "By using this service, you agree to its Terms of use and that ...", while
 * point3 is a sentence of its own. point2 and terms end in a space that separates them from the
 * next piece, so trimming them would join words.
 */
export const startSentroSerices = {
  point1: {
    en: 'Your information will be encrypted and will not be accessible to any other entity including government agencies.',
    id: 'Your information will be encrypted and will not be accessible to any other entity including government agencies.',
  },
  point2: { en: 'By using this service, you agree to its ', id: 'Dengan menggunakan layanan ini, Anda menyetujui ' },
  terms: { en: 'Terms of use ', id: 'Syarat Penggunaan ' },
  point4: {
    en: 'and that Sentrova and its parent company, Kavela PTE, will not be liable for any harm relating to your use.',
    id: 'dan Sentrova dan perusahaan induknya, Kavela PTE, tidak akan bertanggung jawab atas segala kerusakan yang terkait dengan penggunaan Anda.',
  },
  point3: {
    en: 'You can cancel the Sentrova service at anytime by going to the dashboard and turning off bluetooth.',
    id: 'Anda dapat membatalkan layanan Sentrova kapan saja dengan membuka dasbor dan mematikan bluetooth.',
  },
  settingKeys: {
    en: 'Setting up private key and public key for blockchain',
    id: 'Menyiapkan kunci pribadi dan kunci publik untuk blockchain',
  },
  start: { en: 'Start Sentrova Service', id: 'Mulai Layanan Sentrova' },
  locationPermission: { en: 'Location Accessing Permission', id: 'Izin Akses Lokasi' },
  locationPermissionMsg: {
    en: 'Sentrova requires your location to use Sentrova.',
    id: 'Sentrova mengharuskan lokasi Anda untuk menggunakan Sentrova.',
  },
} as const;
