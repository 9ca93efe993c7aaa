/*
 * Chooses what to show for an edition by looking up its `variant` in two tables. A variant in
 * `webPages` gets a full page of its own; the others get their content inside a curved sheet that
 * scrolls, with a notice of construction for variants that neither table knows. The contents
 * themselves are fixed lists and banners, with no request made from here. Presses lead to a page,
 * a message or, for the subsidy, first through the check for an account.
 */
import type { ReactNode } from 'react';
import { type ImageSourcePropType, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { CurvedSheet } from '@/components/Layout/CurvedSheet';
import { UnderConstruction } from '@/components/organism/ComingSoon';
import { Image } from '@/components/organism/Image';
import { inRows } from '@/components/organism/inRows';
import { requireAccount } from '@/components/organism/session/requireAccount';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { WebPage } from '@/platform/webPage';
import { useText } from '@/translations/useText';

/**
 * The name is shown as it stands, without translation, and also serves as React's key, so it must
 * be unique within its list. Pictures may repeat.
 */
type Service = readonly [name: string, picture: ImageSourcePropType];

/**
 * Loaded once and used for two entries below.
 */
const food = require('@/resource/icons/Makanan.png');

const neighbourhood: readonly Service[] = [
  ['Parking Registration', require('@/resource/icons/Kendaraan.png')],
  ['Spa Services', require('@/resource/icons/Kecantikan.png')],
  ['Salons', require('@/resource/icons/Perempuan.png')],
  ['Barbers', require('@/resource/icons/Laki-laki.png')],
  ['Delivery', food],
  ['Favorites', food],
];

/**
 * These three pictures are shared by six of the seven entries in `community`; replacing one
 * changes each entry that uses it.
 */
const mosque = require('@/resource/icons/service/Masjid.png');
const events = require('@/resource/icons/service/Kegiatan.png');
const history = require('@/resource/icons/service/Sirah.png');

/**
 * Seven entries at four to a row make a row of four and a row of three. All of them answer a press
 * with the same message.
 */
const community: readonly Service[] = [
  ['Jasa', mosque],
  ['Haji & Umroh', events],
  ['Wisata Halal', history],
  ['Klinik', require('@/resource/icons/service/TentangKami.png')],
  ['Pelatihan & Sertifikasi', mosque],
  ['Keuangan Syariah', events],
  ['Bank Sampah Novaren', history],
];

/** A data plan that the university pays for. */
const Subsidy = () => (
  <Pressable
    role="button"
    aria-label="Subsidy"
    onPress={() => requireAccount(() => openPage('SubsudyKelmar'))}
    style={({ pressed }) => pressed && styles.pressed}
  >
    <Image source={require('@/resource/banner/subsidy_service.webp')} style={styles.banner} resizeMode="cover" alt="" />
  </Pressable>
);

/**
 * Returns an array without a wrapper, so the lines become direct children of the scroll view's
 * content and get their spacing from its `gap`.
 */
function Neighbourhood() {
  const { themeColor } = useEdition();
  return neighbourhood.map(([name, picture]) => (
    <View key={name} style={styles.line}>
      <View style={styles.frame}>
        <Image source={picture} style={styles.picture} resizeMode="contain" alt="" />
      </View>
      <Text style={[styles.lineName, { color: themeColor }]}>{name}</Text>
    </View>
  ));
}

/**
 * The link is read from the settings at the press, not when the module loads. If the edition has
 * none, the page receives an empty `url`.
 */
const openWasteBank = () => openPage('WebViewScreen', { title: 'VividIviza', url: settings.links.wasteBank ?? '' });

/**
 * A row is keyed by the name of its first entry, which is unique because the names are. Both the
 * rows and the button below them sit in a fragment, so the `gap` of the surrounding content
 * separates them.
 */
function Community() {
  const { themeColor } = useEdition();
  return (
    <>
      {inRows(community, 4).map(row => (
        <View key={row[0]?.[0]} style={styles.row}>
          {row.map(([name, picture]) => (
            <Pressable key={name} role="button" onPress={() => alert('Coming Soon')} style={styles.cell}>
              <Image source={picture} style={styles.picture} resizeMode="contain" alt="" />
              <Text style={styles.name}>{name}</Text>
            </Pressable>
          ))}
        </View>
      ))}
      <Pressable
        role="button"
        onPress={openWasteBank}
        style={({ pressed }) => [styles.wasteBank, { backgroundColor: themeColor }, pressed && styles.pressed]}
      >
        <Image source={require('@/resource/icons/vividIviza.png')} style={styles.logo} resizeMode="contain" alt="" />
        <Text style={styles.wasteBankName}>VividIviza</Text>
      </Pressable>
    </>
  );
}

/**
 * The fallback for any variant without contents, so a new edition works before it has an entry in
 * the tables.
 */
function Later() {
  const t = useText('MarketPlaceHome');
  return <UnderConstruction title={t('comingSoon')} text={t('underConstructonMsg')} />;
}

/** The labour association's page about education. */
const Education = () => <WebPage url={settings.links.education ?? ''} />;

/** The contents for each edition, by its `variant`. */
const contents: Record<string, () => ReactNode> = { kelmar: Subsidy, rasmol: Neighbourhood, novaren: Community };
/**
 * Kept apart from `contents` because these pages must not be put inside the `ScrollView`: two
 * vertical scrollers within each other would compete for the same gesture.
 */
const webPages: Record<string, () => ReactNode> = { morv: Education };

/** The services that an edition offers besides goods. */
export function Services() {
  const { variant } = useEdition();
  // For example, "rasmol" gives `Neighbourhood` in the sheet. "morv" isn't in `contents` and gives
  // `Later` here, but that is never drawn, since its web page returns first.
  const Content = contents[variant] ?? Later;
  // A web page scrolls by itself.
  const Page = webPages[variant];
  if (Page) return <Page />;
  return (
    <CurvedSheet>
      <ScrollView contentContainerStyle={styles.content}>
        <Content />
      </ScrollView>
    </CurvedSheet>
  );
}

/**
 * A cell is a quarter of the row wide, matching the 4 given to `inRows`; change both together. The
 * fixed share also keeps the three cells of the last row under the columns above. `picture` is
 * used by both lists, and `content` stops widening at 560 and is then centred.
 */
const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: space.m, gap: space.m },
  pressed: { opacity: 0.8 },
  banner: { width: '100%', height: 200, borderRadius: radius.m },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    padding: space.m,
    borderRadius: radius.m,
    backgroundColor: color.ground,
  },
  frame: { padding: space.xs, borderWidth: 1, borderColor: color.line, borderRadius: radius.s },
  picture: { width: 60, height: 60 },
  lineName: { ...type.body, flex: 1, fontWeight: '700' },
  row: { flexDirection: 'row' },
  cell: { width: '25%', alignItems: 'center', gap: space.xs },
  name: { ...type.label, lineHeight: 16, maxWidth: 80, textAlign: 'center', color: color.text },
  wasteBank: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.m,
    minHeight: 56,
    marginTop: space.s,
    borderRadius: radius.m,
  },
  logo: { width: 32, height: 32 },
  wasteBankName: { ...type.heading, fontWeight: 'bold', color: color.white },
});
