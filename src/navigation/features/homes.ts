import { type Feature, type Screen, slimTitle } from '../page.ts';

/** The prayer home of the current edition. */
const home = async (): Screen => (await import('@/components/pages/home/EditionHome')).EditionHome;

/** The bottom tabs, and the homes, which are also tabs under the same names. */
export const homeRoutes = {
  /** `screen` names the tab to show. */
  BottomStack: {
    header: 'none',
    screen: async (): Screen<{ screen?: string } | undefined> => (await import('../tabs/BottomStack')).BottomStack,
  },
  NovarenHome: { screen: home },
  RasmolHome: {
    header: 'none',
    screen: async (): Screen => (await import('@/components/pages/communityHome/RasmolHome')).RasmolHome,
  },
  FenvikHome: { screen: async (): Screen => (await import('@/components/pages/insuranceHome/FenvikHome')).FenvikHome },
  MorvinHome: { screen: home },
  VodadAdaHome: { screen: home },
  GlomerHome: { screen: home },
  QeltHome: { screen: home },
  EbrixHome: { screen: home },
  SilvaneHome: { screen: home },
  VuzuZudeHome: { screen: home },
  ProdukDigital: {
    place: 'tab',
    title: 'Produk Digital',
    titleStyle: slimTitle,
    screen: async (): Screen => (await import('@/components/organism/ComingSoon')).ComingSoon,
  },
} satisfies Feature;
