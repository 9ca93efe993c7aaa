import { forAsker, unlessLeft } from '@/api/asker';
import { ask, type ChangeEndpoint, change, type Outcome, type ReadEndpoint } from '@/api/call';
import { formOf } from '@/api/formOf';
import { outcomeOf } from '@/api/outcome.ts';
import type { FormFile } from '@/platform/files';
import { keyReported } from '@/store/sentrova';
import { store } from '@/store/store';
import { textOf } from '@/translations/useText';
import { type SignedRequest, signed } from './signed';

type Row = {
  command: string;
  /** The request is sent as a form, which can hold a file. */
  isForm?: true;
  /** The service keeps it under the phone's key, and it can be found only with that key. */
  isReport?: true;
} & ({ endpoint: ChangeEndpoint } | { reads: ReadEndpoint });

/** All requests that a phone sends under its tracing address. */
const requests = {
  setId: { command: 'setId', endpoint: 'social.ownBluetoothID' },
  getIds: { command: 'getIds', reads: 'social.getIds' },
  sightings: { command: 'uploadIds', endpoint: 'social.uploadBluetoothID' },
  contacts: { command: 'uploadIds', endpoint: 'social.uploadIds' },
  health: { command: 'uploadIds', endpoint: 'social.healthStatus', isReport: true },
  healthRecord: { command: 'getReportData', reads: 'social.getReportData' },
  kitTest: { command: 'testKit', endpoint: 'social.submitSentroReport', isReport: true },
  otherTest: { command: 'testKit', endpoint: 'social.submitOtherTest', isReport: true, isForm: true },
  testResults: { command: 'testKit', reads: 'social.getSentroReportSummary' },
} satisfies Record<string, Row>;

type RequestName = keyof typeof requests;

const signedForm = ({ data, address, command, signature }: SignedRequest, files: Record<string, FormFile>) =>
  formOf([...Object.entries({ data, address, command, signature }), ...Object.entries(files)]);

type Options = { files?: Record<string, FormFile>; signal?: AbortSignal };

/** Sends a request that is already signed. */
export async function sendAgain(
  name: RequestName,
  request: SignedRequest,
  { files = {}, signal }: Options = {},
): Promise<Outcome> {
  const row: Row = requests[name];
  const body = row.isForm ? await signedForm(request, files).catch(unlessLeft) : request;
  if (!body) return { is: 'refused', text: textOf('app', 'badPhoto'), reply: undefined, hasStayed: true };
  if ('reads' in row) {
    const said = await ask(row.reads, { body, signal }).catch(unlessLeft);
    return said ? outcomeOf(said, {}) : { is: 'unclear' };
  }
  const outcome = await change(row.endpoint, { body, signal });
  // Without an answer it may have arrived all the same.
  if (row.isReport && outcome.is !== 'refused') store.dispatch(keyReported(request.address));
  return outcome;
}

/** Signs a request. It ends with its user's sign-out, so that it never goes out with the next one's token. */
export const signFor = (name: RequestName, said: object, signal?: AbortSignal) =>
  forAsker(signed(requests[name].command, JSON.stringify(said), signal));

/** The outcome for a request that can't be signed: it isn't sent, so it counts as refused. */
export const notSigned: Outcome = { is: 'refused', text: '', reply: undefined, hasStayed: true };

export async function sendSigned(name: RequestName, said: object, options: Options = {}): Promise<Outcome> {
  const request = await signFor(name, said, options.signal);
  return typeof request === 'string' ? notSigned : sendAgain(name, request, options);
}
