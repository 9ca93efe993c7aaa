/*
 * The news pages' own texts in both languages; satisfies checks their form but keeps the exact
 * keys.
 */
import type { Words } from '@/translations/words';

export const words = {
  shareToFeed: { en: 'Share to the feed', id: 'Bagikan ke umpan' },
  nothing: { en: 'There is no news here yet.', id: 'Belum ada berita di sini.' },
  gone: { en: 'This news item is no longer there', id: 'Berita ini sudah tidak ada' },
} satisfies Words;
