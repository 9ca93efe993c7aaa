import type { Words } from '@/translations/words';

export const words = {
  noMember: { en: 'You are no longer in this group.', id: 'Anda sudah tidak berada di grup ini.' },
} satisfies Words;
