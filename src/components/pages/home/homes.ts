/*
 * Holds the settings of the editions' home screens as plain data. Two bases carry the shared
 * values: novaren, and own, which spreads novaren and replaces some of its fields. The rows of
 * homes spread one of these two and then override what differs. The spreads are shallow, so a row
 * that sets icons, head or documents replaces the whole object, unless it spreads novaren.head
 * first, as larvento and qelt do. homeOf goes from a build to its settings, and tabIconOfHome goes
 * from a route to the icon of its tab.
 */
import { prayers } from '@/components/organism/prayer/prayers';
import type { Build } from '@/config/editions';
import type { BannerRow, HomeSpec } from './homeSpec';
import {
  detailsOn,
  menuOrPage,
  nothingYet,
  pageOnly,
  pageOrDocument,
  pageOrDocumentOfMosque,
  pageUnderMosque,
  redirectOrOutside,
  redirectOrPage,
} from './pressRules';

/**
 * One object shared by the block lists of both bases' rows, so a change here shows on several
 * homes at once. glomer spreads it to change the height alone. ov and zuduzedu write out a lower
 * banner of their own and don't follow a change made here; the one of ov has no link.
 */
const bank: BannerRow = { banner: 'lower', height: 90, link: 'bankSignUp' };
/**
 * Used by novaren and glomer, and by the rows that take over novaren.head without a scan of their
 * own. The path has to stay a literal, since the bundler resolves require for images when it
 * builds the app.
 */
const whiteScan = { icon: require('@/resource/icons/scan_white.png'), size: 22 };

/**
 * Serves as the base of the rows and as the fallback of homeOf: a build without a row gets this
 * object with the video title "video", while the row novaren has "novarenHistory". A change here
 * reaches the rows that don't override the field, also through own. The rows novaren, ov and
 * kelmar keep this route, and tabIconOfHome takes the first match, so these three need to share
 * one tabIcon. watchedTones follows the list of prayers, whereas own names five. The inner quotes
 * of daily are part of the text; zuduzedu has it without them.
 */
const novaren: HomeSpec = {
  route: 'NovarenHome',
  tabIcon: 'ic_novaren_disable',
  slots: ['times', 'content', 'keys', 'news', 'plan', 'shop', 'videoList'],
  daily: "'daily'",
  watchedTones: prayers.map(({ name }) => name),
  head: {
    ratio: 1.85,
    toolbarTop: 20,
    logo: { width: 100, height: 40 },
    scan: whiteScan,
    card: { ink: 'themeColor' },
  },
  strip: ['light'],
  sunrise: 'Sunrise',
  hijriMonthInWords: false,
  icons: { columns: 4, spread: 'left' },
  press: detailsOn('Gerai'),
  documents: { tellsRefusal: true, showsDownload: true },
  blocks: ['times', 'icons', 'carousel', 'hadith', 'news', bank, 'videos'],
  moreNews: 'more',
  videoTitle: 'video',
};

/** The common settings of homes that belong to one edition. */
const own: Omit<HomeSpec, 'route'> = {
  ...novaren,
  slots: ['times', 'content', 'keys', 'news', 'nothing', 'shop'],
  watchedTones: ['Subuh', 'Zuhur', 'Asar', 'Magrib', 'Isya'],
  icons: { columns: 4, spread: 'equal' },
  press: pageOrDocument,
  documents: { tellsRefusal: true, showsDownload: false },
};

/** The homes by the edition's `build`. Editions without a row have the first one as it is. */
const homes: Record<string, HomeSpec> = {
  novaren: { ...novaren, videoTitle: 'novarenHistory' },
  ov: {
    ...novaren,
    sunrise: 'Terbit',
    hijriMonthInWords: true,
    press: detailsOn('Kitab'),
    blocks: ['times', 'icons', 'carousel', 'hadith', { banner: 'lower', height: 90 }, 'news', 'videos'],
  },
  kelmar: { ...novaren, planOffer: true },
  zuduzedu: {
    ...own,
    route: 'ZuduzEduHome',
    daily: 'daily',
    strip: ['#E62129'],
    icons: { columns: 3, spread: 'equal' },
    blocks: [
      'times',
      'icons',
      'carousel',
      { banner: 'secondLower', height: 120, link: 'university', fit: 'stretch', square: true },
      { banner: 'lower', height: 100, link: 'bankSignUp', fit: 'stretch' },
      'news',
      'videos',
    ],
  },
  larvento: {
    ...own,
    route: 'LarventoHome',
    head: { ...novaren.head, scan: { icon: require('@/resource/icons/ic_scan_larvento.png'), size: 40 } },
    icons: { columns: 4, spread: 'apart' },
    press: menuOrPage,
    carousel: { height: 170, fit: 'fill' },
  },
  glomer: {
    ...own,
    route: 'GlomerHome',
    tabIcon: 'rasmol_home',
    head: { ratio: 1.85, toolbarTop: 20, scan: whiteScan, card: { ink: 'splashColor', qibla: true, smallWords: true } },
    pagedIcons: true,
    icons: { columns: 4, spread: 'left', titleWidth: 80 },
    press: redirectOrOutside,
    blocks: ['icons', 'carousel', { ...bank, height: 200 }, 'news', 'videos'],
  },
  qelt: {
    ...own,
    route: 'QeltHome',
    head: { ...novaren.head, toolbarTop: 25, logo: { width: 150, height: 60, atBottom: true } },
    icons: { columns: 5, spread: 'equal', titleWidth: 80, titleLines: 3 },
    press: pageUnderMosque,
    blocks: ['times', 'icons', 'carousel', 'hadith', bank, 'news', 'videos'],
  },
  ebrix: {
    ...own,
    route: 'EbrixHome',
    tabIcon: 'rasmol_home',
    head: { ...novaren.head, logo: { width: 100, height: 40, atBottom: true } },
    subAppLogo: true,
    fixedIcons: [
      { name: 'About us', glyph: 'cellphone-information' },
      { name: 'Groups', glyph: 'account-group' },
      { name: 'Links', glyph: 'earth' },
      { name: 'Downloads', glyph: 'download' },
    ],
    icons: { columns: 4, spread: 'equal', titleWidth: 80, titleLines: 3 },
    press: nothingYet,
    moreNews: 'goToNews',
    blocks: ['times', 'icons', 'carousel', 'hadith', bank, 'news', 'videos'],
  },
  silvane: {
    ...own,
    route: 'SilvaneHome',
    strip: ['#549600', 'light'],
    press: pageOrDocumentOfMosque,
    documents: { tellsRefusal: false, showsDownload: true },
    blocks: ['times', 'icons', 'carousel', 'hadith', bank, 'news', 'videos'],
  },
  morv: {
    ...own,
    route: 'MorvinHome',
    head: { ...novaren.head, scan: undefined },
    press: redirectOrPage,
    documents: { tellsRefusal: true, showsDownload: true },
    blocks: [
      'times',
      'icons',
      'carousel',
      { banner: require('@/resource/banner/morvin.webp'), height: 90, link: 'association' },
      bank,
    ],
  },
  vuzuzude: {
    ...own,
    route: 'VuzuZudeHome',
    icons: { columns: 4, spread: 'apart', titleWidth: 85, titleLines: 2 },
    press: pageOnly,
  },
  vodadada: {
    ...own,
    route: 'VodadAdaHome',
    slots: ['times', 'content', 'keys', 'shop'],
    head: {
      ratio: 1.6,
      toolbarTop: 20,
      logo: { width: 100, height: 40 },
      scan: { icon: require('@/resource/icons/scan.png'), size: 22 },
      dark: true,
    },
    icons: { columns: 4, spread: 'apart' },
    press: pageOnly,
    blocks: [
      'times',
      'icons',
      'carousel',
      { banner: require('@/resource/images/logo_bank_dorvel.png'), height: 90, link: 'bankNews' },
      bank,
    ],
    carousel: { height: 250 },
  },
} satisfies Partial<Record<Build, HomeSpec>>;

/** The home of an edition, by its `build`: that stays the same when the edition runs as one of its sub-apps. */
export const homeOf = (build: string): HomeSpec => homes[build] ?? novaren;

/** The icon of a home's tab; `undefined` for other tabs. */
export const tabIconOfHome = (route: string) => Object.values(homes).find(home => home.route === route)?.tabIcon;
