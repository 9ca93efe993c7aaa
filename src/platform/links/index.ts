import { Linking } from 'react-native';

/** The link that opened the app. */
export const initialLink = async (): Promise<string | null> => (await Linking.getInitialURL()) ?? null;

/** Links that arrive while the app runs. */
export function onLink(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** Hands an address to whatever the phone opens it with; false when there is nothing. */
export async function openOutside(url: string): Promise<boolean> {
  try {
    await Linking.openURL(url);
    return true;
  } catch {
    return false;
  }
}
