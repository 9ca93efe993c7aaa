/**
 * When a dialog closes, the focus returns to what opened it, and browsers scroll there. But by then a list may have
 * given that button to a row further down.
 */
export function returnInPlace() {
  const opener = document.activeElement;
  if (!(opener instanceof HTMLElement)) return;
  opener.focus = () => {
    Reflect.deleteProperty(opener, 'focus');
    opener.focus({ preventScroll: true });
  };
}
