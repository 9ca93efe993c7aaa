/*
 * Holds the texts about comments and likes in English and Indonesian; `satisfies` checks their
 * shape but keeps the exact keys.
 */
import type { Words } from '@/translations/words';

export const words = {
  own: { en: 'Your comment “{{comment}}”', id: 'Komentar Anda “{{comment}}”' },
  like: { en: 'Like', id: 'Suka' },
  noComments: { en: 'No comments yet. Begin the conversation!', id: 'Belum ada komentar. Mulailah obrolannya!' },
  noLikes: { en: 'Nobody likes this yet.', id: 'Belum ada yang menyukai ini.' },
} satisfies Words;
