import type { ImageSourcePropType } from 'react-native';
import type { Rule } from '@/components/organism/firstRule';
import type { IconLayout } from '@/components/organism/IconGrid';
import type { PrayerName } from '@/components/organism/prayer/prayers';
import type { Opening } from '@/navigation/go';
import type { HomeIcon } from './homeContent';

/** The requests of a load, in the order in which their answers are stored. `nothing` only holds a place. */
export type Slot = 'times' | 'content' | 'keys' | 'news' | 'plan' | 'shop' | 'videoList' | 'nothing';

/** The result of a press on an icon, carried out by `usePress`. */
export type Press =
  | Opening
  /** A page inside a tab. */
  | { tab: string; page: string; params?: object }
  /** An address that opens in the phone's own browser. */
  | { outside: string }
  | { document: HomeIcon }
  | { say: string }
  | { menu: HomeIcon };

export type PressRule = Rule<HomeIcon, Press>;

/** The pages to which banners lead. The texts have their names for screen readers. */
export type BannerLink = 'bankSignUp' | 'bankNews' | 'university' | 'association';

export type BannerRow = {
  banner: 'lower' | 'secondLower' | ImageSourcePropType;
  height: number;
  /** Left out, the banner is only a picture. */
  link?: BannerLink;
  /** Stretches the picture to its box, with square corners. */
  fit?: 'stretch';
  square?: true;
};

/** The sections below the place and the date. */
export type Block = 'times' | 'icons' | 'carousel' | 'hadith' | 'news' | 'videos' | BannerRow;

export type HomeSpec = {
  /** The name of the home's tab and page. */
  route: string;
  tabIcon: 'ic_novaren_disable' | 'rasmol_home';
  slots: readonly Slot[];
  daily: "'daily'" | 'daily';
  /** The prayers whose tones count: when one is changed, the home loads again. */
  watchedTones: readonly PrayerName[];
  head: {
    /** The width of the header picture divided by its height. */
    ratio: number;
    toolbarTop: number;
    logo?: { width: number; height: number; atBottom?: true };
    scan?: { icon: ImageSourcePropType; size: number };
    /** Dark icons, for light pictures. */
    dark?: true;
    card?: { ink: 'themeColor' | 'splashColor'; qibla?: true; smallWords?: true };
  };
  /** The colours behind the row of times, from top to bottom. `light` is the edition's own. */
  strip: readonly ('light' | `#${string}`)[];
  sunrise: 'Sunrise' | 'Terbit';
  hijriMonthInWords: boolean;
  /** Icons that replace the server's. */
  fixedIcons?: readonly { name: string; glyph: 'cellphone-information' | 'account-group' | 'earth' | 'download' }[];
  /** Shows the icons on pages of eight, in place of one long grid. */
  pagedIcons?: true;
  icons: IconLayout;
  press: readonly PressRule[];
  /** Whether a refused permission is told when a document opens, and whether its download shows. */
  documents: { tellsRefusal: boolean; showsDownload: boolean };
  blocks: readonly Block[];
  /** The size of the banners, if not the usual one. */
  carousel?: { height: number; fit?: 'fill' };
  /** The text at the right of the news heading. */
  moreNews: 'more' | 'goToNews';
  videoTitle: 'video' | 'novarenHistory';
  /** Shows the logo of the chosen sub-app between place and date. */
  subAppLogo?: true;
  /** Offers students a data plan. */
  planOffer?: true;
};
