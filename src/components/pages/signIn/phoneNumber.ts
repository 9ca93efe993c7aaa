/** The shortest number that is sent to the service, without its dialing code. */
const SHORTEST = 8;

export type NumberEntry = {
  /** The number as kept and shown: without a leading 0 and without the dialing code. */
  handphone: string;
  handphoneError: boolean;
  /** Long enough for the send button to invite a press. */
  confirm: boolean;
};

/** Pasted numbers come with blanks, dashes and brackets; only a "+" at the start means something. */
const withoutSeparators = (typed: string) => typed.trim().replace(/(?!^\+)\D/g, '');

/**
 * What the number field keeps of a change. The text is judged before its prefix goes, so that a number typed with its
 * leading 0 counts whole.
 */
export function enterNumber(typed: string, dialingCode: string): NumberEntry {
  const plain = withoutSeparators(typed);
  const prefix = ['+62', `+${dialingCode}`].find(start => plain.startsWith(start));
  // People write "+62 0811…" too: behind a dialing code the 0 is never part of the number.
  const handphone = prefix ? plain.slice(prefix.length).replace(/^0/, '') : plain.replace(/^0/, '');
  return { handphone, handphoneError: plain.length < SHORTEST + 1, confirm: plain.length > SHORTEST };
}

/** Whether a kept number can be sent; one with the code of another country in it can't. */
export const isSendable = (handphone: string) => handphone.length >= SHORTEST && /^\d+$/.test(handphone);
