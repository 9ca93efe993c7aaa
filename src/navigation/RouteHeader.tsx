/*
 * Turns the header part of a page's row into the bar above that page. The title comes from a fixed
 * string, a page parameter or a translation key, and the arrow goes back or takes a way that the
 * row names. Parameters are read at each drawing, so a page can change its title, hide its arrow
 * or supply the share action through them. A row that turns gets a floating arrow instead of the
 * bar while the screen is turned, with the same way back.
 */
import type { ParamListBase } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { Pressable, StyleSheet } from 'react-native';
import { record, text } from '@/api/read';
import { HeaderButton, ScreenHeader } from '@/components/Layout/ScreenHeader';
import { IconButton } from '@/components/organism/IconButton';
import { Image } from '@/components/organism/Image';
import { edition } from '@/config/edition';
import { color } from '@/config/theme';
import { useIsTurned } from '@/platform/isTurned';
import { useText } from '@/translations/useText';
import { openTab } from './go';
import type { Header, PageRow } from './page.ts';
import { tabAfterSettings } from './tabs/editionTabs';

type Navigation = Pick<NativeStackNavigationProp<ParamListBase>, 'goBack' | 'replace'>;

/** The ways of arrows that lead elsewhere than to the page before. */
const backWays: Record<
  NonNullable<Header['back']>,
  (navigation: Navigation, params: Record<string, unknown>) => void
> = {
  // The edition is asked at the press, not when this table is built, so a later change of edition
  // is followed.
  homeTab: () => openTab(tabAfterSettings(edition())),
  // The function comes as a page parameter and must run before the page is left; without one the
  // arrow just goes back.
  reload: (navigation, { reload }) => {
    if (typeof reload === 'function') reload();
    navigation.goBack();
  },
  wallet: () => openTab('Wallet'),
  // From any other origin this page is replaced, so it doesn't remain on the stack below the new
  // one.
  startSentro: (navigation, { from }) =>
    from === 'mainScreen' || from === 'TestKit'
      ? navigation.goBack()
      : navigation.replace('StartSentroService', undefined),
};

/**
 * Both translations are fetched before the first return, because hooks have to run in the same
 * order at every drawing.
 */
function useTitle({ title }: Header, params: Record<string, unknown>): string | undefined {
  const common = useText('common');
  const sideBar = useText('sideBar');
  if (title === undefined || typeof title === 'string') return title;
  // With { param: 'header', without: 'Details' }, a header of 'Shops' gives 'Shops' and an empty
  // one gives 'Details'. The text in before precedes either.
  if ('param' in title) return `${title.before ?? ''}${text(params[title.param]) || (title.without ?? '')}`;
  if ('of' in title) return sideBar(title.key);
  // The comparison is strict: a parameter '1' doesn't match a condition of 1, and the ordinary key
  // is used.
  return common(title.when && params[title.when.param] === title.when.is ? title.when.key : title.key);
}

type Props = { header: Header & Pick<PageRow, 'turns'>; navigation: Navigation; route: { params?: object } };

/** The header that the page's row describes. It follows the page's parameters and the language. */
export function RouteHeader({ header, navigation, route }: Props) {
  const t = useText('app');
  const params = record(route.params);
  const title = useTitle(header, params);
  const { left, right } = header;

  const leave = () => (header.back ? backWays[header.back](navigation, params) : navigation.goBack());
  // The parameter must be exactly true; a missing value or the string 'true' keeps the arrow.
  const hidden = left === 'none' || (left === 'unlessNoBackIcon' && params.noBackIcon === true);
  const look = typeof left === 'object' ? left : undefined;
  const isTurned = useIsTurned();
  // All hooks have run by here, so returning early doesn't change their order when the screen
  // turns.
  if (header.turns && isTurned) {
    return <IconButton icon="arrow-left" label={t('back')} color="white" onPress={leave} style={styles.floating} />;
  }

  return (
    <ScreenHeader
      title={title}
      titleStyle={header.titleStyle}
      logo={header.logo}
      background={header.background}
      isLeftWide={look?.label !== undefined}
      left={
        hidden ? undefined : (
          <HeaderButton
            icon={look?.icon}
            label={look?.icon === 'close' ? t('close') : t('back')}
            color={look?.color}
            text={look?.label}
            textColor={look?.labelColor}
            onPress={leave}
          />
        )
      }
      right={
        right === 'market' ? (
          <Pressable role="button" aria-label={t('back')} onPress={leave} style={{ padding: 10 }}>
            <Image
              source={require('@/resource/icons/marketplace.png')}
              tintColor="white"
              style={{ width: 24, height: 24 }}
            />
          </Pressable>
        ) : right === 'share' && typeof params.handleThis === 'function' ? (
          <HeaderButton
            icon="share-variant"
            label={t('share')}
            onPress={() => typeof params.handleThis === 'function' && params.handleThis()}
          />
        ) : undefined
      }
    />
  );
}

/** For headers over a page that fills the whole screen. */
const styles = StyleSheet.create({ floating: { margin: 8, borderRadius: 22, backgroundColor: color.shade } });
