/**
 * Texts of a complaint form. placeHolderText tells the user the least a complaint should contain:
 * transaction ID, time and amount. compainText is about what follows, asking the user to watch
 * their mail and keep the phone active for updates. Keys are matched exactly as spelled, so
 * renaming compainText means changing its callers too.
 */
export const helpScreen = {
  submit: { en: 'SUBMIT', id: 'KIRIMKAN' },
  compainText: {
    en: 'Please check your mail and make sure your phone is active so we could update the progress for your complain.',
    id: 'Silakan periksa email Anda dan pastikan ponsel Anda aktif sehingga kami dapat memperbarui perkembangan keluhan Anda.',
  },
  placeHolderText: {
    en: 'Please give short brief on your problem founded, and detail of the transaction at least: transaction ID, time of transaction,and the amount of transaction',
    id: 'Mohon beri penjelasan singkat mengenai masalah yang Anda temukan, dan detail transaksi minimal: ID transaksi, waktu transaksi, dan jumlah transaksi',
  },
  complainHeading: {
    en: 'Please submit the details of your case problem here:',
    id: 'Silakan kirimkan detail masalah kasus Anda di sini:',
  },
  contactCenter: { en: 'Contact Center', id: 'Pusat Kontak' },
  success: { en: 'Success', id: 'kesuksesan' },
} as const;
