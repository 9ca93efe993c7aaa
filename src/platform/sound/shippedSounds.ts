import { Asset } from 'expo-asset';

/** The sounds that notifications can ring with, by the name that a channel or an alarm gives. */
const shipped: Record<string, number> = {};

export function soundAddress(name: string): string | undefined {
  const sound = shipped[name];
  return sound === undefined ? undefined : Asset.fromModule(sound).uri;
}
