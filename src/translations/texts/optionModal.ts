/**
 * Entries of a menu for a post. NotinterestedSrc and NotInterestedIn read the same in English but
 * differ in Indonesian, so they can't be merged; their keys also differ in letter case.
 */
export const optionModal = {
  report: { en: 'Report', id: 'Melaporkan' },
  deletePost: { en: 'Delete Post', id: 'Hapus Pos' },
  turn: { en: 'Turn', id: 'Belok' },
  Commenting: { en: 'Commenting', id: 'Mengomentari' },
  share: { en: 'Share', id: 'Bagikan' },
  rePost: { en: 'Re-Post', id: 'Posting ulang' },
  NotinterestedSrc: { en: 'Not interested in', id: 'Tidak tertarik dari' },
  NotInterestedIn: { en: 'Not interested in', id: 'Tidak tertarik' },
  hidePost: { en: 'Hide post', id: 'Sembunyikan postingan' },
} as const;
