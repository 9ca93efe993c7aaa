import type { ImageSourcePropType } from 'react-native';
import type { EditionName } from './editions.ts';

/** `image` is for the edition's colour as ground, `alt` for white. */
export const logos: Record<EditionName, { image: ImageSourcePropType; alt?: ImageSourcePropType }> = {
  kelmar: { image: require('@/resource/images/kelmar_logo.png') },
  drovapay: { image: require('@/resource/images/zuduzEdu_logo.png') },
  marvost: { image: require('@/resource/images/marvost_logo.png') },
  pelka: { image: require('@/resource/images/pelka.png') },
  orvane: {
    image: require('@/resource/images/ov_logo_white.png'),
    alt: require('@/resource/images/ov_logo_green.png'),
  },
  novaren: {
    image: require('@/resource/images/novaren_white.png'),
    alt: require('@/resource/images/novaren_green.png'),
  },
  lintro: { image: require('@/resource/images/lintro.png') },
  tolvek: { image: require('@/resource/images/tolvek.png') },
  fenvik: { image: require('@/resource/images/fenvik_alt.png'), alt: require('@/resource/images/fenvik.png') },
  rasmol: { image: require('@/resource/icons/rasmol.png'), alt: require('@/resource/images/ras_alt.png') },
  vendaro: { image: require('@/resource/images/vendaro_logo.png'), alt: require('@/resource/images/vendaroAlt.png') },
  glomer: { image: require('@/resource/images/glomer_logo.png'), alt: require('@/resource/images/glomer_alt.png') },
  qelt: { image: require('@/resource/icons/QeltAlt.png'), alt: require('@/resource/icons/QeltLogo.png') },
  morv: { image: require('@/resource/icons/MorvinLogo.png') },
  vodadada: { image: require('@/resource/icons/vodadAdaLogo.png') },
  silvane: { image: require('@/resource/icons/SilvaneLogo.png') },
  vuzuzude: { image: require('@/resource/icons/vuzuzude.png') },
  larvento: { image: require('@/resource/icons/TembuLarventoLogo.png') },
  ebrix: { image: require('@/resource/icons/EBRIXwhite.png'), alt: require('@/resource/icons/EBRIXblue.png') },
  duveverov: {
    image: require('@/resource/icons/duvevErovLight.png'),
    alt: require('@/resource/icons/duvevErovDark.png'),
  },
};
