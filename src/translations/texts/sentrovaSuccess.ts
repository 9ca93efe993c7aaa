/**
 * Shown once the service has been enabled: a confirmation, the user's private blockchain key and
 * the way to the dashboard. dontShare is the warning that goes with the privateKey label, so a
 * screen that shows the key needs both of them.
 */
export const sentrovaSuccess = {
  dontShare: {
    en: 'DO NOT SHARE YOUR PRIVATE KEY OR STORE ON YOUR PHONE',
    id: 'JANGAN BERBAGI KUNCI PRIBADI ATAU MENYIMPAN DI TELEPON ANDA',
  },
  goToDashBoard: { en: 'Go to your Sentrova Dashboard', id: 'Buka Dasbor Sentrova Anda' },
  successMsg1: {
    en: 'You have successfully enabled the Sentrova service and will now have access to information and tools to help you and your family healthy.',
    id: 'Anda telah berhasil mengaktifkan layanan Sentrova dan kini memiliki akses ke informasi dan alat yang membantu Anda dan keluarga tetap sehat.',
  },
  privateKey: { en: 'Your Private Blockchain Key', id: 'Kunci Pribadi Blockchain Anda' },
  success: { en: 'Success!', id: 'Keberhasilan!' },
} as const;
