/**
 * Texts for signing in with a mobile number and a 6 digit code, or for going on without it. The
 * consent sentence is cut into tnc1, tnc2, and, tnc3, which keeps the two document names apart
 * from the words around them. The spaces on both sides of "and" are part of the text: without them
 * "Terms of Use and Privacy policy" would run together.
 */
export const FormSignUp = {
  note: { en: 'This Electronic Money is issued by OVRA', id: 'Uang Elektronik ini diterbitkan oleh OVRA' },
  tnc1: { en: 'By logging in you are agreeing our ', id: 'Dengan masuk, Anda menyetujui kami' },
  tnc2: { en: 'Terms of Use', id: 'Syarat Penggunaan' },
  tnc3: { en: 'Privacy policy', id: 'Kebijakan Privasi' },
  mobileNo: { en: 'Mobile number', id: 'Nomor ponsel' },
  send: { en: 'Send to recieve 6 digit code', id: 'Kirim untuk menerima kode 6 digit' },
  cellPhone: { en: 'Phone no.', id: 'No. ponsel' },
  and: { en: ' and ', id: ' dan ' },
  skip: { en: 'Continue without logging in', id: 'Lanjutkan tanpa masuk' },
  skipLogin: {
    en: 'You can login anytime from the setting menu',
    id: 'Anda dapat login kapan saja dari menu pengaturan',
  },
  linkedWithOvra: { en: 'Linking with OVRA wallet', id: 'Menghubungkan dengan dompet OVRA' },
} as const;
