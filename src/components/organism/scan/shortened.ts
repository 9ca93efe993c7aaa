const MOST = 60;

/** A code can hold a very long text. The shown part leaves room for the buttons. */
export const shortened = (text: string) => {
  const letters = [...text];
  return letters.length > MOST ? `${letters.slice(0, MOST).join('')}…` : text;
};
