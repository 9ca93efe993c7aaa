/**
 * Texts for picking and uploading photos. send and cancel answer the question in uploadPhoto,
 * hence "Okay" rather than "Send".
 */
export const uploadModal = {
  scanPhoto: { en: 'Scan photo for similar products.', id: 'Pindai foto untuk produk serupa.' },
  uploadPhoto: { en: 'Upload Photos?', id: 'Unggah Foto?' },
  description: { en: 'Add Description', id: 'Tambahkan Keterangan' },
  send: { en: 'Okay', id: 'Baik' },
  cancel: { en: 'Cancel', id: 'Tidak' },
} as const;
