/**
 * Two short labels, one announcing something still to come, one for activating.
 */
export const MerchantLogin = {
  comingSoon: { en: 'Coming Soon', id: 'Segera akan datang' },
  activate: { en: 'Activate', id: 'Aktifkan' },
} as const;
