export const words = {
  pointsTo: {
    en: 'Your gift of {{points}} Lumi points to {{who}}',
    id: 'Kiriman {{points}} poin Lumi Anda ke {{who}}',
  },
  pointsFrom: {
    en: 'Your request to {{who}} for {{points}} Lumi points',
    id: 'Permintaan {{points}} poin Lumi Anda kepada {{who}}',
  },
  moneyFrom: {
    en: 'Your request to {{who}} for {{amount}}',
    id: 'Permintaan {{amount}} Anda kepada {{who}}',
  },
  decline: { en: 'Your answer to {{who}}', id: 'Jawaban Anda kepada {{who}}' },
  cancel: { en: 'The end of your request to {{who}}', id: 'Pembatalan permintaan Anda kepada {{who}}' },
  cameIn: {
    en: 'Your request to {{who}} is over, and {{amount}} has come in meanwhile: {{titles}}.',
    id: 'Permintaan Anda kepada {{who}} sudah berakhir, dan sementara itu {{amount}} sudah masuk: {{titles}}.',
  },
  badAmount: {
    en: 'Rp. {{amount}} can’t be paid.',
    id: 'Rp. {{amount}} tidak dapat dibayar.',
  },
} as const;
