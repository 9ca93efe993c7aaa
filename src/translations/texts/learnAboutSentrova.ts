/**
 * Introduces the tracing service and what it does with personal data. para1 makes concrete
 * promises: no SIM card or mobile number, only Bluetooth and GPS, and encrypted information. A
 * change in what is collected therefore needs new wording in both languages. The trademark sign is
 * two raised letters, not the single ™ character, so a search for that character finds nothing
 * here.
 */
export const learnAboutSentrova = {
  para1: {
    en: 'Sentrovaᵀᴹ, unlike other apps, does not use your SIM card or your mobile number to protect your identity and privacy. Sentrovaᵀᴹ anonymously keeps track of where you’ve been using only Bluetooth and GPS location, coupled with blockchain technology. Your information will be encrypted and will not be accessible to Sentrovaᵀᴹ or any other entity, including government agencies. Sentrovaᵀᴹ works best when everyone participates.',
    id: 'Tidak seperti aplikasi lain, Sentrovaᵀᴹ tidak menggunakan kartu SIM atau nomor ponsel Anda, demi melindungi identitas dan privasi Anda. Sentrovaᵀᴹ mencatat tempat yang Anda kunjungi secara anonim hanya dengan Bluetooth dan lokasi GPS, didukung teknologi blockchain. Informasi Anda dienkripsi dan tidak dapat diakses oleh Sentrovaᵀᴹ atau pihak lain, termasuk lembaga pemerintah. Sentrovaᵀᴹ bekerja paling baik jika semua orang ikut serta.',
  },
  continue: { en: 'Continue', id: 'Terus' },
} as const;
