/*
 * Takes claims for paid policies and lists them with a status that moves on by itself. Claims are
 * kept in one list for all users, newest submissions first, and each answer picks out those of the
 * person who asks. No timer changes a claim: its status is worked out from its age whenever the
 * list is read.
 */
import { text } from '../../../src/api/read.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { no } from '../market/cart.ts';
import type { Policy } from './policies.ts';

type Claim = { owner: string; name: string; policyNumber: string; submissionDate: string; arrivedAt: number };

const steps = ['Diterima', 'Diperiksa', 'Disetujui'];
const STEP = 2 * 60_000;
const HOUR = 3_600_000;

const firstClaims = ({ username, profile }: User): Claim[] =>
  [90 * 24 * HOUR, HOUR].map((ago, n) => ({
    owner: username,
    name: text(profile.name),
    policyNumber: n === 0 ? 'TR-2409-100117' : 'TR-2412-100231',
    submissionDate: new Date(Date.now() - ago).toISOString(),
    arrivedAt: Date.now() - ago,
  }));

const openings = [
  [0x25, 0x50, 0x44, 0x46],
  [0xff, 0xd8, 0xff],
  [0x89, 0x50, 0x4e, 0x47],
  [0x52, 0x49, 0x46, 0x46],
];

/** Whether a file is a document, by its first bytes: its name and type could be wrong. */
async function isDocument(part: unknown): Promise<boolean> {
  if (!(part instanceof File)) return false;
  // Four bytes are enough for the longest opening. A shorter file has undefined in the missing
  // places, which equals no byte, so an empty file is no document.
  const bytes = new Uint8Array(await part.slice(0, 4).arrayBuffer());
  return openings.some(opening => opening.every((byte, place) => bytes[place] === byte));
}

/** The claims of insured people after a trip. */
export function claims({ answer, state, users }: Sandbox, policiesOf: (user: User) => readonly Policy[]) {
  const all = state(() => {
    const siti = users.byPhone('8110000111');
    return siti ? firstClaims(siti) : [];
  });

  answer('market.submitEClaim', async ({ me, form }) => {
    const field = (name: string) => text(form?.get(name)).trim();
    const [policyNumber, submissionDate] = [field('policyNumber'), field('submissionDate')];
    const files = form?.getAll('claimDocument') ?? [];
    // Read before looking for an earlier copy: otherwise two copies that come at once would both count as new.
    const areDocuments = (await Promise.all(files.map(isDocument))).every(Boolean);
    // The date is compared as the text that was sent, so an app that repeats a claim must send the
    // same text again.
    const sent = all().find(
      claim =>
        claim.owner === me.username && claim.policyNumber === policyNumber && claim.submissionDate === submissionDate,
    );
    // A repeated claim gets the same answer as the first, and nothing is added.
    if (sent) return { success: true, policyNumber };
    const policy = policiesOf(me).find(each => each.policyNumber === policyNumber && each.status === 'success');
    if (!policy) {
      return no('We have no paid policy of yours with this number', 'Tidak ada polis lunas milikmu dengan nomor ini');
    }
    if (!['name', 'phone', 'beneficiaryName', 'submissionDate'].every(field)) {
      return no('Please fill in all fields', 'Isi semua kolom');
    }
    // `every` is true for an empty list, so a claim without files is stopped here and not by the
    // check of their contents.
    if (files.length < 1 || files.length > 4) {
      return no('Please send one to four documents', 'Kirim satu sampai empat dokumen');
    }
    if (!areDocuments) {
      return no('Documents have to be PDFs or pictures', 'Dokumen harus berupa PDF atau gambar');
    }
    all().unshift({ owner: me.username, name: field('name'), policyNumber, submissionDate, arrivedAt: Date.now() });
    return { success: true, policyNumber };
  });

  // After three minutes, 3 / 2 rounds down to step 1, "Diperiksa". From four minutes on the last
  // step stays. The date shown is that of arrival, not the one sent.
  answer('market.getClainList', ({ me }) => ({
    success: true,
    claimInsurances: all()
      .filter(({ owner }) => owner === me.username)
      .map(({ name, policyNumber, arrivedAt }) => ({
        name,
        policyNumber,
        submissionDate: new Date(arrivedAt).toISOString(),
        status: steps[Math.min(Math.floor((Date.now() - arrivedAt) / STEP), steps.length - 1)],
      })),
  }));
}
