/*
 * Builds two small bilingual web pages, a price list for sorted waste and a list of courses. Each
 * handler gets a translator for the call, turns the rows of a constant table into markup, and
 * hands title and body to the shared page layout. Nothing is stored between calls.
 */
import { rupiah, speaker, webPage } from '../pages/layout.ts';
import type { Sandbox } from '../sandbox.ts';

/** The waste bank's prices for a kilogram. */
const waste = [
  ['Plastic bottles', 'Botol plastik', 2500],
  ['Cardboard', 'Kardus', 1800],
  ['Newspapers', 'Koran', 2200],
  ['Cans', 'Kaleng', 9000],
  ['Cooking oil', 'Minyak jelantah', 5500],
] as const;

/**
 * `as const` keeps each row a tuple, so the last value stays a number and can be compared below.
 * Without it, each value would be text or number.
 */
const courses = [
  ['Writing applications', 'Menulis lamaran kerja', 'Jakarta', 2],
  ['Safety at work', 'Keselamatan kerja', 'Surabaya', 3],
  ['Bookkeeping for small shops', 'Pembukuan untuk warung', 'Bandung', 5],
  ['Your rights in a contract', 'Hak Anda dalam kontrak kerja', 'Medan', 1],
] as const;

/** The web apps of partners that the market's services open. */
export function partnerPages({ control }: Sandbox) {
  // The handler does not read `edition` itself; the parameter lets one route answer for each of
  // them.
  control('GET', '/pages/vividiviza/ovra/:edition', call => {
    const t = speaker(call);
    const rows = waste.map(
      ([english, indonesian, price]) =>
        `<div class="row"><span>${t(english, indonesian)}</span><b>${rupiah(price)} / kg</b></div>`,
    );
    // Choosing a photo only reveals the hidden thanks. The script does not send the picture
    // anywhere.
    return webPage(call, {
      title: 'VividIviza',
      body: `<h1>VividIviza</h1><p>${t(
        'Bring your sorted waste and get money for it. A photo tells us what to prepare for.',
        'Bawa sampah yang sudah dipilah dan dapatkan uangnya. Dengan foto, kami tahu apa yang perlu disiapkan.',
      )}</p><div class="card">${rows.join('')}</div>
<label>${t('Photo of your waste', 'Foto sampah Anda')}<input id="photo" type="file" accept="image/*" capture="environment"></label>
<p id="end" role="status" hidden>${t('Thank you. We expect you today until 16.00.', 'Terima kasih. Kami tunggu hari ini sampai pukul 16.00.')}</p>`,
      script: "document.getElementById('photo').onchange = () => { document.getElementById('end').hidden = false; };",
    });
  });

  control('GET', '/pages/serikat/category/edukasi', call => {
    const t = speaker(call);
    // Only English needs a plural: the course in Medan gives `1 day`, the one in Jakarta `2 days`,
    // and both use `hari` in Indonesian.
    const cards = courses.map(
      ([english, indonesian, place, days]) =>
        `<div class="card"><h2 style="margin-top: 0">${t(english, indonesian)}</h2><p>${place}, ${days} ${t(days > 1 ? 'days' : 'day', 'hari')}</p></div>`,
    );
    const title = t('Courses', 'Pelatihan');
    return webPage(call, { title, body: `<h1>${title}</h1>${cards.join('')}` });
  });
}
