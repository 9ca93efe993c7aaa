import { at, list, text } from '@/api/read';

/** The value of a line of a receipt. Billers write "LABEL : value"; a line without a colon is all value. */
export const getParamValue = (line = '') => line.slice(line.indexOf(':') + 1);
export const lineLabel = (line = '') => line.slice(0, Math.max(line.indexOf(':'), 0));
export const digitsOf = (line = '') => line.replace(/\D/g, '');

/** The lines of the receipt in a biller's answer to a payment. */
export const receiptLines = (reply: unknown) => list(at(reply, 'receipt', 'body')).map(text);

const TOKEN_LINE = 12;

/** The digits that switch electricity on. Empty for other kinds of receipts, which may hold them in any line. */
export function tokenIn(lines: readonly string[]): string {
  const token = getParamValue(lines[TOKEN_LINE]);
  return token.trim() && token;
}
