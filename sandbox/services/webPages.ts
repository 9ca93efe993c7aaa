import { editions } from '../../src/config/editions.ts';
import type { Call } from '../calls.ts';
import { escaped, rupiah, speaker, webPage } from '../pages/layout.ts';
import { paymentPage } from '../pages/payment.ts';
import { privacy, questions, type Section, terms } from '../pages/texts.ts';
import { pdf } from '../pdf.ts';
import type { Sandbox } from '../sandbox.ts';

const sections = (call: Call, title: string, list: readonly Section[]) => {
  const t = speaker(call);
  const parts = list.map(([heading, text]) => `<h2>${t(...heading)}</h2><p>${t(...text)}</p>`);
  return webPage(call, { title, body: `<h1>${title}</h1>${parts.join('')}` });
};

const documents: Record<string, readonly [title: string, content: readonly Section[]]> = {
  'VUZUZude_TNC.pdf': ['Syarat dan Ketentuan OVRA', terms],
  'OVRA_Merchant_SnK.pdf': ['Syarat dan Ketentuan Merchant OVRA', [...terms].reverse()],
  'privacyPolicy.pdf': ['Kebijakan Privasi OVRA', privacy],
};

const gifts = [10_000, 25_000, 50_000, 100_000];

/** The web pages and documents that lie outside the app and open inside it. */
export function webPages(sandbox: Sandbox) {
  const { users } = sandbox;

  sandbox.control('GET', '/pages/payment', call =>
    paymentPage(call, {
      amount: Number(call.query.amount) || 150_000,
      order: call.query.order ?? 'KV-2027-0001',
      method: call.query.method ?? speaker(call)('Credit card', 'Kartu kredit'),
    }),
  );

  sandbox.control('GET', '/pages/novaren/webapp/faq.html', call => {
    const t = speaker(call);
    const title = t('Questions and answers', 'Tanya jawab');
    const rows = questions.map(
      ([question, answer]) => `<details><summary>${t(...question)}</summary><p>${t(...answer)}</p></details>`,
    );
    return webPage(call, { title, body: `<h1>${title}</h1>${rows.join('')}` });
  });
  sandbox.control('GET', '/pages/termsOfService.html', call =>
    sections(call, speaker(call)('Terms of Service', 'Syarat Layanan'), terms),
  );
  sandbox.control('GET', '/pages/privacyPolicy.html', call =>
    sections(call, speaker(call)('Privacy Policy', 'Kebijakan Privasi'), privacy),
  );

  sandbox.control('GET', '/pages/donation.html', call => {
    const t = speaker(call);
    const title = t('Help for working families', 'Bantuan untuk keluarga pekerja');
    const links = gifts.map(
      amount => `<a class="button" href="/pages/payment?amount=${amount}&order=DONASI">${rupiah(amount)}</a>`,
    );
    return webPage(call, {
      title,
      body: `<h1>${title}</h1><p>${t(
        'School books, health care and a month of groceries for families who lost their income. Every rupiah arrives.',
        'Buku sekolah, biaya berobat dan sembako sebulan untuk keluarga yang kehilangan penghasilan. Setiap rupiah sampai.',
      )}</p><div class="chips">${links.join('')}</div>`,
    });
  });

  const storePage = (call: Call, variant: string) => {
    const edition = Object.values(editions).find(each => each.variant === variant);
    if (!edition) return webPage(call, { title: 'Kavela', body: '<h1>Not found</h1>' }, 404);
    const t = speaker(call);
    return webPage(call, {
      title: edition.appName,
      body: `<img src="/service/files/editions/${variant}/icon.png" alt="" width="96" height="96" style="border-radius: 22px">
<h1 style="margin-top: 16px">${edition.appName}</h1><p>${t('Version 1.0.0, free', 'Versi 1.0.0, gratis')}</p>
<a class="button" href="http://${variant}.localhost:${new URL(call.origin).port}/">${t('Open', 'Buka')}</a>`,
    });
  };
  sandbox.control('GET', '/pages/store', call => storePage(call, (call.query.id ?? '').replace('com.kavela.', '')));
  sandbox.control('GET', '/pages/store/:variant/:id', call => storePage(call, call.params.variant ?? ''));

  sandbox.control('GET', '/service/files/ovra/:file', ({ params }) => {
    const found = documents[params.file ?? ''];
    if (!found) return new Response('No such document', { status: 404 });
    const [title, content] = found;
    const lines = content.flatMap(([heading, text]) => [heading[1], text[1], '']);
    return new Response(pdf(title, lines), { headers: { 'Content-Type': 'application/pdf' } });
  });

  const tooOld = (call: Call) => {
    const title = speaker(call)('This link no longer works', 'Tautan ini tidak berlaku lagi');
    return webPage(call, { title, body: `<h1>${title}</h1>` }, 410);
  };

  /** The link that a locked wallet's owner gets opens it at once. */
  sandbox.control('GET', '/pages/unlock', call => {
    const ticket = call.query.ticket ?? '';
    const owner = users.byToken('ticket', ticket);
    if (!owner?.wallet) return tooOld(call);
    users.revoke(ticket);
    owner.wallet.status = 'A';
    const t = speaker(call);
    const title = t('Your wallet is open again', 'Dompetmu sudah terbuka');
    return webPage(call, {
      title,
      body: `<h1>${title}</h1><p>${t('Go back to the app.', 'Kembali ke aplikasi.')}</p>`,
    });
  });

  sandbox.control('GET', '/pages/kyc', call => {
    const owner = users.byToken('ticket', call.query.ticket ?? '');
    if (!owner) return tooOld(call);
    const t = speaker(call);
    return webPage(call, {
      title: 'KYC',
      body: `<h1>${t('Upgrade your account', 'Tingkatkan akunmu')}</h1>
<p>${t('Two details and you can keep up to 20 million rupiah.', 'Dua data saja, lalu saldomu bisa sampai 20 juta rupiah.')}</p>
<form><label>${t('Name on your identity card', 'Nama sesuai KTP')}<input name="name" required value="${escaped(owner.profile.name)}"></label>
<label>${t('Identity number (16 digits)', 'NIK (16 angka)')}<input name="nik" required inputmode="numeric" pattern="\\d{16}" maxlength="16"></label>
<button>${t('Upgrade', 'Tingkatkan')}</button></form>`,
      script: `document.querySelector('form').onsubmit = async event => {
  event.preventDefault();
  const button = document.querySelector('button');
  button.disabled = true;
  const answer = await fetch(location.href, { method: 'POST' }).catch(() => undefined);
  if (answer?.ok) tell(${JSON.stringify(t('Your account has been upgraded.', 'Akunmu sudah ditingkatkan.'))});
  else button.disabled = false;
};`,
    });
  });
  sandbox.control('POST', '/pages/kyc', call => {
    const ticket = call.query.ticket ?? '';
    const owner = users.byToken('ticket', ticket);
    if (!owner?.wallet) return tooOld(call);
    users.revoke(ticket);
    owner.wallet.type = 'P';
    return { success: true };
  });

  sandbox.answer('market.getiOSStoreDetails', ({ query, origin }) => {
    const variant = (query.bundleId ?? '').replace('com.kavela.', '');
    const known = Object.values(editions).some(each => each.variant === variant);
    const results = known ? [{ version: '1.0.0', trackViewUrl: `${origin}/pages/store/${variant}/id1` }] : [];
    return { resultCount: results.length, results };
  });
}
