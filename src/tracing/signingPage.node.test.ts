/*
 * Runs the built page script in a bare context and checks what it posts with `isSigned` from the
 * module, so page and module must agree on the signature format.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { runInNewContext } from 'node:vm';
import { scriptValue } from '../platform/hiddenPage/page.ts';
import { isSigned, keyFrom } from './signing.ts';

const { script } = JSON.parse(readFileSync(join(__dirname, '../resource/pages/signing.json'), 'utf8'));

/** The texts that the page posts after one call. */
function posted(call: string): string[] {
  const texts: string[] = [];
  // The context is its own `window`, so what the script sets there can be called by its bare name.
  // Without `ReactNativeWebView`, the script posts to `parent`.
  const page = { parent: { postMessage: (text: string) => texts.push(text) }, TextEncoder, Uint8Array };
  runInNewContext(`${script};${call}`, Object.assign(page, { window: page }));
  return texts;
}

const key = keyFrom(new Uint8Array(32).fill(7));

it.each([
  'qrCodeData{"name":"Masjid \\"Al-Hikmah\\""}',
  '</script><script>alert(1)//',
  '"); window.parent.postMessage("mine"); ("',
  'two\u2028lines\u2029 مسجد',
])('signs what is written, whatever it is: %s', text => {
  const call = `signString(${scriptValue(key)}, ${scriptValue(text)})`;
  expect(call).not.toMatch(/[<\u2028\u2029]/);
  const [signature = '', ...more] = posted(call);
  expect(more).toEqual([]);
  expect(isSigned({ address: key.address, text, signature: JSON.parse(signature) })).toBe(true);
});

// Without a secret, `sign` throws and the page posts a raw empty text, not JSON, so the caller
// needn't wait.
it('ends at once with a key that can’t sign', () => {
  expect(posted(`signString(${scriptValue({ address: 'a' })}, "x")`)).toEqual(['']);
});
