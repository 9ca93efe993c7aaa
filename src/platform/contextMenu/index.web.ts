/** For a control that shows more when it is held: the right button and the menu key do the same. */
export const contextMenu = (_label: string, open: () => void) => ({
  onContextMenu(event: Event) {
    // A finger that is held has opened something already.
    if (event.defaultPrevented) return;
    event.preventDefault();
    open();
  },
});
