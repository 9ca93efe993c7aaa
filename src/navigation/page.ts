import type { ReactNode } from 'react';
import type { Texts } from '../translations/texts.ts';

type Title =
  | string
  /** A text of the namespace `common`, or of the named one; it follows the language. */
  | { key: keyof Texts['common']; when?: { param: string; is: string; key: keyof Texts['common'] } }
  | { key: keyof Texts['sideBar']; of: 'sideBar' }
  /** A text from the page's parameters. */
  | { param: string; before?: string; without?: string };

/** The style of some titles that are larger and thinner than the others. */
export const slimTitle = { fontSize: 18, fontWeight: '500' } as const;

/** A page's header. By default it has the logo, a white arrow and the edition's colour. */
export type Header = {
  title?: Title;
  titleStyle?: { color?: string; fontSize?: number; fontWeight?: '400' | '500' };
  logo?: 'pdf' | 'success';
  left?:
    | 'none'
    | 'unlessNoBackIcon'
    | { icon: 'arrow-left' | 'chevron-left' | 'close'; color?: string; label?: string; labelColor?: string };
  /** The target of the arrow, if it isn't the page before. */
  back?: 'homeTab' | 'reload' | 'wallet' | 'startSentro';
  right?: 'market' | 'share';
  background?: string;
};

/**
 * A page with any parameters. It is written as a method, because only a method may take narrower parameters than its
 * type says.
 */
export type Page = { draw(props: object): ReactNode }['draw'];

/** Loads a page's code, when the page is first opened. */
type LoadPage = () => Promise<Page>;

type Given<Params> = undefined extends Params ? { params?: Params } : { params: Params };

/** The page that a row opens, with the parameters that callers must pass. */
export type Screen<Params = undefined> = Promise<{ draw(props: { route: Given<Params> }): ReactNode }['draw']>;

/** One page: its header and its code. */
export type PageRow = Header & {
  /** The page is one step from the home, so its code is loaded once the home is there and the app is idle. */
  isNear?: true;
  /** The page draws its own header. */
  header?: 'none';
  /** The page's colours or pictures continue under the system's lower bar. All other pages end above it. */
  fills?: true;
  /** The page also turns with the phone; all others stay upright. */
  turns?: true;
  /** The page exists only in a tab, and has no name in the main stack. */
  place?: 'tab';
  /**
   * The parameter that identifies the page: if one with the same value is open below others, it is brought to the front
   * instead of opened again.
   */
  oneFor?: string;
  screen: LoadPage;
};

/** The pages of one feature, by the names that open them. */
export type Feature = Record<string, PageRow>;
