import type { ReactNode } from 'react';
import type { Texts } from '../translations/texts.ts';

type Title =
  | string
  /** A text of the namespace `common`, unless another is named; it follows the language. */
  | { key: keyof Texts['common']; when?: { param: string; is: string; key: keyof Texts['common'] } }
  | { key: keyof Texts['sideBar']; of: 'sideBar' }
  /** What the caller passed. */
  | { param: string; before?: string; without?: string };

/** Some titles are larger and thinner than the others. */
export const slimTitle = { fontSize: 18, fontWeight: '500' } as const;

/** What a page's header shows; what it doesn't name is as everywhere: the logo, a white arrow, the edition's colour. */
export type Header = {
  title?: Title;
  titleStyle?: { color?: string; fontSize?: number; fontWeight?: '400' | '500' };
  logo?: 'pdf' | 'success';
  left?:
    | 'none'
    | 'unlessNoBackIcon'
    | { icon: 'arrow-left' | 'chevron-left' | 'close'; color?: string; label?: string; labelColor?: string };
  /** Where the arrow leads, when not to the page before. */
  back?: 'homeTab' | 'reload' | 'wallet' | 'startSentro';
  right?: 'market' | 'share';
  background?: string;
};

/** A page whatever its parameters: written as a method, because only these may take a narrower argument than told. */
export type Page = { draw(props: object): ReactNode }['draw'];

/** Fetches a page's code, which is done when the page is first opened. */
export type LoadPage = () => Promise<Page>;

type Given<Params> = undefined extends Params ? { params?: Params } : { params: Params };

/** The page that a row opens, and the parameters that everybody has to open it with. */
export type Screen<Params = undefined> = Promise<{ draw(props: { route: Given<Params> }): ReactNode }['draw']>;

/** One page: its header and its code. */
export type PageRow = Header & {
  /** The home leads there, so its code comes once that stands and nothing else runs. */
  isNear?: true;
  /** The page draws its own. */
  header?: 'none';
  /** The page's colours or pictures go on under the system's lower bar. All other pages end above it. */
  fills?: true;
  /** Whether the page can be seen with the phone on its side too; all others stay upright. */
  turns?: true;
  /** The page has a place in a tab only, and no name in the main stack. */
  place?: 'tab';
  /** The parameter that tells its pages apart: whoever opens one that lies below others brings it to the front. */
  oneFor?: string;
  screen: LoadPage;
};

/** The pages of one feature, by the names that open them. */
export type Feature = Record<string, PageRow>;
