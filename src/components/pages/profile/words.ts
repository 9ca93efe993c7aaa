import type { Words } from '@/translations/words';

export const words = {
  username: { en: 'Username', id: 'Nama pengguna' },
  edit: { en: 'Edit', id: 'Ubah' },
  save: { en: 'Save', id: 'Simpan' },
  noPosts: { en: 'No posts yet.', id: 'Belum ada postingan.' },
  noSaved: {
    en: 'Nothing here yet. Save a post, and it will stand here.',
    id: 'Belum ada apa-apa di sini. Simpan sebuah postingan, dan postingan itu akan tampil di sini.',
  },
  notInChats: { en: 'This person doesn’t use the chats yet.', id: 'Orang ini belum memakai obrolan.' },
} satisfies Words;
