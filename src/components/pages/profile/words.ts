import type { Words } from '@/translations/words';

export const words = {
  username: { en: 'Username', id: 'Nama pengguna' },
  edit: { en: 'Edit', id: 'Ubah' },
  save: { en: 'Save', id: 'Simpan' },
  notInChats: { en: 'This person doesn’t use the chats yet.', id: 'Orang ini belum memakai obrolan.' },
} satisfies Words;
