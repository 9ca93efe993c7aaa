/*
 * Draws a web page under a bar and leads the user on when the page has ended. Messages from a page
 * that the app listens to go to `listen`, which turns them into an outcome, gives notice and hands
 * the way home to `take`. `ended` is the shared state: once it is set, later messages are dropped,
 * a return to this screen leads on, and removing the screen no longer counts as leaving early. It
 * must therefore be set before `take` runs.
 */
import { CommonActions } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HeaderButton } from '@/components/Layout/ScreenHeader';
import { BackPressHandler } from '@/components/organism/BackPressHandler';
import { CameraGate } from '@/components/organism/CameraGate';
import { EditionLogo } from '@/components/organism/EditionLogo';
import { Image } from '@/components/organism/Image';
import { marketTab } from '@/components/organism/market/openMarket';
import { Text } from '@/components/organism/Text';
import { askCustomer } from '@/components/organism/wallet/customer';
import { endPage, leavePage, lookAtPage } from '@/components/organism/wallet/payments/payOnPage';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { replaceRoot, type ScreenProps, usePage } from '@/navigation/go';
import { alert, toast } from '@/platform/notices';
import { ServicePage, WebPage } from '@/platform/webPage';
import { useAppDispatch } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { useText } from '@/translations/useText';
import { devicesOf, isHeard, isNamed } from './kindOfPage';
import { goHome, pageOutcome, type WayHome } from './pageOutcome';

/**
 * 'back' and 'policyPaid' have no entry because `take` handles them before it comes to `showTab`.
 * The values are functions, so the tab is looked up when it is needed and not when the module
 * loads.
 */
const homeTabs: Partial<Record<WayHome, () => string>> = {
  marketTab,
  insuranceTab: () => 'FenvikHome',
  walletTab: () => 'Wallet',
};

/** A web page inside the app. Payment pages report here how the payment ended. */
export function WebViewScreen({ navigation, route }: ScreenProps<'WebViewScreen'>) {
  const page = usePage();
  const { params } = route;
  const { url, title, skip } = params;
  const t = useText('app');
  const dispatch = useAppDispatch();
  const { themeColor } = useEdition();
  const insets = useSafeAreaInsets();
  /** The page to show next, once the web page has reported its result. */
  const ended = useRef<WayHome>(undefined);
  const isPayment = title === 'Payment';

  // Resets the navigation to a single route, so no finished web page remains behind the tab.
  const showTab = (way: WayHome) =>
    navigation.dispatch(
      CommonActions.reset({ routes: [{ name: 'BottomStack', params: { screen: homeTabs[way]?.() } }] }),
    );
  // A paid policy first shows its success page, and only while this screen is in front; otherwise
  // `ended` stays 'policyPaid' and the next focus tries again. Once the success page opens,
  // `ended` becomes the way home, for a policy 'insuranceTab', so coming back leads there and
  // doesn't open it a second time.
  const take = (way: WayHome) => {
    if (way === 'back') page.close();
    else if (way !== 'policyPaid') page.finish(() => showTab(way), true);
    else if (page.isInFront()) {
      ended.current = goHome(params);
      page.open('EClaimSuccessPage', { isClaimInsurance: false, noBackIcon: true });
    }
  };
  const leadOn = () => {
    if (ended.current) take(ended.current);
  };
  // A user who comes back to a finished page is led on, since there is nothing left to do here.
  const comeBack = useEffectEvent(leadOn);
  useEffect(() => navigation.addListener('focus', () => comeBack()), [navigation]);

  // Takes a page's message and its sender's address. The order matters: the sender is checked
  // first, then the meaning, then whether a result is already known.
  const listen = (posted: string, from: string) => {
    // The page may have led to another site, whose messages don't count.
    if (!isNamed(from)) return;
    const outcome = pageOutcome(posted, params, settings.customerCare.phone);
    // A page has only one result. Later messages would undo it.
    if (!outcome || ended.current) return;
    const { notice, paid, way } = outcome;
    // Set before anything else happens, because closing the screen fires `beforeRemove`, which
    // would otherwise call `leavePage`.
    ended.current = way;
    // `paid` is set for a cart only, so a paid policy has to be recognised by its way.
    void endPage(paid || way === 'policyPaid' ? 'paid' : 'refused');
    if (notice.kind === 'alert') alert(notice.title, notice.message);
    else toast(notice.message, 'short');
    if (paid) dispatch(refreshBalance(true));
    // Other pages depend on the type of the account, which may have changed.
    if (!isPayment) void askCustomer().catch(() => undefined);
    take(way);
  };

  // Gives true only if the payment is found to be 'absent'. If it is found 'paid', the way home is
  // recorded first, since `leadOn` does nothing without it.
  const mayLoadAgain = async () => {
    const found = await lookAtPage();
    if (found === 'paid') {
      ended.current = goHome(params);
      // A receipt may be open over the page by now.
      page.move(leadOn);
    }
    return found === 'absent';
  };

  // The ref is read when the screen is removed, not when the listener is added, so `leavePage`
  // runs just for pages without a result.
  useEffect(() => navigation.addListener('beforeRemove', () => void (ended.current || leavePage())), [navigation]);

  // Leaves `ended` unset, so the screen's removal still counts as leaving without a result.
  const cancel = async () => {
    const question = { title: 'Are you sure?', text: 'Do you want to cancel the transaction?', yes: 'Yes', no: 'No' };
    if (await page.ask(question)) take(goHome(params));
  };
  // Returns before the user has answered: true for a payment, where `cancel` leaves later if the
  // answer is yes, and false for other pages, where nothing is asked.
  const askToCancel = () => {
    if (isPayment) void cancel();
    return isPayment;
  };

  // Only a page with a known title on a named host gets `onMessage`; other pages have no way to
  // report a result. For payments `mayLoadAgain` is passed too, and KYC pages do without the
  // cache.
  const content = isHeard(params) ? (
    <ServicePage
      url={url}
      uses={devicesOf(params)}
      cache={title !== 'KYC'}
      onMessage={listen}
      mayLoadAgain={isPayment ? mayLoadAgain : undefined}
    />
  ) : (
    <WebPage url={url} uses={devicesOf(params)} />
  );
  return (
    <BackPressHandler onBack={askToCancel}>
      <View style={[styles.screen, { backgroundColor: themeColor, paddingTop: insets.top }]}>
        <View style={styles.bar}>
          <View style={styles.column}>
            <HeaderButton label={t('back')} onPress={() => (isPayment ? take(goHome(params)) : page.close())} />
          </View>
          <View style={[styles.column, styles.middle]}>
            <BarTitle title={title} url={url} />
          </View>
          <View style={[styles.column, styles.end]}>
            {skip && (
              <Pressable role="button" onPress={() => replaceRoot('Main')} style={styles.skip}>
                <Text style={styles.text}>SKIP</Text>
              </Pressable>
            )}
          </View>
        </View>
        <View style={styles.page}>{title === 'VividIviza' ? <CameraGate>{content}</CameraGate> : content}</View>
      </View>
    </BackPressHandler>
  );
}

/**
 * Chooses what stands in the middle of the bar: the mosque's picture, then the word for donations,
 * and the logo if neither fits. Both traits are read before the first return, since hooks must run
 * in the same order at each drawing.
 */
function BarTitle({ title, url }: { title?: string; url: string }) {
  const hasMosque = useTrait('mosqueTitle');
  const hasDonation = useTrait('donationTitle');
  if (hasMosque && title === 'QELT_Prayer_Page_Icons') {
    return (
      <Image
        source={require('@/resource/icons/masjid_qelt.png')}
        style={styles.mosque}
        resizeMode="contain"
        alt="Masjid"
      />
    );
  }
  // Without the check for an empty address, a page without one would match a link that is empty
  // too.
  if (hasDonation && url !== '' && url === settings.links.labourDonation) {
    return <Text style={styles.text}>Donasi</Text>;
  }
  return <EditionLogo place="web" />;
}

/**
 * The three columns share the bar equally, so the title stays in the middle even when there is no
 * SKIP button.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  column: { flex: 1 },
  middle: { alignItems: 'center' },
  end: { alignItems: 'flex-end' },
  skip: { minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
  text: { ...type.body, fontWeight: '600', color: color.white },
  mosque: { width: 200, height: 56 },
  page: { flex: 9, backgroundColor: color.surface },
});
