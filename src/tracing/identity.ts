import { forAsker } from '@/api/asker';
import type { Outcome } from '@/api/call';
import { at, isRecord, text } from '@/api/read';
import { askHiddenPage } from '@/platform/hiddenPage';
import { newUuid } from '@/platform/random';
import { keySaved, privateKey, setGetIdParam, setSetIdParam, setUuidv4, storeKey } from '@/store/sentrova';
import type { Received } from '@/store/slice';
import { store } from '@/store/store';
import { sendAgain } from './sendSigned';
import { type SignedRequest, signed } from './signed';

const tracing = () => store.getState().sentrova;

/** Whether this phone has a key to sign with; an empty list means none. */
export const hasKey = (key: unknown = tracing().key): boolean => text(at(key, 'address')) !== '';

function pairIn(answer: string): { key: Received; secret: Received } | undefined {
  try {
    const { key, privateKey: secret } = JSON.parse(answer);
    return isRecord(secret) && hasKey(key) ? { key, secret } : undefined;
  } catch {
    return undefined;
  }
}

async function makeKey() {
  const pair = pairIn(await forAsker(askHiddenPage({ page: 'signing', call: 'makeKey()' })));
  // A key may have been imported and saved meanwhile.
  if (!pair || hasKey()) return;
  store.dispatch(storeKey(pair.key));
  store.dispatch(privateKey(pair.secret));
}

let making: Promise<void> | undefined;

/** Gives the phone its id and its key, once. True if it has a key now. */
export async function makeIdentity(): Promise<boolean> {
  if (!tracing().uuidv4) store.dispatch(setUuidv4(newUuid()));
  if (!hasKey()) {
    making ??= makeKey().finally(() => {
      making = undefined;
    });
    await making;
  }
  return hasKey();
}

/** Signs the two requests that the scanner repeats: this phone's id, and the question who is reported. */
export async function signStanding(): Promise<boolean> {
  const said = [
    ['setId', JSON.stringify({ bluetoothId: tracing().uuidv4 })],
    ['getIds', JSON.stringify({ title: 'fetching-ids' })],
  ] as const;
  const made: SignedRequest[] = [];
  for (const [command, data] of said) {
    const request = await forAsker(signed(command, data));
    if (typeof request === 'string') return false;
    made.push(request);
  }
  const [setId = {}, getIds = {}] = made;
  store.dispatch(setSetIdParam(setId));
  store.dispatch(setGetIdParam(getIds));
  return true;
}

/** Sends one of these two requests, if it is signed. */
export async function sendStanding(name: 'setId' | 'getIds'): Promise<Outcome | undefined> {
  const said = tracing()[name === 'setId' ? 'setidsParam' : 'getidsParam'];
  const [command, data, address, signature] = ['command', 'data', 'address', 'signature'].map(field =>
    text(said[field]),
  );
  return command && data && address && signature
    ? sendAgain(name, { command, data, address, signature }).catch(() => undefined)
    : undefined;
}

/** Whether reports would be lost with the phone: they belong to a key that is saved nowhere else. */
export function isKeyAtRisk(): boolean {
  const { key, savedKey, reportingKey } = tracing();
  const address = text(at(key, 'address'));
  return address !== '' && address === reportingKey && address !== savedKey;
}

/** Uses a key pair from a scanned code, and signs the repeated requests with it. */
export async function importKey(key: Received, secret: Received) {
  store.dispatch(storeKey(key));
  store.dispatch(privateKey(secret));
  store.dispatch(keySaved(text(at(key, 'address'))));
  if (tracing().sentrovaUser && (await signStanding())) await sendStanding('setId');
}
