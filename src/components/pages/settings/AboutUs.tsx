/*
 * Shows who stands behind the app, as one or two cards with a logo, notices and links to legal
 * texts. The first card opens a document in the PDF viewer, while the second, shown only with the
 * makerCard trait, opens web pages.
 */
import type { ReactNode } from 'react';
import { type ImageSourcePropType, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { ListRow } from '@/components/organism/ListRow';
import { Text } from '@/components/organism/Text';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { openPage } from '@/navigation/go';

/**
 * Read once when the module loads, so the links and notices stay the same for as long as the app
 * runs.
 */
const { links, notices } = settings;

/**
 * A link missing from the settings becomes an empty string, so the page still gets a string as its
 * url.
 */
const openDocument = () => openPage('PdfViewerScreen', { url: links.providerPrivacy ?? '' });
const openWeb = (url = '') => openPage('WebViewScreen', { url, title: '' });

export function AboutUs() {
  // The trait decides on the second card alone; the provider's card is there in either case.
  const hasMaker = useTrait('makerCard');
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Pressable role="button" onPress={openDocument}>
        <Card maker="OVRA" logo={require('@/resource/icons/ic_ovra_red2.png')} notices={[notices.provider]}>
          <ListRow title="Privacy Policy" right={<Icon name="chevron-right" size={22} color={color.faint} />} />
        </Card>
      </Pressable>
      {hasMaker && (
        <Card maker="Kavela" logo={require('@/resource/icons/kavela_blue.png')} notices={notices.maker}>
          <ListRow title="Terms of Service" onPress={() => openWeb(links.termsOfService)} />
          <View style={styles.line} />
          <ListRow title="Privacy Policy" onPress={() => openWeb(links.privacyPolicy)} />
        </Card>
      )}
    </ScrollView>
  );
}

type CardProps = { maker: string; logo: ImageSourcePropType; notices: readonly string[]; children: ReactNode };

/**
 * Each notice is its own React key, so the lines within one card must differ. The children follow
 * below the dividing line, and a card with a single notice passes it as a list of one.
 */
const Card = ({ maker, logo, notices: lines, children }: CardProps) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Image source={logo} style={styles.logo} resizeMode="contain" alt={maker} />
      <View style={styles.lines}>
        {lines.map(line => (
          <Text key={line} style={styles.notice}>
            {line}
          </Text>
        ))}
      </View>
    </View>
    <View style={styles.line} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { padding: space.l, gap: space.l },
  card: { borderWidth: 1, borderColor: color.line, borderRadius: radius.m, backgroundColor: color.surface },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.l, padding: space.l },
  logo: { width: 84, height: 40 },
  lines: { flex: 1, gap: space.xs },
  notice: { ...type.label, color: color.muted },
  line: { height: 1, backgroundColor: color.line },
});
