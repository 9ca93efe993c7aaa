/**
 * Shown in place of an empty chat list. chatInfo describes where the start button is, so moving
 * the button makes it wrong.
 */
export const emptyChat = {
  noChat: { en: 'No chat yet', id: 'Belum ada obrolan' },
  chatInfo: {
    en: 'Start a discussion with friends, relatives or business partners by pressing the button in the right corner under',
    id: 'Mulai diskusi dengan teman, kerabat atau mitra bisnis dengan menekan tombol di sudut kanan bawah',
  },
} as const;
