import type { Words } from '@/translations/words';

export const words = {
  deleted: { en: 'This post is deleted', id: 'Postingan ini sudah dihapus' },
} satisfies Words;
