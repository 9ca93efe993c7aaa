import { call } from '@/api/call';
import { at, text } from '@/api/read';

let key: Promise<string> | undefined;

/** The key of the maps' services. It is fetched once; after a failure it is empty, and fetched again the next time. */
export function mapsKey(): Promise<string> {
  key ??= call('social.getGlobalKeys').then(
    reply => text(at(reply, 'googleAPIKey')),
    () => {
      key = undefined;
      return '';
    },
  );
  return key;
}
