import type { Words } from '@/translations/words';

export const words = {
  unclear: {
    en: '{{what}}: no answer came, so it isn’t known yet whether it has arrived. The app goes on looking, and tells you.',
    id: '{{what}}: tidak ada jawaban, jadi belum diketahui apakah sudah sampai. Aplikasi terus memeriksa dan akan memberi tahu Anda.',
  },
  unknown: {
    en: '{{what}}: no answer came, and nobody can look whether it has arrived. If you send it again, it can be there twice.',
    id: '{{what}}: tidak ada jawaban, dan tidak ada cara untuk memeriksa apakah sudah sampai. Jika dikirim lagi, bisa ada dua.',
  },
  unsure: {
    en: '{{what}}: still no answer. Please look whether it has arrived.',
    id: '{{what}}: masih belum ada jawaban. Mohon periksa apakah sudah sampai.',
  },
  held: {
    en: '{{what}} may still arrive. If you send this now, both can be there.',
    id: '{{what}} masih bisa sampai. Jika ini dikirim sekarang, keduanya bisa ada.',
  },
  sendNow: { en: 'Send now', id: 'Kirim sekarang' },
  wait: { en: 'Wait', id: 'Tunggu' },
  which: {
    en: '{{what}} may still arrive. Is this one in its place, or another one?',
    id: '{{what}} masih bisa sampai. Apakah yang ini menggantikannya, atau yang lain lagi?',
  },
  another: { en: 'Another one', id: 'Yang lain' },
  inItsPlace: { en: 'In its place', id: 'Menggantikan' },
  arrived: { en: '{{what}} has arrived.', id: '{{what}} sudah sampai.' },
  lost: { en: '{{what}} didn’t arrive.', id: '{{what}} tidak sampai.' },
  differs: {
    en: '{{what}} has arrived as you first sent it, and can’t be changed any more.',
    id: '{{what}} sudah sampai seperti yang pertama Anda kirim, dan tidak dapat diubah lagi.',
  },
} satisfies Words;
