import { Linking } from 'react-native';

/** The link that opened the app. */
export const initialLink = async (): Promise<string | null> => (await Linking.getInitialURL()) ?? null;

/** Links that arrive while the app runs. */
export function onLink(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** Opens an address with the phone's app for it; false when there is none. */
export async function openOutside(url: string): Promise<boolean> {
  try {
    await Linking.openURL(url);
    return true;
  } catch {
    return false;
  }
}
