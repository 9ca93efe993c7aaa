const MOST = 60;

/** A text from a code may be as long as it likes; what is shown leaves room for the buttons. */
export const shortened = (text: string) => {
  const letters = [...text];
  return letters.length > MOST ? `${letters.slice(0, MOST).join('')}…` : text;
};
