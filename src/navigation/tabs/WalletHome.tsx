/*
 * Builds the wallet's home: it picks a plan of sections by edition, drops those that are switched
 * off, turns the rest into tabs and hands them to the frame. Sections are plain data outside the
 * components; `useTabs` adds what needs hooks, namely translated labels, the edition's colour and
 * the dot for waiting requests. Outside the shop variant, a second set of tabs for points goes to
 * the same frame.
 */
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useFeatureSwitches, type WalletSwitch } from '@/components/organism/featureSwitches';
import { Image } from '@/components/organism/Image';
import { WalletFrame } from '@/components/pages/wallet/home/WalletFrame';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { useAppSelector } from '@/store/store';
import { type TextKey, useText } from '@/translations/useText';
import type { PageName } from '../go';
import { FAINT, type TopTab, TopTabs } from './TopTabs';
import { tabScreen } from './tabScreen';

/**
 * `page` is both the page to show and the tab's name, so it may occur once per set of tabs.
 * Without `when`, a section is always shown.
 */
type Section = { page: PageName; label: TextKey<'wallHomeScreen'>; icon: ImageSourcePropType; when?: WalletSwitch };

const icons = {
  topUp: require('@/resource/icons/topUp.png'),
  cash: require('@/resource/icons/cash.png'),
  send: require('@/resource/icons/send.png'),
  bills: require('@/resource/icons/bills.png'),
  history: require('@/resource/icons/history.png'),
} satisfies Record<string, ImageSourcePropType>;

/** Sections that the service can switch off in all editions. */
const optional: Section[] = [
  { page: 'SendTab', label: 'send', icon: icons.send, when: 'showP2P' },
  { page: 'BillsTab', label: 'Bills', icon: icons.bills, when: 'showBiller' },
  { page: 'WalletHistorySection', label: 'history', icon: icons.history, when: 'showWalletHistory' },
];
/**
 * This and `cash` have no switch in the usual plan; the shop's plan copies them and adds one.
 */
const topUp: Section = { page: 'TopUpTab', label: 'topUp', icon: icons.topUp };
const cash: Section = { page: 'CashWithdrawl', label: 'cash', icon: icons.cash };

/** The wallet's sections from left to right, and the one to start on. */
const plans = {
  usual: { sections: [topUp, cash, ...optional], first: 2 },
  fromShop: {
    sections: [{ ...topUp, when: 'topUpActivate' }, { ...cash, when: 'showCashWithdrawl' }, ...optional],
    first: 0,
  },
} satisfies Record<string, { sections: Section[]; first: number }>;

const points: Section[] = [
  { page: 'PointsTab', label: 'send', icon: icons.send },
  { page: 'PointsHistory', label: 'history', icon: icons.history },
];

/**
 * Calls the hooks once and returns a plain function. Hooks inside the `map` would run a varying
 * number of times as sections are switched on and off, which React forbids.
 */
function useTabs() {
  const t = useText('wallHomeScreen');
  const { dotColor } = useEdition();
  const hasRequests = useAppSelector(state => state.wallet.dot);
  return ({ page, label, icon }: Section): TopTab => ({
    name: page,
    label: t(label),
    component: tabScreen(page),
    hasLabel: true,
    icon: isFocused => (
      <View>
        <Image source={icon} tintColor={isFocused ? color.white : FAINT} style={styles.icon} resizeMode="contain" />
        {page === 'SendTab' && hasRequests && <View style={[styles.dot, { backgroundColor: dotColor }]} />}
      </View>
    ),
  });
}

/** The wallet with its sections, as far as the service has switched them on for the edition. */
export function WalletHome() {
  const isFromShop = useTrait('walletFromShop');
  const { walletSwitches } = useFeatureSwitches();
  const tabOf = useTabs();
  const { sections, first } = isFromShop ? plans.fromShop : plans.usual;
  const shown = sections.filter(({ when }: Section) => !when || walletSwitches[when]);
  // `first` counts among the sections left after filtering. In the usual plan, 2 is "send" with
  // everything on, and "bills" if only "send" is off. With all three optional ones off, only
  // indexes 0 and 1 exist, so it starts on "topUp". In the shop's plan nothing may be left;
  // `start` is then undefined and no tabs are drawn.
  const start = shown[first] ?? shown[0];
  return (
    <WalletFrame
      sections={start && <TopTabs lazy height={HEIGHT} first={start.page} tabs={shown.map(tabOf)} />}
      points={!isFromShop && <TopTabs lazy height={HEIGHT} tabs={points.map(tabOf)} />}
    />
  );
}

/**
 * May stand below its use, since it is read only when the component renders, after the module has
 * loaded.
 */
const HEIGHT = 58;

const styles = StyleSheet.create({
  icon: { width: 20, height: 20 },
  dot: { position: 'absolute', top: -2, right: -4, width: 7, height: 7, borderRadius: 4 },
});
