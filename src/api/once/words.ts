import type { Words } from '@/translations/words';

export const words = {
  unclear: {
    en: '{{what}}: no answer came, so it isn’t known yet whether it has arrived. The app keeps checking, and will tell you.',
    id: '{{what}}: tidak ada jawaban, jadi belum diketahui apakah sudah sampai. Aplikasi terus memeriksa dan akan memberi tahu Anda.',
  },
  unseen: {
    en: '{{what}}: no answer came, and the app can’t check whether it has arrived.',
    id: '{{what}}: tidak ada jawaban, dan aplikasi tidak dapat memeriksa apakah sudah sampai.',
  },
  held: {
    en: '{{what}} may still arrive, or be there already. If you send this now, both can be there.',
    id: '{{what}} masih bisa sampai, atau mungkin sudah ada. Jika ini dikirim sekarang, keduanya bisa ada.',
  },
  both: {
    en: '{{what}} has arrived as you first sent it. If you send this now, both will be there.',
    id: '{{what}} sudah sampai seperti yang pertama Anda kirim. Jika ini dikirim sekarang, keduanya akan ada.',
  },
  sendNow: { en: 'Send now', id: 'Kirim sekarang' },
  wait: { en: 'Don’t send', id: 'Jangan kirim' },
  arrived: { en: '{{what}} has arrived.', id: '{{what}} sudah sampai.' },
  former: {
    en: '{{what}}, as you had sent it before, has arrived late. Please check that everything is as you want it.',
    id: '{{what}}, seperti yang Anda kirim sebelumnya, baru sampai. Mohon periksa apakah semuanya sesuai keinginan Anda.',
  },
  lost: { en: '{{what}} didn’t arrive.', id: '{{what}} tidak sampai.' },
} satisfies Words;
