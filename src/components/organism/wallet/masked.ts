/** The first three characters and everything from `end` on stay readable. */
const maskedUntil = (text: string, end: number) =>
  end <= 3 ? text : text.slice(0, 3) + '*'.repeat(end - 3) + text.slice(end);

export const maskedEmail = (address: string) => maskedUntil(address, address.indexOf('@'));

export const maskedPhone = (number: string) => maskedUntil(number, number.length - 3);
