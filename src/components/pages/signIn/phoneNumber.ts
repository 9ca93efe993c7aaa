/** The shortest number that is sent to the service, without its dialing code. */
const SHORTEST = 8;

export type NumberEntry = {
  /** The number as it is kept and shown: without a leading 0 and a dialing code. */
  handphone: string;
  handphoneError: boolean;
  /** Whether the number is long enough, so that the send button stands out. */
  confirm: boolean;
};

/** Removes the blanks, dashes and brackets of a pasted number. Only a "+" at the start has a meaning. */
const withoutSeparators = (typed: string) => typed.trim().replace(/(?!^\+)\D/g, '');

/**
 * The number after a change in its field. Its length is checked before the prefix is removed, so a number with a
 * leading 0 counts in full.
 */
export function enterNumber(typed: string, dialingCode: string): NumberEntry {
  const plain = withoutSeparators(typed);
  const prefix = ['+62', `+${dialingCode}`].find(start => plain.startsWith(start));
  // People also write "+62 0811…": behind a dialing code, the 0 isn't part of the number.
  const handphone = prefix ? plain.slice(prefix.length).replace(/^0/, '') : plain.replace(/^0/, '');
  return { handphone, handphoneError: plain.length < SHORTEST + 1, confirm: plain.length > SHORTEST };
}

/** Whether a number can be sent. One that contains another country's code can't. */
export const isSendable = (handphone: string) => handphone.length >= SHORTEST && /^\d+$/.test(handphone);
