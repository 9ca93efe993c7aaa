/*
 * Serves small web pages under /pages/ that act on one wallet, found through the ticket in the
 * query. A shared wrapper looks up the ticket's user and passes the call on to the page, or
 * answers 410. Opening the unlock link and sending the upgrade form both change the wallet and use
 * up the ticket. Showing the form or the token changes nothing, so the form's own POST can still
 * use the ticket.
 */
import { text } from '../../../src/api/read.ts';
import type { Call, CallAnswer } from '../../calls.ts';
import { escaped, speaker, webPage } from '../../pages/layout.ts';
import type { User, Wallet } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { digitsFrom } from './digits.ts';

type Shown = { call: Call; ticket: string; owner: User; wallet: Wallet };

/** Web pages about the user's own wallet: the ticket in the address lets them in. */
export function accountPages({ users, control }: Sandbox) {
  const page = (method: 'GET' | 'POST', name: string, show: (shown: Shown) => CallAnswer) =>
    control(method, `/pages/${name}`, call => {
      const ticket = call.query.ticket ?? '';
      const owner = users.byToken('ticket', ticket);
      // A user without a wallet gets the same 410 as an unknown ticket, so the pages can use the
      // wallet without checking for it.
      if (owner?.wallet) return show({ call, ticket, owner, wallet: owner.wallet });
      const title = speaker(call)('This link no longer works', 'Tautan ini tidak berlaku lagi');
      return webPage(call, { title, body: `<h1>${title}</h1>` }, 410);
    });

  /** The link for the owner of a locked wallet, which unlocks it at once. */
  page('GET', 'unlock', ({ call, ticket, wallet }) => {
    users.revoke(ticket);
    wallet.status = 'A';
    const t = speaker(call);
    const title = t('Your wallet is open again', 'Dompetmu sudah terbuka');
    return webPage(call, {
      title,
      body: `<h1>${title}</h1><p>${t('Go back to the app.', 'Kembali ke aplikasi.')}</p>`,
    });
  });

  page('GET', 'kyc', ({ call, owner }) => {
    const t = speaker(call);
    // The name is escaped because it lands inside an attribute. The pattern needs its double
    // backslash, as a template literal would drop a single one, and JSON.stringify makes the
    // translated text a quoted string for the script.
    return webPage(call, {
      title: 'KYC',
      body: `<h1>${t('Upgrade your account', 'Tingkatkan akunmu')}</h1>
<p>${t('Two details and you can keep up to 20 million rupiah.', 'Dua data saja, lalu saldomu bisa sampai 20 juta rupiah.')}</p>
<form><label>${t('Name on your identity card', 'Nama sesuai KTP')}<input name="name" required value="${escaped(owner.profile.name)}"></label>
<label>${t('Identity number (16 digits)', 'NIK (16 angka)')}<input name="nik" required inputmode="numeric" pattern="\\d{16}" maxlength="16"></label>
<button>${t('Upgrade', 'Tingkatkan')}</button></form>`,
      script: `onSend(document.querySelector('form'), () => tell(${JSON.stringify(
        t('Your account has been upgraded.', 'Akunmu sudah ditingkatkan.'),
      )}));`,
    });
  });

  page('POST', 'kyc', ({ call: { body }, ticket, wallet }) => {
    users.revoke(ticket);
    // Bank transfers are refused for type 'N', so from here on the wallet passes that check.
    wallet.type = 'P';
    const unsaid = { address: '', placeOfBirth: '', gender: '', job: '' } as const;
    // The order of the spreads decides: blanks first, then what the wallet already had, then the
    // new number. A known job survives, while an earlier identityNo is replaced.
    wallet.identity = { ...unsaid, ...wallet.identity, identityNo: text(body.nik) };
    return { success: true };
  });

  /** The same ticket always shows the same code. */
  page('GET', 'token', ({ call, ticket }) => {
    const t = speaker(call);
    // Nothing is stored, as the code is worked out from the ticket. The label below spaces the
    // digits, 123456 as "1 2 3 4 5 6", so that they are read out one by one.
    const code = digitsFrom(ticket, 6);
    return webPage(call, {
      title: 'Token',
      body: `<h1>${t('Your token', 'Token kamu')}</h1>
<div class="card"><div class="sum" style="letter-spacing: .2em; text-align: center" aria-label="${[...code].join(' ')}">${code}</div></div>
<p>${t(
        'Tell it to the cashier at Alfamart, Alfamidi, AlfaExpress, Dan+Dan or Lawson, with your phone number and the amount. It is good for one payment or withdrawal.',
        'Sebutkan kepada kasir Alfamart, Alfamidi, AlfaExpress, Dan+Dan atau Lawson, bersama nomor ponsel dan nominalnya. Token berlaku untuk satu pembayaran atau tarik tunai.',
      )}</p>`,
    });
  });
}
