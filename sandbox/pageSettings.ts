/*
 * Builds the settings with which the app talks to the sandbox instead of real services. Nearly
 * every address is derived from the origin of the page that asks, so the same code serves any host
 * name and port. Pages that stand for other people's sites go through `strangersAt`, which gives
 * them a different origin on localhost names. Of the edition, only `FLAVOR` is used.
 */
import type { EditionRow } from '../src/config/editions.ts';
import { usualNotices } from '../src/config/notices.ts';
import type { Hosts, Settings } from '../src/config/settingsShape.ts';
import { globalKeysToken } from './checks.ts';
import { tileAt } from './drawings.ts';
import { strangersAt } from './hostNames.ts';
import { contactPassphrase } from './services/chat/contactList.ts';

/** The site of films. Its links have the usual length: 32 characters, then the film's id. */
const filmDomain = 'videos.test';
/** The key of the image recognition. */
export const recognitionKey = 'sandbox-recognition';

export const filmLink = (id: string) => `https://www.${filmDomain}/watch?v=${id}`;

/** The app's build settings. All addresses are on the page's own, so browsers allow them. */
export function pageSettings({ FLAVOR }: EditionRow, origin: string): Settings {
  // `origin` must have no slash at its end, since each path brings its own. The paths below this
  // one are those that `addLines` listens on, as `/service/wallet/` and so on.
  const service = `${origin}/service`;
  const files = `${service}/files`;
  const pages = `${origin}/pages`;
  // Four kinds of media share the `files` service. Plain GET requests to it stay out of the
  // request log.
  const hosts: Hosts = {
    chat: `${service}/chat`,
    social: `${service}/social`,
    wallet: `${service}/wallet`,
    market: `${service}/market`,
    images: files,
    videos: files,
    stills: files,
    sounds: files,
  };
  // Production and staging are the same object, so the choice between them makes no difference
  // here. Addresses built with `strangersAt` must keep to the paths that `mayAsk` allows on that
  // host, `/pages/`, `/service/files/` and `/video.html`; with any other path the request would be
  // refused.
  return {
    FLAVOR,
    API_URL: '',
    IS_PRODUCTION_SERVER: 'true',
    hosts: { production: hosts, staging: hosts },
    googleHost: `${service}/google`,
    recognition: { host: `${service}/google`, key: recognitionKey },
    storeLookupHost: `${service}/store`,
    publicSite: origin,
    playerPage: `${strangersAt(origin)}/video.html?videoId=`,
    youTube: { domain: filmDomain, embedPage: `${strangersAt(origin)}/pages/embed/` },
    walletPages: pages,
    storeLinks: { android: `${pages}/store`, ios: `${pages}/store`, iosIds: {} },
    globalKeysToken,
    placesSession: 'sandbox-places',
    contactPassphrase,
    adUnits: { android: '', ios: '' },
    analytics: { android: false, ios: false },
    bankSms: '69811',
    testKits: { videoNumber: '1', association: 'ikatan-dokter.example' },
    customerCare: { phone: '1500 555', email: 'care@ovra.example' },
    notices: usualNotices,
    links: {
      faq: `${pages}/novaren/webapp/faq.html`,
      terms: `${files}/ovra/VUZUZude_TNC.pdf`,
      merchantTerms: `${files}/ovra/OVRA_Merchant_SnK.pdf`,
      providerPrivacy: `${files}/ovra/privacyPolicy.pdf`,
      termsOfService: `${pages}/termsOfService.html`,
      privacyPolicy: `${pages}/privacyPolicy.html`,
      labourDonation: `${pages}/donation.html`,
      bankSignUp: `${pages}/info/signup`,
      bankNews: `${pages}/info/berita-siaran-pers`,
      university: `${pages}/info/universitas`,
      association: `${pages}/info/serikat-pekerja`,
      donation: `${pages}/info/donation`,
      mobileDonation: `${pages}/info/mobile-donasi`,
      healthMinistry: `${pages}/info/infeksi-emerging`,
      comingSoon: `${pages}/info/segera-hadir`,
      walletPromotions: `${pages}/promo`,
      duveverovShop: `${pages}/duveverov/id-id/`,
      wasteBank: `${pages}/vividiviza/ovra/novaren`,
      education: `${pages}/serikat/category/edukasi`,
      shopStall: tileAt(origin, 'stall'),
      qibla: `${pages}/info/arah-kiblat`,
      // On a site of its own, so that the map can't reach into the app.
      tracingMap: `${strangersAt(origin)}/pages/sentrova-map`,
      tracingTerms: `${origin}/assets/EULA.pdf`,
      testKitVideo: `${files}/TestKit_Tutorial.mp4`,
      claimChecklist: `${files}/checklist_claim_document.pdf`,
    },
  };
}
