import type { Words } from '@/translations/words';

export const words = {
  username: { en: 'Username', id: 'Nama pengguna' },
  edit: { en: 'Edit', id: 'Ubah' },
  save: { en: 'Save', id: 'Simpan' },
  noPosts: { en: 'No posts yet.', id: 'Belum ada postingan.' },
  noSaved: {
    en: 'Nothing here yet. Posts that you save will appear here.',
    id: 'Belum ada apa-apa di sini. Postingan yang Anda simpan akan tampil di sini.',
  },
  gone: { en: 'This profile is no longer there', id: 'Profil ini sudah tidak ada' },
  notInChats: { en: 'This person doesn’t use the chats yet.', id: 'Orang ini belum memakai obrolan.' },
} satisfies Words;
