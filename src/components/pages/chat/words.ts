/*
 * Holds the chat page's short texts in English and Indonesian, each under a key that names its
 * use. The reply text fills in {{author}} and {{text}}, so both languages must keep those two
 * names unchanged.
 */
import type { Words } from '@/translations/words';

export const words = {
  noMember: { en: 'You are no longer in this group.', id: 'Anda sudah tidak berada di grup ini.' },
  photo: { en: 'Photo', id: 'Foto' },
  product: { en: 'Product', id: 'Produk' },
  film: { en: 'Video', id: 'Video' },
  file: { en: 'Document', id: 'Dokumen' },
  answers: { en: 'Reply to {{author}}: {{text}}', id: 'Balasan untuk {{author}}: {{text}}' },
  pinned: { en: 'Pinned', id: 'Disematkan' },
  attach: { en: 'Attach', id: 'Lampirkan' },
  noReply: { en: 'Don’t reply', id: 'Batal membalas' },
  more: { en: 'More', id: 'Lainnya' },
  failed: { en: 'Not sent', id: 'Tidak terkirim' },
} satisfies Words;
