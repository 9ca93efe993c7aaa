const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** A message's id is chosen on the phone, so that it can be sent again without becoming two. */
export const randomMessageId = (length: number): string =>
  Array.from({ length: Math.max(0, length) }, () => ALPHABET[Math.floor(Math.random() * ALPHABET.length)]).join('');
