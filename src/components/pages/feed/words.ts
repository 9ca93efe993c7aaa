import type { Words } from '@/translations/words';

export const words = {
  feedMenu: { en: 'Post and people', id: 'Posting dan orang' },
  nothing: {
    en: 'Nothing here yet. Follow people, and their posts will stand here.',
    id: 'Belum ada apa-apa di sini. Ikuti orang lain, dan postingan mereka akan tampil di sini.',
  },
} satisfies Words;
