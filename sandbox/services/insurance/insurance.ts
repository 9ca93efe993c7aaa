/*
 * Sells travel insurance, either straight from the wallet or over a payment page. Both ways go
 * through `wanted`, which checks the request against the current prices and the policies already
 * sold, and through `issue`, which writes the new policy. Money moves between the two, so a
 * refused request costs nothing and a failed payment leaves no policy. Plans and policies are
 * shared by all handlers, and `claims` reads the same policies.
 */
import { number, text } from '../../../src/api/read.ts';
import { type Call, reply } from '../../calls.ts';
import { rupiah, speaker } from '../../pages/layout.ts';
import { endPage, payerOf, paymentPage } from '../../pages/payment.ts';
import { pdf } from '../../pdf.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { no } from '../market/cart.ts';
import { deposit } from '../wallet/outside.ts';
import { pay } from '../wallet/paying.ts';
import { claims } from './claims.ts';
import { feeFor, feeShares, firstPlans, inRupiah, type PaymentMode, planFamilies } from './plans.ts';
import { type Asked, firstPolicies, type Policy, type Quote, quote, sameTrip } from './policies.ts';

const insurer = 'Prasolo Travel Insurance';

/**
 * `Object.hasOwn` keeps out names that every object inherits, such as "toString".
 */
const isMode = (name: string): name is PaymentMode => Object.hasOwn(feeShares, name);

const checklist = [
  'Untuk setiap klaim: formulir klaim yang sudah diisi dan ditandatangani, serta salinan polis.',
  'Salinan KTP atau paspor dengan cap imigrasi, tiket perjalanan, dan pas naik.',
  'Nomor rekening dan salinan halaman depan buku tabungan penerima manfaat.',
  'Biaya medis: kuitansi asli rumah sakit, rincian biaya, salinan resep, dan surat keterangan dokter.',
  'Kecelakaan diri: surat keterangan polisi, hasil pemeriksaan medis, dan foto luka bila ada.',
  'Meninggal dunia: surat kematian, surat keterangan ahli waris, dan salinan kartu keluarga.',
  'Evakuasi medis: surat rujukan dokter dan persetujuan dari layanan bantuan darurat.',
  'Bagasi hilang: laporan maskapai (Property Irregularity Report), daftar barang, dan bukti pembelian.',
  'Bagasi terlambat: surat keterangan maskapai dengan jam bagasi diterima.',
  'Keterlambatan penerbangan: surat keterangan maskapai dengan jam keberangkatan yang sebenarnya.',
  'Pembatalan perjalanan: bukti pembayaran, surat pembatalan, dan surat yang menjelaskan alasannya.',
  'Kamera atau ponsel hilang: surat keterangan polisi setempat dan bukti pembelian.',
  'Kebakaran rumah: surat keterangan pemadam kebakaran atau kelurahan dan foto kerusakan.',
  'Kegiatan ekstrem: bukti pendaftaran kegiatan dan surat keterangan penyelenggara.',
  'Kirim semua dokumen sebagai PDF atau foto yang jelas, paling banyak empat berkas.',
  'Kirim paling lambat 30 hari setelah kembali ke Indonesia.',
];

/** A small insurer, which calculates prices, checks requests and keeps its policies. */
export function insurance(sandbox: Sandbox) {
  const { answer, control, route, state, users, money } = sandbox;
  const plans = state(firstPlans);
  const policies = state((): Policy[] => {
    const siti = users.byPhone('8110000111');
    return siti ? firstPolicies(siti) : [];
  });
  const policiesOf = ({ username }: User) => policies().filter(({ owner }) => owner === username);
  // Gets the function and not a list, so that a policy can be claimed on as soon as it is issued.
  claims(sandbox, policiesOf);

  // The plan has to belong to the family that `planFor` names; a known plan under the wrong family
  // is refused like an unknown one.
  answer('market.getPlans', ({ query }) =>
    planFamilies[query.planFor ?? '']?.includes(query.plan ?? '')
      ? { success: true, plans: plans().get(query.plan ?? '') }
      : no('There is no such plan', 'Paket ini tidak ada'),
  );

  answer('market.adminFeesInsurance', ({ body }) => {
    const amount = number(body.amount);
    if (amount === undefined || amount < 0) return no('"amount" is missing', '"amount" tidak ada');
    // One fee for each way to pay, under the field name that `feeShares` gives it.
    const fees = Object.entries(feeShares).map(([mode, { field }]) => [field, feeFor(mode as PaymentMode, amount)]);
    return { success: true, adminFees: Object.fromEntries(fees) };
  });

  answer('market.getInsuranceList', ({ me }) => ({
    success: true,
    insurances: policiesOf(me).map(({ owner, identityNumber, ...policy }) => policy),
  }));

  const twice = ({ policyNumber }: Policy) =>
    no(
      `This trip is insured already, by policy ${policyNumber}`,
      `Perjalanan ini sudah diasuransikan: polis ${policyNumber}`,
    );

  // Returns either a quote or a refusal. Only a refusal has the field `success`, and the callers
  // tell the two apart by it. An earlier policy is looked for only once the quote has succeeded.
  function wanted(asked: Asked, mode: string): Quote | ReturnType<typeof no> {
    if (!isMode(mode)) return no('This way to pay isn’t offered', 'Cara bayar ini tidak tersedia');
    const found = quote(plans(), asked, mode);
    const before = 'policy' in found && sameTrip(policies(), found);
    return before ? twice(before) : found;
  }

  function issue({ username }: User, { policy }: Quote): Policy {
    const month = new Date().toISOString().slice(2, 7).replace('-', '');
    // In March 2025, with two policies in the list, the number is TR-2503-100402. The count covers
    // all users and grows with each policy, so no two issued here get the same number.
    const policyNumber = `TR-${month}-${100_400 + policies().length}`;
    const issued: Policy = { ...policy, owner: username, policyNumber, status: 'success' };
    policies().unshift(issued);
    return issued;
  }

  answer('market.createInsuranceOvra', ({ me, body }) => {
    // This call takes money from the wallet only; any other mode is passed on as an empty name
    // instead of being quoted with its own fee.
    const found = wanted(body, body.paymentMode === 'wallet' ? 'wallet' : '');
    if ('success' in found) return found;
    const sum = inRupiah(found.policy.plan, found.total);
    // Nothing is awaited from the check in `wanted` to `issue`, so two equal requests at the same
    // time can't both pass the check and pay twice.
    const paid = pay(sandbox, me, { to: { [insurer]: sum }, title: insurer, bought: true });
    if ('refused' in paid) {
      const { en, id } = paid.refused.responseMessage;
      return no(en, id);
    }
    return { success: true, insurance: { policyNumber: issue(me, found).policyNumber } };
  });

  /** The payment page's address contains the buyer, and all that is insured. */
  const path = '/insurance/createInsurance';
  const buyerOf = (call: Call) => payerOf(call, users, 'marketplaceAccessToken');
  const stranger = () => reply(400, { success: false, message: 'This payment can’t be made' });
  // Brings the query into the shape of a request body: the two lists travel as JSON, and a missing
  // one counts as empty. A fee of 1225.5 is read as 1225.
  const askedIn = ({ query }: Call): Asked => ({
    ...query,
    adminFee: Math.floor(Number(query.adminFee)),
    addOns: JSON.parse(query.addOns ?? '[]'),
    secondaryUsers: JSON.parse(query.secondaryUsers ?? '[]'),
  });

  // Only shows what there is to pay. Opening or reloading the page issues nothing.
  route('market', 'GET', path, call => {
    if (!buyerOf(call)) return stranger();
    const found = wanted(askedIn(call), text(call.query.paymentMode));
    if ('success' in found) {
      const t = speaker(call);
      return endPage(call, t(found.message.en, found.message.id), 'Transaksi gagal');
    }
    const { policy, total } = found;
    const amount = inRupiah(policy.plan, total);
    // Other plans than silver are priced in cents, so the page shows both sums: a total of 1919
    // appears as $19.19 beside its amount in rupiah.
    const dollars = policy.plan === 'silver' ? '' : ` ($${(total / 100).toFixed(2)} = ${rupiah(amount)})`;
    return paymentPage(call, {
      amount,
      order: `${insurer}, ${policy.destinationCountry}${dollars}`,
      method: text(call.query.paymentMode),
      isReal: true,
    });
  });
  route('market', 'POST', path, call => {
    const buyer = buyerOf(call);
    if (!buyer) return stranger();
    // Everything is checked again, because the price may have changed, or the trip been insured,
    // while the page was open.
    const found = wanted(askedIn(call), text(call.query.paymentMode));
    if ('success' in found) return found;
    // The money arrives from outside, so unlike the call above this one doesn't go through `pay`.
    deposit(money(), insurer, inRupiah(found.policy.plan, found.total), { title: `${insurer}, ${found.policy.name}` });
    issue(buyer, found);
    return { success: true };
  });

  route(
    'files',
    'GET',
    '/checklist_claim_document.pdf',
    () =>
      new Response(pdf('Dokumen klaim', checklist), {
        headers: { 'Content-Type': 'application/pdf' },
      }),
  );

  /** Changes a price, as can happen while somebody is buying. */
  control('POST', '/sandbox/plans', ({ body }) => {
    // Finds the price entry itself, not a copy: the assignment below changes what `getPlans` and
    // new quotes see. Any missing step on the way ends in undefined and a refusal.
    const entry = plans()
      .get(text(body.plan))
      ?.find(({ timePeriod }) => timePeriod === body.timePeriod)
      ?.prices.find(({ name }) => name === body.name);
    const price = number(body.price);
    if (!entry || price === undefined) {
      return reply(400, { success: false, message: '"plan", "timePeriod", "name" and "price" name no price' });
    }
    entry.price = price;
    return { success: true };
  });
}
