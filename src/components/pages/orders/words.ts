/*
 * Holds the order pages' own texts in English and Indonesian.
 */
import type { Words } from '@/translations/words';

/**
 * Callers must pass `n` for `star`; `satisfies` preserves the exact keys for type checks.
 */
export const words = {
  filter: { en: 'Filter by status', id: 'Saring menurut status' },
  clear: { en: 'Clear', id: 'Hapus' },
  star: { en: '{{n}} of 5 stars', id: '{{n}} dari 5 bintang' },
  cancelled: { en: 'Cancelled', id: 'Dibatalkan' },
  delivered: { en: 'Delivered', id: 'Sudah sampai' },
  pending: { en: 'Pending', id: 'Menunggu' },
} satisfies Words;
