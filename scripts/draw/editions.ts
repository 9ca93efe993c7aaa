/*
 * Holds the lettering and the logo paths of the editions, as plain data that draws nothing itself.
 * The font styles come first, two helpers vary them or part of a name, and `looks` joins them
 * under the variants. Its `satisfies` clause ties the keys to `Variant`, while the wider
 * `Record<string, Look>` lets a caller look up a variant it has only as a string.
 */
import type { Variant } from '../../src/config/editions.ts';
import type { TextStyle } from './kit.ts';

const sora: TextStyle = { font: 'Sora', weight: 600 };
const inter: TextStyle = { font: 'Inter Display', weight: 800 };
const gothic: TextStyle = { font: 'URW Gothic', weight: 600 };
const manrope: TextStyle = { font: 'Manrope', weight: 800 };
const spartan: TextStyle = { font: 'League Spartan', weight: 700 };
const quicksand: TextStyle = { font: 'Quicksand', weight: 700 };
/**
 * Spreads the style into a new object, so `sora` and `spartan` stay without spacing for the names
 * that use them directly.
 */
const wide = (style: TextStyle): TextStyle => ({ ...style, spacing: 8 });
/**
 * Returns markup, so a name in `looks` is SVG text and not plain text: a literal `&` or `<` in one
 * would have to be escaped. The tspan's weight overrides that of the style.
 */
const light = (text: string) => `<tspan font-weight="400">${text}</tspan>`;

export type Look = {
  /** The name as it is written in the logo; `over` is a small line above it. */
  name: string;
  over?: string;
  style: TextStyle;
  /**
   * A path without file extension; both `images/` and `icons/` occur, so the folder can't be
   * assumed.
   */
  logo: string;
  /** The logo for white pages. An edition without one has a logo that works on both. */
  altLogo?: string;
};

/** The style of each edition's logo, by its `variant`. */
export const looks: Record<string, Look> = {
  kelmar: { name: 'KELMAR', style: wide(sora), logo: 'images/kelmar_logo' },
  zuduzedu: { name: `Drova ${light('Pay')}`, style: manrope, logo: 'images/zuduzEdu_logo' },
  marvost: { name: 'Marvost', style: spartan, logo: 'images/marvost_logo' },
  pelka: { name: 'Pelka', style: quicksand, logo: 'images/pelka' },
  orvane: { name: 'Ov', style: spartan, logo: 'images/ov_logo_white', altLogo: 'images/ov_logo_green' },
  novaren: { name: 'Novaren', style: manrope, logo: 'images/novaren_white', altLogo: 'images/novaren_green' },
  lintro: { name: 'Lintro Club', over: 'VANTREL', style: sora, logo: 'images/lintro' },
  tolvek: { name: 'tolvek', style: gothic, logo: 'images/tolvek' },
  fenvik: { name: 'Fenvik', style: quicksand, logo: 'images/fenvik_alt', altLogo: 'images/fenvik' },
  rasmol: { name: 'Rasmol', style: spartan, logo: 'icons/rasmol', altLogo: 'images/ras_alt' },
  vendaro: { name: 'Vendaro', style: manrope, logo: 'images/vendaro_logo', altLogo: 'images/vendaroAlt' },
  glomer: { name: 'HULVA', style: wide(sora), logo: 'images/glomer_logo', altLogo: 'images/glomer_alt' },
  qelt: { name: 'QELT', style: wide(spartan), logo: 'icons/QeltAlt', altLogo: 'icons/QeltLogo' },
  morv: { name: 'Morvin', style: manrope, logo: 'icons/MorvinLogo' },
  vodadada: { name: `Kesto ${light('Pay')}`, style: inter, logo: 'icons/vodadAdaLogo' },
  silvane: { name: 'Silvane', style: quicksand, logo: 'icons/SilvaneLogo' },
  vuzuzude: { name: `Ovra ${light('Plus')}`, style: manrope, logo: 'icons/vuzuzude' },
  larvento: { name: 'Larvento', over: 'TEMBU', style: spartan, logo: 'icons/TembuLarventoLogo' },
  ebrix: { name: 'EBRIX', style: wide(sora), logo: 'icons/EBRIXwhite', altLogo: 'icons/EBRIXblue' },
  duveverov: { name: 'duveverov', style: quicksand, logo: 'icons/duvevErovLight', altLogo: 'icons/duvevErovDark' },
} satisfies Record<Variant, Look>;
