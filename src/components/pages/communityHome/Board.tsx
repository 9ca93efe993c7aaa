/*
 * Draws the body of the community home as one column of sections and posts. The news cards come in
 * as a prop, already loaded by the page, while the neighbours, services and goods come from fixed
 * lists and the remaining wording stands in the markup. Section and Post give most blocks their
 * padding and bottom line; the two card strips use a plain View with a style of its own, which
 * leaves out the padding at the sides. The theme colour is read once here and passed on to
 * headings, icons and strips. The board keeps no state, and its links lead away through the
 * navigation helpers.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { type Card, CardStrip } from '@/components/organism/CardStrip';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { openNews } from '@/components/organism/news';
import { Text } from '@/components/organism/Text';
import { OffersOfTheWeek } from '@/components/organism/wallet/OffersOfTheWeek';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, pressedLine, radius, space, type } from '@/config/theme';
import { navigate, openTab } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { authors, classified, group, newMembers, services } from './neighbours';
import { Post, Section } from './posts';

/** The neighbours' board. Only the news and the links to other pages are real; the rest are examples. */
export function Board({ news }: { news: readonly Card[] }) {
  // Supplies the title of the news strip. The other headings and texts written out below don't
  // pass through it, so they stay as they are when the language changes.
  const t = useText('novaren');
  const { themeColor } = useEdition();
  // The colour depends on the edition and is known only while rendering, so it can't be part of
  // the style sheet, which is built once when the module loads. It comes second because later
  // entries in a style array override earlier ones.
  const heading = [styles.heading, { color: themeColor }];

  // Services are keyed by label and new members by name, so both must be unique within their
  // lists. The goods repeat their names and are therefore keyed by position, which works because
  // that list is fixed and is never reordered. The row of goods scrolls sideways inside a page
  // that scrolls down; its `tabIndex` lets a keyboard reach it on the web, and the role and label
  // tell a screen reader what the group contains.
  return (
    <View style={styles.board}>
      <Section>
        <View style={styles.services}>
          {services.map(({ label, icon }) => (
            <View key={label} style={styles.service}>
              <View style={[styles.square, { backgroundColor: themeColor }]}>
                <Icon name={icon} size={28} color={color.white} />
              </View>
              <Text style={[styles.label, { color: themeColor }]}>{label}</Text>
            </View>
          ))}
        </View>
      </Section>

      <Section>
        <View style={styles.between}>
          <Image
            source={require('@/resource/images/sentrovaLogo.png')}
            style={styles.tracing}
            resizeMode="contain"
            alt="Sentrova"
          />
          <Text role="link" style={heading} onPress={() => openTab('SentrovaMain', 'SentrovaDashboard')}>
            Start using Sentrova™ {'>'}
          </Text>
        </View>
        <View style={styles.between}>
          <Text style={styles.text}>
            The Sentrova™ feature helps you stay healthy with social distancing reminders, finding PPE and Contact
            Tracing.{'\n'}Blockchain protects your privacy and anonymity. Your SIM or mobile number is never used for
            tracking
          </Text>
          <Image source={require('@/resource/images/doctor.png')} style={styles.doctor} alt="" />
        </View>
      </Section>

      <Post author={authors.lestari} place="Tower 1">
        <Text style={styles.text}>Free coffee samples will be handed out at our social-distanced hour on Friday.</Text>
      </Post>

      <Section>
        <View style={styles.between}>
          <Image source={group.picture} style={styles.group} alt="" />
          <Text style={[styles.text, styles.bold]}>Four new members joined {group.name}</Text>
          <Text style={[styles.greeting, { backgroundColor: themeColor }]}>Say Hi</Text>
        </View>
        <View style={styles.members}>
          {newMembers.map(({ name, picture }) => (
            <View key={name} style={styles.member}>
              <Image source={picture} style={styles.face} alt="" />
              <Text style={styles.label}>{name}</Text>
            </View>
          ))}
        </View>
      </Section>

      <View style={styles.strip}>
        <CardStrip title={t('latestNews')} cards={news} onPress={openNews} ink={themeColor} pictureFirst />
      </View>

      <Section>
        <View style={styles.between}>
          <Text role="heading" style={heading}>
            New Items in Classified
          </Text>
          <Text role="link" style={heading} onPress={() => navigate('MarketPlace')}>
            Go to Classified
          </Text>
        </View>
        <ScrollView
          horizontal
          tabIndex={0}
          role="group"
          aria-label="New Items in Classified"
          showsHorizontalScrollIndicator={false}
          style={styles.toTheEdges}
          contentContainerStyle={styles.goods}
        >
          {classified.map(({ name, picture }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: each picture comes twice
            <Image key={index} source={picture} style={styles.good} alt={name} />
          ))}
        </ScrollView>
      </Section>

      <Section>
        <Image
          source={require('@/resource/banner/rasmolPromo.webp')}
          style={styles.promotion}
          resizeMode="cover"
          alt="Pasar warga tiap Sabtu, di lapangan utama, 07.00"
        />
      </Section>

      <Post author={authors.hasan} place="Tower 1">
        <Text style={styles.text}>
          Is anyone missing a white cat? <Text style={styles.blue}>3 responses</Text>
        </Text>
        <Image source={require('@/resource/rasmol/cat.webp')} style={styles.photo} resizeMode="cover" alt="White cat" />
      </Post>

      <Post author={group}>
        <View style={styles.between}>
          <Text style={styles.alert}>SECURITY ALERT</Text>
          <Text style={heading}>Go to SOS {'>'}</Text>
        </View>
        <Text style={styles.text}>
          Suspicious activity near the entrance to the parking garage has been reported by several members. Please
          report any suspicious activities using the SOS section of this app.
        </Text>
        <HealthButton />
      </Post>

      <Post author={authors.rina} place="Tower 1">
        <Text style={styles.text}>
          Brought this for my mom in the MarketPlace. Check out my review <Text style={styles.blue}>Read review</Text>
        </Text>
        <View style={styles.pair}>
          <Image source={require('@/resource/rasmol/plant.webp')} style={styles.half} alt="Plant" />
          <Image source={require('@/resource/rasmol/coffee.webp')} style={styles.half} alt="Coffee" />
        </View>
      </Post>

      <View style={styles.strip}>
        <OffersOfTheWeek ink={themeColor} />
      </View>
    </View>
  );
}

/**
 * A coloured strip that fills the foot of the group's post and opens the ministry's page in the
 * app's own web view. One value serves both the link and the address that is printed, so the two
 * can't drift apart.
 */
function HealthButton() {
  // The setting is optional. Without the fallback, `url.replace` below would throw on undefined
  // while rendering, and the whole board would fail with it.
  const url = settings.links.healthMinistry ?? '';
  // The pattern is anchored at the start and removes just the http or https scheme, so the host
  // and path stay readable; a long address is cut to one line. The middle column grows to take the
  // free width, which keeps the chevron at the right edge. While the strip isn't pressed, the
  // style array contains `false`, which React Native ignores.
  return (
    <Pressable
      role="link"
      onPress={() => navigate('WebViewScreen', { url, title: '' })}
      style={({ pressed }) => [styles.health, pressed && styles.pressed]}
    >
      <Icon name="briefcase-plus-outline" size={30} color={color.white} />
      <View style={styles.grow}>
        <Text style={styles.healthText}>
          Get the letest COVID-19 information from the Ministry of Health, Republic of Indonesia
        </Text>
        <Text style={styles.address} numberOfLines={1}>
          {url.replace(/^https?:\/\//, '')}
        </Text>
      </View>
      <Icon name="chevron-right" size={26} color={color.white} />
    </Pressable>
  );
}

/**
 * `toTheEdges` and `health` have negative margins of `space.m` to cancel the padding of Section,
 * so the goods and the health strip reach the edges of the screen; `goods` puts the same padding
 * back inside the scrolling content. If Section's padding changes, these must change too. A
 * service takes 25% of the width, so the eight of them stand in two rows of four. The promotion
 * gets its height from its ratio: at a width of 343 it is 343 × 286 / 1110, about 88. `text` may
 * shrink so that it wraps beside a picture instead of pushing it out.
 */
const styles = StyleSheet.create({
  board: { backgroundColor: color.surface },
  heading: { ...type.body, fontWeight: 'bold', ...pressedLine },
  text: { ...type.body, color: color.text, flexShrink: 1 },
  bold: { fontWeight: 'bold', flex: 1 },
  blue: { color: '#1a6fd4' },
  between: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.m },
  services: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.l },
  service: { width: '25%', alignItems: 'center', gap: space.xs },
  square: { width: 55, height: 55, borderRadius: radius.m, alignItems: 'center', justifyContent: 'center' },
  label: { ...type.label, textAlign: 'center' },
  tracing: { width: 120, height: 27 },
  doctor: { width: 96, height: 96 },
  group: { width: 44, height: 44, borderRadius: radius.m },
  greeting: {
    ...type.label,
    color: color.white,
    fontWeight: '600',
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: radius.round,
    overflow: 'hidden',
  },
  members: { flexDirection: 'row', justifyContent: 'space-around' },
  member: { alignItems: 'center', gap: space.xs },
  face: { width: 52, height: 52, borderRadius: 26 },
  strip: { paddingVertical: space.m, borderBottomWidth: 1, borderBottomColor: color.line },
  toTheEdges: { marginHorizontal: -space.m },
  goods: { gap: 10, paddingHorizontal: space.m },
  good: { width: 120, height: 120, borderRadius: radius.m },
  promotion: { width: '100%', height: 'auto', aspectRatio: 1110 / 286, borderRadius: radius.m },
  photo: { width: '100%', height: 220, borderRadius: radius.m },
  alert: { ...type.body, fontWeight: 'bold', color: color.danger },
  health: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    marginHorizontal: -space.m,
    marginBottom: -space.m,
    padding: space.m,
    backgroundColor: '#1a6fd4',
  },
  pressed: { opacity: 0.85 },
  grow: { flex: 1 },
  healthText: { ...type.label, fontWeight: 'bold', color: color.white },
  address: { ...type.small, color: color.white },
  pair: { flexDirection: 'row', gap: 10 },
  half: { flex: 1, height: 160, borderRadius: radius.m },
});
