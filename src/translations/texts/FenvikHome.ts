/**
 * Labels for news and insurance entries, each key holding one English and one Indonesian string
 * for the same place on screen.
 */
export const FenvikHome = {
  latestNews: { en: 'Latest News', id: 'Berita Terbaru' },
  more: { en: 'more', id: 'Lihat Semua' },
  selectClaim: { en: 'Select your Insurance Claim', id: 'Pilih Klaim Asuransi Anda' },
  funFit: { en: 'Fit & fun', id: 'Fit & fun' },
  insuranceTravel: { en: 'Travel Insurance', id: 'Asuransi Travel' },
  microInsurance: { en: 'Micro insurance', id: 'Asuransi Mikro' },
} as const;
