/*
 * Tests tracing through its service paths, with requests signed by two fixed keys. `request`
 * signs, `say` sends as a signed-in user, and `done` and `reported` pick out of the reply what the
 * tests compare. All tests share one sandbox and its state: the second relies on the id that Siti
 * registers in the first, and on the first leaving no id reported at its end.
 */
import { at, list } from '../../../src/api/read.ts';
import { keyFrom, sign } from '../../../src/tracing/signing.ts';
import { type RunningSandbox, startSandbox } from '../../sandbox.ts';
import { clientOf, headers } from '../../testClient.ts';
import { keyWithResults } from './testReports.ts';

let sandbox: RunningSandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());
/**
 * Given as a function, because `sandbox` is set only once beforeAll has run.
 */
const { ask, signIn, control } = clientOf(() => sandbox);

/**
 * Fixed bytes make the same keys in every run.
 */
const keys = [1, 2].map(n => keyFrom(new Uint8Array(32).fill(n)));
/**
 * The defaults only satisfy the type checker, since both keys exist.
 */
const [sitisKey = keyFrom(keyWithResults), budisKey = sitisKey] = keys;
const [sitisId, budisId] = ['0b0c63f7-0e5a-4a4c-9d0a-111111111111', '0b0c63f7-0e5a-4a4c-9d0a-222222222222'];

/**
 * `by` is the key that signs and `as` the address that is claimed. They differ only where a test
 * signs in somebody else's name.
 */
function request(command: string, said: unknown, by = sitisKey, as = by.address) {
  const data = JSON.stringify(said);
  return { command, data, address: as, signature: sign(by, command + data) };
}
/**
 * The user who is signed in is chosen apart from the signing key, so a test can send one person's
 * request from another's account.
 */
async function say(path: string, body: unknown, user: Record<string, string> = headers.social) {
  return (await ask('POST', `/service/social/sentrova/${path}`, body, user)).reply;
}
const done = async (...said: Parameters<typeof say>) => at(await say(...said), 'success');
const reported = async () => {
  const reply = await say('v1/getIds', request('getIds', { title: 'fetching-ids' }));
  return list(at(reply, 'result')).map(entry => at(entry, 'bluetoothId'));
};
/**
 * The fields stand in the order that the service demands. Without arguments the list is empty,
 * which takes an earlier report back.
 */
const symptoms = (...marked: string[]) => ({
  symptoms: marked,
  longitude: '',
  latitude: '',
  fitst_time_symptoms_date: 'Fri Jan 01 2027 09:30:00 GMT+0700',
});

it('warns of those who report themselves, and lets nobody report a neighbour', async () => {
  const [siti, budi] = [(await signIn('8110000111')).social, (await signIn('8110000222')).social];
  expect(await done('v1/setId', request('setId', { bluetoothId: sitisId }), siti)).toBe(true);
  expect(await done('v1/setId', request('setId', { bluetoothId: budisId }, budisKey), budi)).toBe(true);
  // Budi claims her id, signs in her name, and sends a copy of her request.
  expect(await done('v1/setId', request('setId', { bluetoothId: sitisId }, budisKey), budi)).toBe(false);
  expect(
    await done('v1/healthStatus', request('uploadIds', symptoms('Tiredness'), budisKey, sitisKey.address), budi),
  ).toBe(false);
  // Kept in a variable, because the copy below must carry the very same signature.
  const hers = request('uploadIds', symptoms('Dry cough'));
  // Both ids are registered by now, but an id without symptoms or a test isn't listed.
  expect(await reported()).toEqual([]);
  expect(await done('v1/healthStatus', hers, siti)).toBe(true);
  // The signature is genuine, but Siti sent it first, so it is refused from Budi's account.
  expect(await done('v1/healthStatus', hers, budi)).toBe(false);
  expect(await reported()).toEqual([sitisId]);
  expect(await done('v1/healthStatus', request('uploadIds', symptoms()), siti)).toBe(true);
  expect(await reported()).toEqual([]);
  // A count of 3 lists the id without any report from its owner, and the 0 below removes it again.
  await control('tracing', { bluetoothId: budisId, totalHealthCount: 3 });
  expect(await reported()).toEqual([budisId]);
  await control('tracing', { bluetoothId: budisId, totalHealthCount: 0 });
  expect(await reported()).toEqual([]);
});

/**
 * The beginning of a JPEG is enough, since the service looks only at the first four letters.
 */
const photo = '/9j/4AAQ';
const person = { name: 'Siti Aminah', dob: '1991-03-05', gender: 'female' };
/**
 * Today at midnight UTC, so the sample is neither in the future nor too old to warn of.
 */
const when = `${new Date().toISOString().slice(0, 10)}T00:00:00Z`;
/**
 * The order of the fields matters here as well: the service compares it with its own list.
 */
const fromClinic = {
  ...{ testId: '', testLocation: 'Klinik Melati', virusTests: 'PCR', antiBodyTests: '' },
  ...{ cardid: '', bluetoothId: sitisId, barcodeId: '', ...person, sampleCollectedAt: when, userImage: photo },
  ...{ testDocumentImage: '', testKitImageUploadResult: 'Positive', appName: 'novaren' },
};
const form = (fields: Record<string, string>, document?: File) => {
  const made = new FormData();
  for (const [name, value] of Object.entries(fields)) made.append(name, value);
  if (document) made.append('testKitDocument', document);
  return made;
};
const ownReports = async (by = sitisKey, address = by.address) =>
  at(await say('test/getReportData', request('testKit', { address }, by)), 'report');

it('files each test once, shows it to its own address only, and warns of a positive one', async () => {
  const path = 'v2/test/submitReportDataFromOtherSource';
  // The name and the type say PDF, but the contents don't, and those decide.
  const broken = new File(['nothing'], 'hasil.pdf', { type: 'application/pdf' });
  expect(await done(path, form(request('testKit', fromClinic), broken))).toBe(false);
  const document = new File(['%PDF-1.4'], 'hasil.pdf', { type: 'application/pdf' });
  // The same signed request as before. It is filed now, because the refusal above didn't use up
  // its signature.
  expect(await done(path, form(request('testKit', fromClinic), document))).toBe(true);
  // A repeat succeeds too, but the next line finds one report and not two.
  expect(await done(path, form(request('testKit', fromClinic), document))).toBe(true);
  expect(await ownReports()).toEqual([expect.objectContaining({ ...fromClinic, testDocument: expect.any(String) })]);
  expect(await ownReports(budisKey)).toEqual([]);
  // Budi signs correctly but asks for Siti's address, so the reply is a refusal without a report.
  expect(await ownReports(budisKey, sitisKey.address)).toBeUndefined();
  expect(await ownReports(keyFrom(keyWithResults))).toHaveLength(3);
  // The report was filed under Siti's address and names her id, which is what links the test to
  // the warning.
  expect(await reported()).toEqual([sitisId]);
});

// Each row spoils one field of a report that is otherwise complete.
it.each<[string, object]>([
  ['without a name', { name: ' ' }],
  ['with a photo that is none', { userImage: 'PHN2Zz4=' }],
  ['with a code of 4,000 letters', { barcodeId: 'x'.repeat(4000) }],
  ['of next year', { sampleCollectedAt: '2099-01-01T00:00:00Z' }],
])('takes no report %s', async (_, wrong) => {
  const kit = { cardid: '', bluetoothId: sitisId, barcodeId: 'KIT-1', ...person, sampleCollectedAt: when };
  const report = { ...kit, userImage: photo, testKitImage: photo, appName: 'novaren' };
  // Overwriting a field keeps its place in the object, so the refusal comes from the value and not
  // from the order. The next line sends the unspoiled report to show that nothing else was wrong.
  expect(await done('test/submitReportData', request('testKit', { ...report, ...wrong }))).toBe(false);
  expect(await done('test/submitReportData', request('testKit', report))).toBe(true);
});
