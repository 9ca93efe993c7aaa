import { bestLanguage } from '@/platform/locale';

const texts = {
  en: { settings: 'Phone settings', allowAll: 'Allow all', close: 'Close', send: 'Send', messageTo: 'Message to' },
  id: { settings: 'Setelan ponsel', allowAll: 'Izinkan semua', close: 'Tutup', send: 'Kirim', messageTo: 'Pesan ke' },
};

/** The simulated phone speaks its own language, whatever the app speaks. */
export const words = () => texts[bestLanguage(['id', 'en']) === 'id' ? 'id' : 'en'];
