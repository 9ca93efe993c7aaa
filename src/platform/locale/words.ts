/*
 * Holds the device's own texts in English and Indonesian and picks one set by the current
 * language. Code outside components calls `words` each time it needs a text, since a stored result
 * would keep the old language; components use the hook.
 */
import { languageNow, useLanguage } from './language';

const en = {
  settings: 'Phone settings',
  allowAll: 'Allow all',
  close: 'Close',
  copy: 'Copy',
  send: 'Send',
  share: 'Share',
  messageTo: 'Message to',
  loading: 'Loading',
  failed: "This page can't be shown",
  refused: "This page isn't there right now",
  connection: 'Check your connection and try again.',
  tryAgain: 'Try again',
  aim: 'Hold the code inside the frame',
  page: 'Page',
  ad: 'Ad',
};

/**
 * Typed after `en`, so a text missing here fails the type check.
 */
const id: typeof en = {
  settings: 'Setelan ponsel',
  allowAll: 'Izinkan semua',
  close: 'Tutup',
  copy: 'Salin',
  send: 'Kirim',
  share: 'Bagikan',
  messageTo: 'Pesan ke',
  loading: 'Memuat',
  failed: 'Halaman ini tidak dapat ditampilkan',
  refused: 'Halaman ini sedang tidak tersedia',
  connection: 'Periksa koneksi Anda lalu coba lagi.',
  tryAgain: 'Coba lagi',
  aim: 'Arahkan kode ke dalam bingkai',
  page: 'Halaman',
  ad: 'Iklan',
};

const texts = { en, id };

/** The few texts of the device itself; they follow the app's language. */
export const words = () => texts[languageNow()];
export const useSystemWords = () => texts[useLanguage()];
