/** How the address begins under which a form finds a file of the outbox. The browser itself knows nothing there. */
export const OUTBOX = 'blob:outbox/';
