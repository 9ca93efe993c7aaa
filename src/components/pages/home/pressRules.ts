/*
 * Decides what a press on a home icon leads to, as lists of rules that a home's settings choose
 * from. A rule pairs a condition on the icon, when, with do, which makes a Press: a plain
 * description of the action that usePress carries out later. Conditions within a list overlap, and
 * they run from the special to the general, so the order of the rules carries meaning.
 */
import { settings } from '@/config/settings';
import type { HomeIcon } from './homeContent';
import type { Press, PressRule } from './homeSpec';

/**
 * Also gives pageUnderMosque its way to pass a title; the other callers leave the title empty.
 */
export const web = (url: string, title = ''): Press => ({ open: 'WebViewScreen', params: { url, title } });

const always = () => true;
const hasDetails = ({ details }: HomeIcon) => details.length > 0;
const hasPage = ({ url }: HomeIcon) => url !== '';
const hasNameAndPage = ({ name, url }: HomeIcon) => name !== '' && url !== '';
const hasDocument = ({ fileUrl }: HomeIcon) => fileUrl !== '';

const openPage: PressRule['do'] = ({ url }) => web(url);
/**
 * Hands over the whole icon, not just its fileUrl.
 */
const openDocument: PressRule['do'] = icon => ({ document: icon });
/**
 * Holds for any icon, so it belongs at the end of a list.
 */
const soon: PressRule = { when: always, do: () => ({ say: 'Coming soon...' }) };

/** The entries behind an icon open on a page of their own. */
export const detailsOn = (page: 'Gerai' | 'Kitab'): readonly PressRule[] => [
  { when: hasDetails, do: ({ details }) => ({ open: page, params: { details } }) },
  { when: hasPage, do: openPage },
  { when: hasDocument, do: openDocument },
  soon,
];

export const pageOrDocument: readonly PressRule[] = [
  { when: hasNameAndPage, do: openPage },
  { when: hasDocument, do: openDocument },
  soon,
];

/** The payment partner takes no donations yet, so a page that says so opens in place of its own. */
export const pageOrDocumentOfMosque: readonly PressRule[] = [
  {
    when: hasPage,
    // The addresses are compared as a whole, so a donation link with an added query opens as it
    // is.
    do: ({ url }) => web(url === settings.links.donation ? (settings.links.comingSoon ?? '') : url),
  },
  { when: hasDocument, do: openDocument },
  soon,
];

/**
 * An icon with entries opens them as a menu on the home itself, where detailsOn would open a page.
 */
export const menuOrPage: readonly PressRule[] = [
  { when: hasDetails, do: icon => ({ menu: icon }) },
  { when: always, do: openPage },
];

export const pageOnly: readonly PressRule[] = [{ when: always, do: openPage }];

/** The web page recognises this title, and then shows a mosque in its header. */
export const pageUnderMosque: readonly PressRule[] = [
  { when: always, do: ({ url }) => web(url, 'QELT_Prayer_Page_Icons') },
];

export const nothingYet: readonly PressRule[] = [{ when: always, do: () => ({ say: 'Coming soon' }) }];

/**
 * The key has to match redirectTo exactly, capitals included: "liveTv" matches, "livetv" doesn't.
 */
const leadsTo = (key: string, press: PressRule['do']): PressRule => ({
  when: ({ redirectTo }) => redirectTo === key,
  do: press,
});

/**
 * Has no rule for every case: an icon with an unknown redirectTo, or with neither redirectTo nor
 * name, meets none of the conditions.
 */
export const redirectOrOutside: readonly PressRule[] = [
  leadsTo('chat', () => ({ open: 'ChatListPage' })),
  leadsTo('dua', () => ({ open: 'Feed', params: { from: 'dua' } })),
  leadsTo('quran', openPage),
  leadsTo('news', () => ({ open: 'NewsFeed' })),
  leadsTo('marketplace', () => ({ open: 'MarketPlace' })),
  leadsTo('liveTv', () => ({ open: 'TV' })),
  leadsTo('kavelaFeeds', () => ({ open: 'Feed' })),
  { when: icon => icon.redirectTo === '' && hasNameAndPage(icon), do: ({ url }) => ({ outside: url }) },
  { when: icon => icon.redirectTo === '' && icon.name !== '', do: () => ({ say: 'Coming soon' }) },
];

/**
 * An unknown redirectTo skips the page and the document, which need it to be empty, and ends at
 * the notice.
 */
export const redirectOrPage: readonly PressRule[] = [
  leadsTo('produkdigital', () => ({ open: 'ProdukDigital' })),
  leadsTo('services', () => ({ tab: 'MarketPlace', page: 'Services' })),
  leadsTo('consultants', ({ details }) => ({
    tab: 'Social',
    page: 'ChatListPage',
    params: { redirectedItem: details, redirectedFrom: 'MorvinHome' },
  })),
  { when: icon => !icon.redirectTo && hasNameAndPage(icon), do: openPage },
  { when: icon => !icon.redirectTo && hasDocument(icon), do: openDocument },
  soon,
];
