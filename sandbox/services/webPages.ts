/*
 * Answers for the pages outside the app's own screens: payment, help, legal texts, donations, the
 * app stores and PDF documents. webPages registers a handler for each address, and sections and
 * storePage build the pages that several addresses share. On a request, speaker gives a function
 * that picks from an English and an Indonesian text, and webPage wraps the result. An unknown
 * edition or document gets a 404, but the iOS store lookup then answers with an empty list.
 */
import { editions } from '../../src/config/editions.ts';
import type { Call } from '../calls.ts';
import { rupiah, speaker, webPage } from '../pages/layout.ts';
import { paymentPage } from '../pages/payment.ts';
import { privacy, questions, type Section, terms } from '../pages/texts.ts';
import { pdf } from '../pdf.ts';
import type { Sandbox } from '../sandbox.ts';

/**
 * Each section is a heading and a text, both pairs of English and Indonesian that are spread into
 * t. The title arrives already translated.
 */
const sections = (call: Call, title: string, list: readonly Section[]) => {
  const t = speaker(call);
  const parts = list.map(([heading, text]) => `<h2>${t(...heading)}</h2><p>${t(...text)}</p>`);
  return webPage(call, { title, body: `<h1>${title}</h1>${parts.join('')}` });
};

/**
 * Keyed by the file name in the address. The merchant terms reverse a copy, since reverse works in
 * place and would also turn round the Terms of Service page.
 */
const documents: Record<string, readonly [title: string, content: readonly Section[]]> = {
  'VUZUZude_TNC.pdf': ['Syarat dan Ketentuan OVRA', terms],
  'OVRA_Merchant_SnK.pdf': ['Syarat dan Ketentuan Merchant OVRA', [...terms].reverse()],
  'privacyPolicy.pdf': ['Kebijakan Privasi OVRA', privacy],
};

const gifts = [10_000, 25_000, 50_000, 100_000];

/** The web pages and documents that the app opens. */
export function webPages(sandbox: Sandbox) {
  // A missing, zero or non-numeric amount becomes 150,000, because Number then gives NaN or 0.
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
    // The gift of 25,000 links to the payment page with amount=25000, without separators, so that
    // Number can read it there.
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
  // The prefix is cut off because editions are found by their variant: com.kavela.abc looks for
  // abc.
  sandbox.control('GET', '/pages/store', call => storePage(call, (call.query.id ?? '').replace('com.kavela.', '')));
  sandbox.control('GET', '/pages/store/:variant/:id', call => storePage(call, call.params.variant ?? ''));

  sandbox.control('GET', '/service/files/ovra/:file', ({ params }) => {
    const found = documents[params.file ?? ''];
    if (!found) return new Response('No such document', { status: 404 });
    const [title, content] = found;
    // Index 1 is the Indonesian half of each pair, so the PDF ignores the caller's language. The
    // empty string ends each section with a blank line.
    const lines = content.flatMap(([heading, text]) => [heading[1], text[1], '']);
    return new Response(pdf(title, lines), { headers: { 'Content-Type': 'application/pdf' } });
  });

  sandbox.answer('market.getiOSStoreDetails', ({ query, origin }) => {
    const variant = (query.bundleId ?? '').replace('com.kavela.', '');
    const known = Object.values(editions).some(each => each.variant === variant);
    // The address leads to the store route with a variant in its path; storePage makes no use of
    // the closing id1.
    const results = known ? [{ version: '1.0.0', trackViewUrl: `${origin}/pages/store/${variant}/id1` }] : [];
    return { resultCount: results.length, results };
  });
}
