import type { ImageSourcePropType } from 'react-native';
import type { Rule } from '@/components/organism/firstRule';
import type { IconLayout } from '@/components/organism/IconGrid';
import type { PrayerName } from '@/components/organism/prayer/prayers';
import type { Opening } from '@/navigation/go';
import type { HomeIcon } from './homeContent';

/** What is asked at a load, in the order in which the answers are kept. `nothing` only holds its place. */
export type Slot = 'times' | 'content' | 'keys' | 'news' | 'plan' | 'shop' | 'videoList' | 'nothing';

/** What a press on an icon does; each is carried out by `usePress`. */
export type Press =
  | Opening
  /** A page inside a tab. */
  | { tab: string; page: string; params?: object }
  /** In the phone's own browser. */
  | { outside: string }
  | { document: HomeIcon }
  | { say: string }
  | { menu: HomeIcon };

export type PressRule = Rule<HomeIcon, Press>;

/** A page of the edition that a banner leads to; the texts have its name for screen readers. */
export type BannerLink = 'bankSignUp' | 'bankNews' | 'university' | 'association';

export type BannerRow = {
  banner: 'lower' | 'secondLower' | ImageSourcePropType;
  height: number;
  /** Without one it is only a picture. */
  link?: BannerLink;
  /** Stretched to its box, with square corners. */
  fit?: 'stretch';
  square?: true;
};

/** The sections below the place and the date. */
export type Block = 'times' | 'icons' | 'carousel' | 'hadith' | 'news' | 'videos' | BannerRow;

export type HomeSpec = {
  /** The name of its tab and page. */
  route: string;
  tabIcon: 'ic_novaren_disable' | 'rasmol_home';
  slots: readonly Slot[];
  daily: "'daily'" | 'daily';
  /** The prayers whose tone makes the home load again when it was changed. */
  watchedTones: readonly PrayerName[];
  head: {
    /** Width of the header picture by its height. */
    ratio: number;
    toolbarTop: number;
    logo?: { width: number; height: number; atBottom?: true };
    scan?: { icon: ImageSourcePropType; size: number };
    /** Dark icons, for light pictures. */
    dark?: true;
    card?: { ink: 'themeColor' | 'splashColor'; qibla?: true; smallWords?: true };
  };
  /** Colours of the row of times, from top to bottom; `light` is the edition's own. */
  strip: readonly ('light' | `#${string}`)[];
  sunrise: 'Sunrise' | 'Terbit';
  hijriMonthInWords: boolean;
  /** Icons that are always the same, in place of the server's. */
  fixedIcons?: readonly { name: string; glyph: 'cellphone-information' | 'account-group' | 'earth' | 'download' }[];
  /** Pages of eight in place of one long grid. */
  pagedIcons?: true;
  icons: IconLayout;
  press: readonly PressRule[];
  /** What happens around a document: whether a refused permission is told, and whether the download is seen. */
  documents: { tellsRefusal: boolean; showsDownload: boolean };
  blocks: readonly Block[];
  /** Other measures of the banners than the usual ones. */
  carousel?: { height: number; fit?: 'fill' };
  /** The text at the right of the news heading. */
  moreNews: 'more' | 'goToNews';
  videoTitle: 'video' | 'novarenHistory';
  /** The logo of the chosen sub-app stands between place and date. */
  subAppLogo?: true;
  /** Offers students a data plan. */
  planOffer?: true;
};
