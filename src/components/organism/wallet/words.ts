import type { Words } from '@/translations/words';

export const words = {
  unread: { en: 'Your balance couldn’t be read.', id: 'Saldo Anda tidak dapat dibaca.' },
} satisfies Words;
