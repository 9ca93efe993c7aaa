/** Who holds the phone: reads what the app says, and goes on when it asks. */
type Button = { text: string; onPress?: () => void };

export const alert = (_title: string, _words: string, buttons: readonly Button[] = []) => buttons.at(-1)?.onPress?.();
export const toast = (_words: string) => undefined;
