/** Lets a screen reader say a text when it changes, wherever the user is on the page. Nothing is seen of it. */
export const Announced = ({ text }: { text: string }) => (
  <div
    aria-live="polite"
    style={{ position: 'absolute', width: 1, height: 1, overflow: 'hidden', clipPath: 'inset(50%)' }}
  >
    {text}
  </div>
);
