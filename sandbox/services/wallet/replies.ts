/*
 * Holds the answers that the wallet's endpoints share, and two small checks of input. A refusal is
 * a plain value that handlers return instead of throwing. The ready-made ones are single objects
 * used by many calls, so they must not be changed in place; spread them into a new object, as
 * invalidPhone does.
 */
import { text } from '../../../src/api/read.ts';
import type { User } from '../../people.ts';

/** The wallet's answer for a success. */
export const done = { success: true, responseCode: '0000', responseMessage: { en: 'SUCCESS', id: 'SUKSES' } };

/**
 * Without a third argument the English words serve for both languages.
 */
export const no = (responseCode: string, en: string, id = en) => ({
  success: false,
  responseCode,
  responseMessage: { en, id },
  message: en,
});
/**
 * invalidPhone does not fit this type, since its message is an object and not a string.
 */
export type No = ReturnType<typeof no>;

/** Some callers read the reason from `message`. */
export const invalidPhone = {
  ...no('4001', 'Invalid Phone No', 'Nomor telepon tidak valid'),
  message: { en: 'Invalid Phone No', id: 'Nomor telepon tidak valid' },
};

export const noWallet = no('4040', 'No such account found', 'Akun tidak ditemukan');
export const locked = no('4002', 'Your account is locked', 'Akun kamu terkunci');
export const noPin = no('4008', 'Set your PIN first', 'Buat PIN kamu dulu');
export const badAmount = no('4100', 'The amount is not valid', 'Nominal tidak valid');
export const tooLittle = no(
  '4101',
  'Your balance is too low. Top up, then start again.',
  'Saldo kamu tidak cukup. Isi saldo, lalu mulai lagi.',
);
export const toOneself = no('4102', 'You can’t pay yourself', 'Kamu tidak bisa membayar ke akun sendiri');
export const noReceiver = no('4104', 'The receiver has no wallet', 'Penerima tidak ditemukan');
export const unknownOrder = no('4105', 'No such transaction', 'Transaksi tidak ditemukan');
export const tooLate = no(
  '4106',
  'This took too long. Start again.',
  'Waktu transaksi sudah habis. Silakan mulai lagi.',
);

/** An amount in whole rupiah above zero, from a number or its digits. */
export function rupiahIn(value: unknown): number | undefined {
  // The first digit can't be 0, so "0", "007", "-5" and "12.5" all give undefined. Twelve digits
  // at most stay far within the whole numbers that a Number holds exactly. As 0 is never returned,
  // callers can test the result with "!".
  const digits = text(value);
  return /^[1-9]\d{0,11}$/.test(digits) ? Number(digits) : undefined;
}

/** Only Indonesian numbers can have a wallet. */
export const isIndonesian = ({ username }: Pick<User, 'username'>) => username.startsWith('62');
