/*
 * Serves the wallet's advertising pages and a shop page where a signed-up user opens a wallet.
 * Promotions come from a fixed table, while the shop shows products from the sandbox's market.
 * Opening a wallet takes two POSTs to the shop's address: one without a code, which sends a text
 * message, and one with the code and a PIN, which calls openWallet. Nothing is stored between the
 * two, so the second has to bring the phone number again.
 */
import { text } from '../../../src/api/read.ts';
import { reply } from '../../calls.ts';
import { pictureAt } from '../../drawings.ts';
import { rupiah, speaker, webPage } from '../../pages/layout.ts';
import type { Sandbox } from '../../sandbox.ts';
import { videosOf } from '../videos.ts';
import { CODE, openWallet } from './account.ts';

/**
 * Pairs are spread into t(), so the English words have to stay first, as in t('Register',
 * 'Daftar').
 */
type Both = readonly [english: string, indonesian: string];
/**
 * The picture is a path without its ending, since the page adds ".webp"; each entry of says
 * becomes a paragraph of its own.
 */
type Promotion = { picture: string; title: Both; says: readonly Both[] };

/** Promotions by their address on the wallet provider's site. */
const promotions: Record<string, Promotion> = {
  ceban: {
    picture: 'banners/wallet',
    title: ['Send money, get Rp10.000', 'Kirim uang, dapat ceban'],
    says: [
      ['Send at least Rp50.000 to three friends this month.', 'Kirim minimal Rp50.000 ke tiga teman bulan ini.'],
      ['Rp10.000 comes back to your wallet within a day.', 'Cashback Rp10.000 masuk ke dompetmu dalam satu hari.'],
    ],
  },
  donasi: {
    picture: 'banners/donation',
    title: ['Share without a fee', 'Berbagi tanpa biaya'],
    says: [
      ['Donations from your wallet arrive in full.', 'Donasi dari dompetmu sampai seutuhnya.'],
      ['You find each of them in your history.', 'Setiap donasi tercatat di riwayatmu.'],
    ],
  },
  'top-up-games-di-upoint': {
    picture: 'banners/community',
    title: ['Top up your games', 'Top up game favoritmu'],
    says: [
      ['Pay with your wallet and play on at once.', 'Bayar dengan dompetmu dan langsung main lagi.'],
      ['5 % off until the end of the month.', 'Diskon 5 % sampai akhir bulan.'],
    ],
  },
  'autodebit-bpjs-kesehatan': {
    picture: 'photos/health',
    title: ['Health insurance, paid on time', 'Iuran BPJS selalu tepat waktu'],
    says: [
      ['Your contribution is paid on the 5th of each month.', 'Iuranmu dibayar setiap tanggal 5.'],
      ['You can stop it at any time.', 'Kamu bisa menghentikannya kapan saja.'],
    ],
  },
};

/** The wallet's advertisements, and the shop where members of duveverov open their wallets. */
export function promotionsAndShop(sandbox: Sandbox) {
  const { users, control, deliver } = sandbox;

  // The app gets an id instead of the address: video_url is taken out of each video, and its last
  // part becomes videoId, so an address ending in "/clips/a.mp4" gives "a.mp4".
  sandbox.answer('wallet.getVideo', ({ origin }) => ({
    success: true,
    page: {
      video: videosOf(origin).map(({ video_url, ...video }) => ({ ...video, videoId: video_url.split('/').pop() })),
    },
  }));

  // The last part of the address is the key in the table, so /pages/promo/donasi shows the entry
  // "donasi".
  control('GET', '/pages/promo/:name', call => {
    const found = promotions[call.params.name ?? ''];
    if (!found) return new Response('No such promotion', { status: 404 });
    const t = speaker(call);
    const title = t(...found.title);
    const picture = `<img src="${pictureAt(call.origin, `${found.picture}.webp`)}" alt="" style="width: 100%; border-radius: 16px; margin-bottom: 16px">`;
    return webPage(call, {
      title,
      body: `${picture}<h1>${title}</h1>${found.says.map(line => `<p>${t(...line)}</p>`).join('')}`,
    });
  });

  control('GET', '/pages/duveverov/id-id/', call => {
    const t = speaker(call);
    const goods = sandbox
      .market()
      .all()
      .filter(({ productsFrom }) => productsFrom === 'mall');
    // At most four tiles, in the market's own order; with fewer goods from the mall the row is
    // just shorter. Each tile shows the first of the product's images.
    const tiles = goods.slice(0, 4).map(product => {
      const picture = `/service/files/marketplace/${product.images[0]}`;
      return `<figure style="margin: 0"><img src="${picture}" alt="" style="width: 100%; border-radius: 12px">
<figcaption>${product.title}<br><b>${rupiah(product.original_price)}</b></figcaption></figure>`;
    });
    // The page has three stages, of which one shows at a time: the form for the number, the form
    // for code and PIN, and the closing words. The script swaps them by their ids, so the ids in
    // the body and in the script have to agree. The number is typed in the first form only, and
    // the last argument of the second onSend adds it to what that form sends. The backslash in the
    // PIN's pattern is doubled because the template string would otherwise swallow it.
    return webPage(call, {
      title: 'Duveverov',
      body: `<h1>Duveverov</h1><div class="chips">${tiles.join('')}</div>
<h2>${t('Open your wallet', 'Buka dompetmu')}</h2>
<form id="phone"><label>${t('Mobile number', 'Nomor ponsel')}<input name="phone" type="tel" required minlength="8"></label>
<button>${t('Send me a code', 'Kirim kode')}</button></form>
<form id="open" hidden><label>${t('Code', 'Kode')}<input name="code" required inputmode="numeric"></label>
<label>${t('New PIN (4 digits)', 'PIN baru (4 angka)')}<input name="pin" type="password" required inputmode="numeric" pattern="\\d{4}" maxlength="4"></label>
<button>${t('Register', 'Daftar')}</button></form>
<p id="end" role="status" hidden>${t('Your wallet is open. Go back to the app.', 'Dompetmu sudah dibuka. Kembali ke aplikasi.')}</p>`,
      script: `const [phone, open, end] = ['phone', 'open', 'end'].map(id => document.getElementById(id));
onSend(phone, () => { phone.hidden = true; open.hidden = false; });
onSend(open, () => { open.hidden = true; end.hidden = false; }, () => ({ phone: phone.elements.phone.value }));`,
    });
  });

  // Both steps pass the same first checks, because the second may arrive without the first. The
  // number has to belong to a user of the app who has no wallet yet.
  control('POST', '/pages/duveverov/id-id/', ({ body }) => {
    const phone = text(body.phone);
    const user = users.byPhone(phone);
    const no = (message: string) => reply(400, { success: false, message });
    if (!user) return no('Masuk ke aplikasi dengan nomor ini dulu');
    if (user.wallet) return no('Nomor ini sudah punya dompet');
    // The first step changes nothing about the user, so it can be repeated to get the message
    // again. The message goes to the number stored with the user, not to the text that was typed.
    if (!body.code) {
      deliver({ to: user.phone, text: `${CODE} is your code for the Duveverov shop.` });
      return { success: true };
    }
    // The code is one constant for everybody, which is why the first step needs to remember
    // nothing. The PIN is tested here too, as the pattern in the form binds only the browser:
    // "0123" passes, "12345" does not.
    if (body.code !== CODE || !/^\d{4}$/.test(text(body.pin))) return no('Kode atau PIN salah');
    openWallet(sandbox, user, text(body.pin));
    return { success: true };
  });
}
