/**
 * Texts that present an insurance product and lead to a claim. travelInsurance and insuranceTravel
 * hold the same pair under two keys, so new wording in one does not reach the other.
 */
export const Insurance = {
  travelInsurance: { en: 'Travel Insurance', id: 'Asuransi Travel' },
  aboutProduct: { en: 'About Produk', id: 'Tentang Produk' },
  benefitProduct: { en: 'Product benefits', id: 'Manfaat Produk' },
  premium: { en: 'Insurance premium', id: 'Premi Asuransi' },
  nextPage: { en: 'Next Page', id: 'Beli produck' },
  claimButton: { en: 'File a claim', id: 'Ajukan klaim' },
  insuranceTravel: { en: 'Travel Insurance', id: 'Asuransi Travel' },
} as const;
