/*
 * Keeps which bluetooth id belongs to which user and what each address has said about its health,
 * and derives from both the ids that others are warned of. The signed requests go through
 * signedData, and those that must stay with one user also go through saidBy, which ties a
 * signature to its first sender. Status and symptoms are keyed by address, so an id reaches its
 * symptoms through the address its owner used last. Counts set by the control call stay in a map
 * of their own and join the others only when the list is asked for.
 */
import { list, text } from '../../../src/api/read.ts';
import { type Call, Refused } from '../../calls.ts';
import type { Sandbox } from '../../sandbox.ts';
import { signedData } from './signedData.ts';

type Report = { username: string; symptoms: string[]; at: string };
type Owner = { username: string; address: string };
type Counted = { totalHealthCount: number; updatedAt: string };

/**
 * signedData compares the joined field names, so the order and the spelling here are part of the
 * match: the same fields in another order are refused.
 */
const statusFields = ['medicalConditons', 'longitude', 'latitude', 'gender', 'zipCode', 'age'];
const symptomFields = ['symptoms', 'longitude', 'latitude', 'fitst_time_symptoms_date'];

/** The people who take part in tracing, their health, and the ids that others are warned of. */
export function healthRecords(sandbox: Sandbox, isPositive: (bluetoothId: string, address: string) => boolean) {
  const { answer, control } = sandbox;
  const state = sandbox.state(() => ({
    /** The owner of each id: the user who registered it first, with the address that they used last. */
    owners: new Map<string, Owner>(),
    status: new Map<string, Record<string, unknown>>(),
    symptoms: new Map<string, Report>(),
    /** Ids that were reported with a control call, without a phone. */
    counted: new Map<string, Counted>(),
    /** The sender of each signed request: a copy from somebody else is refused. */
    said: new Map<string, string>(),
    sightings: 0,
    exchanged: { alerts: 0, signalsExchanged: 0 },
  }));

  /** Reads a signed request from the token's owner, and whether it comes for the first time. */
  function saidBy(call: Call, command: string, fields?: readonly string[]) {
    // This throws before anything is recorded, so a signature that doesn't fit never takes a place
    // in `said`.
    const read = signedData(call, command, fields);
    // An unknown signature gives undefined and passes. The same user may send it again and gets
    // `isNew` false, so a retry succeeds without being counted twice.
    const first = state().said.get(read.signature);
    if (first !== undefined && first !== call.me.username) throw new Refused('Somebody else has said this');
    state().said.set(read.signature, call.me.username);
    return { ...read, isNew: first === undefined };
  }

  answer('social.ownBluetoothID', call => {
    const { address, data } = saidBy(call, 'setId', ['bluetoothId']);
    // Ids are map keys and testReports compares them in lower case, so they are lowered before
    // they are checked and stored.
    const id = text(data.bluetoothId).toLowerCase();
    if (!/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/.test(id)) throw new Refused('This is no id');
    const { owners } = state();
    // An id without an owner falls back to the caller's own name, so the comparison fails only if
    // another user holds it.
    if ((owners.get(id)?.username ?? call.me.username) !== call.me.username)
      throw new Refused('Somebody else has this id');
    // Registering again replaces the address, and from then on symptoms and tests are looked up
    // under the new one.
    owners.set(id, { username: call.me.username, address });
    return { success: true };
  });

  function reportOf(id: string, { username, address }: Owner): Counted | undefined {
    const report = state().symptoms.get(address);
    // A report counts only for its sender's own id.
    const count = report?.username === username ? report.symptoms.length : 0;
    // A positive test adds one to the symptoms: two symptoms and a positive test give 2 + 1 = 3. A
    // total of 0 gives undefined, which keeps the id out of the list.
    const total = count + Number(isPositive(id, address));
    return total ? { totalHealthCount: total, updatedAt: report?.at ?? new Date().toISOString() } : undefined;
  }

  answer('social.getIds', call => {
    signedData(call, 'getIds', ['title']);
    // A copy, because the loop below writes into it. An owner's own report replaces a control
    // count for the same id here, but the count itself stays stored.
    const reported = new Map(state().counted);
    for (const [id, owner] of state().owners) {
      const own = reportOf(id, owner);
      if (own) reported.set(id, own);
    }
    return { success: true, result: Array.from(reported, ([bluetoothId, report]) => ({ bluetoothId, ...report })) };
  });

  answer('social.uploadBluetoothID', call => {
    const { data, signature } = signedData(call, 'uploadIds', ['list']);
    const { said } = state();
    // Here a known signature adds nothing, whoever sends it. A bare array arrives in the field
    // `list`, so two entries raise `sightings` by 2.
    if (!said.has(signature)) state().sightings += list(data.list).length;
    said.set(signature, '');
    return { success: true };
  });

  answer('social.uploadIds', call => {
    const { data, isNew } = saidBy(call, 'uploadIds', ['alerts', 'signalsExchanged']);
    const { exchanged } = state();
    if (isNew) {
      exchanged.alerts += list(data.alerts).length;
      exchanged.signalsExchanged += list(data.signalsExchanged).length;
    }
    return { success: true };
  });

  answer('social.getReportData', call => {
    const { address } = signedData(call, 'getReportData', ['title']);
    const symptoms = state().symptoms.get(address)?.symptoms;
    return { success: true, report: { ...state().status.get(address), ...(symptoms && { symptoms }) } };
  });

  answer('social.healthStatus', call => {
    // Both kinds of request share one command, so the raw text decides which fields to demand. A
    // wrong guess does no harm, as signedData then refuses the fields.
    const isStatus = text(call.body.data).startsWith('{"medicalConditons"');
    const { address, data } = saidBy(call, 'uploadIds', isStatus ? statusFields : symptomFields);
    if (isStatus) {
      const { medicalConditons, gender, zipCode, age } = data;
      state().status.set(address, { medicalConditons, gender, zipCode, age });
    } else {
      // An empty list is stored too. It replaces the earlier report, so its sender drops out of
      // the warnings unless a test is positive.
      const symptoms = list(data.symptoms).map(text);
      state().symptoms.set(address, { username: call.me.username, symptoms, at: new Date().toISOString() });
    }
    return { success: true };
  });

  control('GET', '/sandbox/tracing', () => {
    const { owners, sightings, exchanged } = state();
    return { ids: Array.from(owners, ([bluetoothId, owner]) => ({ bluetoothId, ...owner })), sightings, ...exchanged };
  });

  control('POST', '/sandbox/tracing', ({ body }) => {
    // Without a count the id counts once. A count of 0, or one that is no number, removes the
    // entry.
    const [id, totalHealthCount] = [text(body.bluetoothId).toLowerCase(), Number(body.totalHealthCount ?? 1)];
    if (totalHealthCount) state().counted.set(id, { totalHealthCount, updatedAt: new Date().toISOString() });
    else state().counted.delete(id);
    return { success: true };
  });

  answer('social.getStatistics', () => ({
    success: true,
    statisticsData: {
      countries: [
        { countryCode: 'id', cases: 6_829_221, recovered: 6_647_104, deaths: 162_063 },
        { countryCode: 'my', cases: 5_305_897, recovered: 5_267_938, deaths: 37_348 },
        { countryCode: 'sg', cases: 3_006_155, recovered: 3_004_131, deaths: 2_024 },
      ],
      updatedAt: new Date().toISOString().slice(0, 10),
    },
  }));
}
