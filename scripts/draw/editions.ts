import type { TextStyle } from './kit.ts';

const sora: TextStyle = { font: 'Sora', weight: 600 };
const inter: TextStyle = { font: 'Inter Display', weight: 800 };
const gothic: TextStyle = { font: 'URW Gothic', weight: 600 };
const manrope: TextStyle = { font: 'Manrope', weight: 800 };
const spartan: TextStyle = { font: 'League Spartan', weight: 700 };
const quicksand: TextStyle = { font: 'Quicksand', weight: 700 };
const wide = (style: TextStyle): TextStyle => ({ ...style, spacing: 8 });
const light = (text: string) => `<tspan font-weight="400">${text}</tspan>`;

export type Look = {
  /** The name as it is lettered; `over` is a small line above it. */
  name: string;
  over?: string;
  style: TextStyle;
  colour: string;
  light: string;
  logo: string;
  /** The form for white pages. An edition without one has a logo that works on both. */
  altLogo?: string;
};

/** How each edition is drawn, by its `variant`. */
export const editions: Record<string, Look> = {
  kelmar: { name: 'KELMAR', style: wide(sora), colour: '#317CC0', light: '#4894E5', logo: 'images/kelmar_logo' },
  zuduzedu: { name: `Drova ${light('Pay')}`, style: manrope, colour: '#005F92', light: '#0d81bf', logo: 'images/zuduzEdu_logo' },
  marvost: { name: 'Marvost', style: spartan, colour: '#12364c', light: '#1b5279', logo: 'images/marvost_logo' },
  pelka: { name: 'Pelka', style: quicksand, colour: '#db1814', light: '#f02f2b', logo: 'images/pelka' },
  orvane: { name: 'Ov', style: spartan, colour: '#4e652d', light: '#6b8742', logo: 'images/ov_logo_white', altLogo: 'images/ov_logo_green' },
  novaren: { name: 'Novaren', style: manrope, colour: '#009D80', light: '#16b899', logo: 'images/novaren_white', altLogo: 'images/novaren_green' },
  lintro: { name: 'Lintro Club', over: 'VANTREL', style: sora, colour: '#4e63ba', light: '#5c73d6', logo: 'images/lintro' },
  tolvek: { name: 'tolvek', style: gothic, colour: '#0e708d', light: '#1a8eb0', logo: 'images/tolvek' },
  fenvik: { name: 'Fenvik', style: quicksand, colour: '#d5316b', light: '#e34079', logo: 'images/fenvik_alt', altLogo: 'images/fenvik' },
  rasmol: { name: 'Rasmol', style: spartan, colour: '#0E3560', light: '#124782', logo: 'icons/rasmol', altLogo: 'images/ras_alt' },
  vendaro: { name: 'Vendaro', style: manrope, colour: '#10346a', light: '#154285', logo: 'images/vendaro_logo', altLogo: 'images/vendaroAlt' },
  glomer: { name: 'HULVA', style: wide(sora), colour: '#106d36', light: '#4cbb84', logo: 'images/glomer_logo', altLogo: 'images/glomer_alt' },
  qelt: { name: 'QELT', style: wide(spartan), colour: '#0D0094', light: '#1700DD', logo: 'icons/QeltAlt', altLogo: 'icons/QeltLogo' },
  morv: { name: 'Morvin', style: manrope, colour: '#03702D', light: '#169603', logo: 'icons/MorvinLogo' },
  vodadada: { name: `Kesto ${light('Pay')}`, style: inter, colour: '#ff0000', light: '#fc5858', logo: 'icons/vodadAdaLogo' },
  silvane: { name: 'Silvane', style: quicksand, colour: '#008024', light: '#5f9a12', logo: 'icons/SilvaneLogo' },
  vuzuzude: { name: `Ovra ${light('Plus')}`, style: manrope, colour: '#e1251b', light: '#f5443b', logo: 'icons/vuzuzude' },
  larvento: { name: `${light('Tembu')} Larvento`, style: spartan, colour: '#493488', light: '#7b5fcf', logo: 'icons/TembuLarventoLogo' },
  ebrix: { name: 'EBRIX', style: wide(sora), colour: '#17517B', light: '#226fa8', logo: 'icons/EBRIXwhite', altLogo: 'icons/EBRIXblue' },
  duveverov: { name: 'duveverov', style: quicksand, colour: '#280031', light: '#55146a', logo: 'icons/duvevErovLight', altLogo: 'icons/duvevErovDark' },
};
