/**
 * Explains the private key's round trip: it is generated, exported as a QR code, and imported
 * later to get the existing data back. para1 also promises that the server never receives the key,
 * so it must stay true to the key handling.
 */
export const PrivateKey = {
  para1: {
    en: 'Generate a private key and once generated. Download the QR code on yours device and helps you to import the private key next time and retrieve the existing data. The private key is not shared with the server.',
    id: 'Buat kunci pribadi, lalu unduh kode QR-nya ke perangkat Anda. Dengan kode QR itu Anda dapat mengimpor kunci pribadi di lain waktu dan mengambil kembali data yang sudah ada. Kunci pribadi tidak dibagikan ke server.',
  },
  generate: { en: 'Generate and export private key', id: 'Buat dan ekspor kunci pribadi' },
  import: { en: 'Import private key', id: 'Impor kunci pribadi' },
} as const;
