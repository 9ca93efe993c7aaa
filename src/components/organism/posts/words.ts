import type { Words } from '@/translations/words';

/** What the cards' icons say to a screen reader. */
export const words = {
  like: { en: 'Like', id: 'Suka' },
  comment: { en: 'Comment', id: 'Komentari' },
  save: { en: 'Save', id: 'Simpan' },
  share: { en: 'Send to a chat', id: 'Kirim ke obrolan' },
  more: { en: 'More', id: 'Lainnya' },
  tagged: { en: 'Tagged people', id: 'Orang yang ditandai' },
  photo: { en: 'Photo', id: 'Foto' },
  video: { en: 'Video', id: 'Video' },
} satisfies Words;
