import { at, text } from '@/api/read';
import { askHiddenPage, scriptValue } from '@/platform/hiddenPage';
import { store } from '@/store/store';

/** A request that the tracing service accepts as coming from an address's owner. */
export type SignedRequest = { command: string; data: string; address: string; signature: string };

function textIn(json: string): string {
  try {
    return text(JSON.parse(json));
  } catch {
    return '';
  }
}

/**
 * Signs a command with its data, which is sent unchanged. `noKey`: this phone has no key yet; `failed`: its key can't
 * sign, or there was no answer in time.
 */
export async function signed(
  command: string,
  data: string,
  signal?: AbortSignal,
): Promise<SignedRequest | 'noKey' | 'failed'> {
  const { key } = store.getState().sentrova;
  const address = text(at(key, 'address'));
  if (!address) return 'noKey';
  const call = `signString(${scriptValue(key)}, ${scriptValue(command + data)})`;
  const signature = textIn(await askHiddenPage({ page: 'signing', call, signal }));
  return signature ? { command, data, address, signature } : 'failed';
}
