import { text } from '../../src/api/read.ts';
import type { Call } from '../calls.ts';
import type { People, TokenKind } from '../people.ts';
import { escaped, rupiah, speaker, webPage } from './layout.ts';

type Payment = {
  amount: number;
  order: string;
  method: string;
  /** The payment has an effect: the page's own address takes it as a POST, and may answer with another outcome. */
  isReal?: true;
};

/** A bank's or card company's page; its three buttons end it in the three ways that the app knows. */
export function paymentPage(call: Pick<Call, 'origin' | 'headers'>, { amount, order, method, isReal }: Payment) {
  const t = speaker(call);
  const row = (name: string, value: string) => `<div class="row"><span>${name}</span><b>${escaped(value)}</b></div>`;
  return webPage(call, {
    title: t('Payment', 'Pembayaran'),
    body: `<p>${t('You pay', 'Kamu membayar')}</p>
<div class="sum">${rupiah(amount)}</div>
<div class="card">${row(t('Order', 'Pesanan'), order)}${row(t('Method', 'Metode'), method)}</div>
<button type="button" data-outcome="Transaksi Berhasil">${t('Pay now', 'Bayar sekarang')}</button>
<p style="margin: 28px 0 0">${t('Or see what the app does when:', 'Atau lihat yang terjadi bila:')}</p>
<button type="button" class="quiet" data-outcome="Transaksi gagal">${t('the payment fails', 'pembayaran gagal')}</button>
<button type="button" class="quiet" data-outcome="Items out of stock">${t('the items are sold out', 'barang habis')}</button>`,
    script: `for (const button of document.querySelectorAll('button')) button.onclick = async () => {
  for (const each of document.querySelectorAll('button')) each.disabled = true;
  const pays = ${isReal ?? false} && button.dataset.outcome === 'Transaksi Berhasil';
  const answer = pays && await fetch(location.href, { method: 'POST' }).then(said => said.json()).catch(() => undefined);
  // Without an answer the payment may have happened. Trying again is safe: it is paid only once.
  if (pays && !answer) for (const each of document.querySelectorAll('button')) each.disabled = false;
  else tell(pays && !answer?.success ? answer?.outcome ?? 'Transaksi gagal' : button.dataset.outcome);
};`,
  });
}

/** The payer that the page's address names. */
export const payerOf = ({ query }: Pick<Call, 'query'>, users: People, kind: TokenKind) =>
  users.byToken(kind, text(query.access_token).replace(/^bearer /i, ''));

/** A page for when there is nothing left to pay; it tells the app why. */
export const endPage = (call: Pick<Call, 'origin' | 'headers'>, title: string, outcome: string) =>
  webPage(call, {
    title,
    body: `<h1>${escaped(title)}</h1><button type="button">${speaker(call)('Back to the app', 'Kembali ke aplikasi')}</button>`,
    script: `document.querySelector('button').onclick = () => tell(${JSON.stringify(outcome)});`,
  });
