/*
 * Draws the top of the home in layers: a background picture chosen by the coming prayer's name, a
 * gradient over it, a card with the countdown, and the toolbar. Later layers lie above earlier
 * ones, so the order of the children matters. The height is worked out first, because the toolbar
 * is placed from the top and the card from the bottom, and they mustn't meet. The card takes the
 * prayer preferences from the store to choose its sound button, and hands a tap for muting up to
 * the parent.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useState } from 'react';
import { type ImageSourcePropType, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { ListPicture } from '@/components/organism/ListPicture';
import { willSound } from '@/components/organism/prayer/prayerClock';
import { azanFails } from '@/components/organism/prayer/scheduleNotification';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { inkOn } from '@/config/ink';
import { settings } from '@/config/settings';
import { color, reach, type } from '@/config/theme';
import { navigate } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { Countdown } from './Countdown';
import { HomeToolbar, TOOLBAR } from './HomeToolbar';
import type { PrayerDay } from './homeContent';
import type { HomeEngine, HomeState } from './homeEngine';
import type { HomeSpec } from './homeSpec';

/** How far the white panel below covers the picture. */
export const PANEL_OVERLAP = 20;
/**
 * The card is tall when the plate's address contains "f=auto", and short otherwise. The least
 * height of the header reserves room for the short card.
 */
const cardHeights = { short: 120, tall: 220 };
/** The darkest ground that a plate can have: it lets a little of the picture through. */
const PLATE = '#e6e6e6';
/**
 * The shade over the top of a picture, so that the icons stand out on every one: dark behind white icons, light behind
 * dark ones.
 */
const shades = {
  white: ['rgba(8, 24, 52, 0.5)', 'rgba(8, 24, 52, 0.5)', 'rgba(8, 24, 52, 0)'],
  dark: ['rgba(255, 255, 255, 0.5)', 'rgba(255, 255, 255, 0.5)', 'rgba(255, 255, 255, 0)'],
} as const;
/** The shade is full behind the icons, and fades out below them. */
const FADE = 0.75 * TOOLBAR;

type Props = {
  home: HomeSpec;
  engine: HomeEngine;
  coming: NonNullable<HomeState['coming']>;
  backgrounds: PrayerDay['backgrounds'];
  onMute: () => void;
};

/** The picture of the coming prayer, with the menu, the logo and the countdown on it. */
export function PrayerHeader({ home, engine, coming, backgrounds, onMute }: Props) {
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const { head } = home;
  // The toolbar starts at the safe area's inset or at the spec's own offset, whichever is larger.
  // With an inset of 47 and a toolbarTop of 30 it ends at 47 + TOOLBAR.
  const toolbarEnd = Math.max(top, head.toolbarTop) + TOOLBAR;
  // Undefined for a prayer whose header or plate was absent from the server's answer. The bundled
  // picture and plate are drawn then.
  const background = backgrounds[coming.name];
  // On narrow phones the picture grows until the toolbar and the card have room above each other.
  const needed = head.card ? toolbarEnd + cardHeights.short + PANEL_OVERLAP + 6 : 0;
  // The width counts up to 560, which keeps the picture from growing without end on wide screens.
  // At a ratio of 1.6 a width of 400 gives 250, and a width of 800 gives 350. A home without a
  // card needs no extra room, so its ratio decides alone.
  const height = Math.max(Math.min(width, 560) / head.ratio, needed);

  // The middle stop of the gradient is the toolbar's end as a share of the whole shade. With a
  // toolbarEnd of 90 and a FADE of 30 it lies at 90 / 120 = 0.75: the two equal colours hold down
  // to there, and the last 30 fade out.
  return (
    <View style={{ height }}>
      {background ? (
        <ListPicture uri={background.header} />
      ) : (
        <Own source={require('@/resource/banner/subuh.webp')} resizeMode="cover" />
      )}
      <LinearGradient
        colors={shades[head.dark ? 'dark' : 'white']}
        locations={[0, toolbarEnd / (toolbarEnd + FADE), 1]}
        style={[styles.shade, { height: toolbarEnd + FADE }]}
      />
      {head.card && (
        <PrayerCard home={home} engine={engine} coming={coming} plate={background?.plate} onMute={onMute} />
      )}
      <HomeToolbar head={head} />
    </View>
  );
}

const Own = (props: { source: ImageSourcePropType; resizeMode: 'cover' | 'contain' }) => (
  <Image {...props} style={[StyleSheet.absoluteFill, styles.own]} alt="" />
);

/** The service's plate, or our own until it has loaded: without a plate the countdown couldn't be read. */
function Plate({ uri }: { uri?: string }) {
  // Keeps the address that has loaded, not a mere yes or no. When the coming prayer brings another
  // plate, the two addresses differ at once, and the bundled plate is back until the new one has
  // loaded.
  const [there, setThere] = useState<string>();
  return (
    <>
      {(!uri || there !== uri) && (
        <Own source={require('@/resource/banner/subuh_prayer_time.png')} resizeMode="contain" />
      )}
      {uri && <ListPicture uri={uri} fit="contain" onLoad={() => setThere(uri)} />}
    </>
  );
}

type CardProps = Pick<Props, 'home' | 'engine' | 'coming' | 'onMute'> & { plate?: string };

function PrayerCard({ home, engine, coming, plate, onMute }: CardProps) {
  const t = useText('novaren');
  const app = useText('app');
  const edition = useEdition();
  const { prayers, mutePrayer } = useAppSelector(state => state.prefrences);
  const { card } = home.head;
  // The ink is worked out against the darkest ground of a plate, the hardest case for dark ink. A
  // card without an ink of its own takes the edition's themeColor.
  const ink = inkOn(PLATE, edition[card?.ink ?? 'themeColor']);
  // Without a plate address the card is short, which is also the size for the bundled plate.
  const isTall = plate?.includes('f=auto') ?? false;
  // The centred card leaves 40 free on either side for the round buttons that stick out of it.
  // From a window width of 440 on it stays at 360.
  const width = Math.min(useWindowDimensions().width - 80, 360);
  const fails = azanFails.useIsOn();
  // A failing azan outweighs the preferences: the button then shows the muted icon, gets the label
  // for a switched-off alarm, and opens the prayer settings instead of calling onMute.
  const sounds = !fails && willSound(coming, prayers, mutePrayer);
  // Negative offsets place the buttons beyond the card's edges. With the compass on the left, both
  // sit 20 higher and 2 further out than the sound button does alone.
  const beside = card?.qibla ? { out: -32, bottom: 40 } : { out: -30, bottom: 20 };

  // With "box-none" the card's own area takes no touches, while the buttons in it still do.
  return (
    <View style={[styles.card, { width, height: cardHeights[isTall ? 'tall' : 'short'] }]} pointerEvents="box-none">
      <Plate uri={plate} />
      <Pressable
        role="button"
        onPress={openPrayerSetting}
        style={({ pressed }) => [isTall ? styles.low : styles.centred, pressed && styles.pressed]}
      >
        <Text style={[styles.prayer, { color: ink }]}>{coming.name}</Text>
        <Text style={styles.remaining}>{t('remainingTime')}</Text>
        <Countdown engine={engine} ink={ink} smallWords={card?.smallWords} />
      </Pressable>
      {card?.qibla && (
        <Side label={app('qibla')} onPress={openQibla} style={{ left: beside.out, bottom: beside.bottom }}>
          <View style={styles.disc}>
            <Icon name="compass-outline" size={21} color={ink} />
          </View>
        </Side>
      )}
      <Side
        label={fails ? app('alarmOff') : t(sounds ? 'mutePrayer' : 'turnOff')}
        onPress={fails ? openPrayerSetting : onMute}
        style={{ right: beside.out, bottom: beside.bottom }}
      >
        <Image
          source={sounds ? require('@/resource/icons/unmutePrayer.png') : require('@/resource/icons/mutePrayer.png')}
          style={styles.side}
        />
      </Side>
    </View>
  );
}

const openPrayerSetting = () => navigate('PrayerSetting');
const openQibla = () => navigate('WebViewScreen', { url: settings.links.qibla ?? '', title: '' });

type SideProps = { label: string; onPress: () => void; style: object; children: ReactNode };

/** A small round button beside the card. */
const Side = ({ label, onPress, style, children }: SideProps) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={[styles.beside, style]}>
    <View style={styles.round}>{children}</View>
  </Pressable>
);

const shadow = { boxShadow: '0 1px 4px rgba(0, 0, 0, 0.35)' };

/**
 * The card ends 4 above the panel that covers the picture's foot. At the least height, a short
 * card therefore starts 2 below the toolbar: of the 6 spare points, 4 are under the card.
 */
const styles = StyleSheet.create({
  own: { width: '100%', height: '100%' },
  shade: { position: 'absolute', top: 0, left: 0, right: 0 },
  card: { position: 'absolute', alignSelf: 'center', bottom: PANEL_OVERLAP + 4 },
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  low: { position: 'absolute', left: 0, right: 0, bottom: 28, alignItems: 'center' },
  pressed: { opacity: 0.7 },
  prayer: { ...type.title, fontSize: 24 },
  remaining: { ...type.label, color: inkOn(PLATE, color.muted), marginBottom: 2 },
  beside: { position: 'absolute', ...reach(10) },
  round: { borderRadius: 13, ...shadow },
  side: { width: 25, height: 25 },
  disc: {
    width: 25,
    height: 25,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.white,
  },
});
