/*
 * Tests checking in and out of a venue, with requests signed by a guest and by a stranger. The
 * steps share one sandbox and build on each other, so their order matters.
 */
import { at } from '../../../src/api/read.ts';
import { keyFrom, sign } from '../../../src/tracing/signing.ts';
import { type RunningSandbox, startSandbox } from '../../sandbox.ts';
import { clientOf, headers } from '../../testClient.ts';
import { venueCode } from './visits.ts';

let sandbox: RunningSandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());
const { ask } = clientOf(() => sandbox);

const key = keyFrom(new Uint8Array(32).fill(1));
const stranger = keyFrom(new Uint8Array(32).fill(2));

it('lets out only who came in, and believes nobody without a signature', async () => {
  // `as` claims another address than the signing key's. The fixed default time makes repeated
  // scans identical, signature included.
  const scan = async (isCheckIn: boolean, { by = key, as = '', time = '2027-01-02T03:04:05.678Z' } = {}) => {
    const moment = { [isCheckIn ? 'entryTime' : 'exitTime']: time };
    const data = JSON.stringify({ ...JSON.parse(venueCode('pasar-cihapit', isCheckIn)), ...moment });
    const body = { command: 'qrCodeData', data, address: as || by.address, signature: sign(by, `qrCodeData${data}`) };
    const path = `/service/social/sentrova/v1/qrCode/${isCheckIn ? 'uploadData' : 'updateData'}`;
    return at((await ask('POST', path, body, headers.social)).reply, 'success');
  };
  expect(await scan(false)).toBe(false);
  // Signed by the stranger in the guest's name, so the signature doesn't fit and no visit begins.
  expect(await scan(true, { by: stranger, as: key.address })).toBe(false);
  expect(await scan(true)).toBe(true);
  // The copy is answered with success but opens no second visit. Otherwise the last check-out
  // below would still find one open and succeed.
  expect(await scan(true)).toBe(true);
  // This signature fits, but the stranger's own address has no open visit.
  expect(await scan(false, { by: stranger })).toBe(false);
  expect(await scan(false)).toBe(true);
  expect(await scan(false, { time: '2027-01-02T04:00:00.000Z' })).toBe(false);
});
