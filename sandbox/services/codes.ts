/*
 * Offers a page of QR codes to scan and numbers to type, and the pictures of those codes. Both
 * handlers build the same table from the current users: the page takes names and titles from it,
 * the picture handler the text to encode. A code's name in the table is therefore also its file
 * name, and a new entry shows up in both places without further changes.
 */
import encodeQR from 'qr';
import { keyFrom } from '../../src/tracing/signing.ts';
import { escaped, webPage } from '../pages/layout.ts';
import type { People } from '../people.ts';
import type { Sandbox } from '../sandbox.ts';
import { keyWithResults, kitCode } from './tracing/testReports.ts';
import { venueCode } from './tracing/visits.ts';
import { customers } from './wallet/holders.ts';
import { merchants } from './wallet/merchants.ts';

type Code = { title: string; text: string };

/** The text of a user's own code; with another person's wallet it is a forgery. */
function userCode(users: People, phone: string, walletOf = phone): string {
  // The name comes from `phone` and the wallet from `walletOf`, so the two differ only when a
  // second number is given. `JSON.stringify` leaves out fields that are undefined, as for an
  // unknown number.
  const user = users.byPhone(phone);
  const ovraId = users.byPhone(walletOf)?.wallet?.ovraId;
  const [username, name] = [user?.username, user?.profile.name];
  return JSON.stringify({ ovraId, username, blueToothId: 'Sentrova', name, type: 'user' });
}

/** A key that nobody uses, for trying the import. */
function keyCode(secret = new Uint8Array(32).fill(42)): string {
  // The private key has the form that Node's `Buffer` takes in JSON: a type and a list of byte
  // values.
  return JSON.stringify({ key: keyFrom(secret), privateKey: { type: 'Buffer', data: [...secret] } });
}

const [siti, budi, rina] = ['8110000111', '8110000222', '8125550101'] as const;

/** One code of each kind that the scanner reads, and a few harmful ones. */
const codesOf = (users: People): Record<string, Code> => ({
  budi: { title: 'Budi Santoso', text: userCode(users, budi) },
  siti: { title: 'Siti Aminah', text: userCode(users, siti) },
  ...Object.fromEntries(
    Object.entries(merchants).map(([text, { name, price, isClosed }]) => {
      // Being closed counts before any price. A price of 15000 is shown as "Rp15.000"; without a
      // price, or with 0, the buyer chooses the amount.
      const what = isClosed ? 'has closed' : price ? `Rp${price.toLocaleString('id-ID')}` : 'any amount';
      // The name becomes part of an address, so all but letters, digits and underscores turn into
      // hyphens: "a:b/1" would become "a-b-1". The encoded text stays as it is. Texts that differ
      // only in such characters would share one name, and the later would win.
      return [text.replace(/\W/g, '-'), { title: `${name}, ${what}`, text }];
    }),
  ),
  checkIn: { title: 'Masjid Al-Hikmah, check-in', text: venueCode('masjid-al-hikmah', true) },
  checkOut: { title: 'Masjid Al-Hikmah, check-out', text: venueCode('masjid-al-hikmah', false) },
  key: { title: 'A tracing key', text: keyCode() },
  keyWithResults: { title: 'A tracing key with three test results', text: keyCode(keyWithResults) },
  testKit: { title: 'A test kit', text: kitCode },
  forgery: { title: 'Budi’s name over Rina’s wallet', text: userCode(users, budi, rina) },
  link: { title: 'A web address', text: 'https://example.com/menang-hadiah?id=1' },
  damaged: { title: 'A damaged key', text: '{"key":1}' },
});

/**
 * Hints for the page only: changing a range here changes no check.
 */
const numbers = [
  ['Phone credit', '857 1234 5678, or any other number'],
  ['Electricity, prepaid and postpaid', `${customers.Siti}, or any 10 to 12 digits`],
  ['Health insurance', '0001234567890, or any 10 to 16 digits'],
  ['Bank account', '1234567890, or any 10 to 16 digits'],
  ['Student ID', 'any 6 to 12 digits'],
  ['Nobody’s number', 'any that ends in 000'],
] as const;

/** The page beside the phone, with codes to hold before a camera or to save, and numbers to type. */
export function codes({ users, control }: Sandbox) {
  control('GET', '/pages/codes', call => {
    // Link and picture use one address, so a click saves exactly the image that is shown.
    const tiles = Object.entries(codesOf(users)).map(
      ([name, { title }]) =>
        `<a href="/pages/codes/${name}.gif" download><img src="/pages/codes/${name}.gif" alt="" width="100%">${escaped(title)}</a>`,
    );
    const wallets = users
      .all()
      .slice(0, 3)
      .map(({ profile, wallet }) => [`${profile.name}’s wallet`, wallet?.ovraId ?? ''] as const);
    const rows = [...wallets, ...numbers].map(
      ([what, number]) => `<div class="row"><span>${what}</span><b>${number}</b></div>`,
    );
    return webPage(call, {
      title: 'Codes and numbers to try',
      body: `<style>
  body { max-width: 60rem; }
  .codes { display: grid; grid-template-columns: repeat(auto-fill, minmax(180px, 1fr)); gap: 20px; }
  .codes a { color: inherit; text-decoration: none; text-align: center; font-size: 14px; line-height: 1.3; }
  .codes img { display: block; image-rendering: pixelated; }
  .row b { text-align: right; }
</style>
<h1>Codes to scan</h1><p>Hold one before a camera, or click to save it.</p>
<div class="codes">${tiles.join('')}</div>
<h2>Numbers to type</h2><div class="card">${rows.join('')}</div>`,
    });
  });

  control('GET', '/pages/codes/:file', ({ params }) => {
    // The ending is cut off to get back the name in the table.
    const found = codesOf(users)[(params.file ?? '').replace(/\.gif$/, '')];
    if (!found) return new Response('No such code', { status: 404 });
    // Four empty modules around the code are the margin that the QR standard asks for. At eight
    // pixels a module, a code 25 modules wide gives a picture of (25 + 8) × 8 = 264 pixels.
    const picture = encodeQR(found.text, 'gif', { border: 4, scale: 8 });
    return new Response(new Uint8Array(picture), { headers: { 'Content-Type': 'image/gif' } });
  });
}
