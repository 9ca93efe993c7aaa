import type { Words } from '@/translations/words';

export const words = {
  feedMenu: { en: 'Post and people', id: 'Posting dan orang' },
  nothing: {
    en: 'Nothing here yet. Follow people to see their posts.',
    id: 'Belum ada apa-apa di sini. Ikuti orang lain untuk melihat postingan mereka.',
  },
} satisfies Words;
