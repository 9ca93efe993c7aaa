import { type ImageSourcePropType, Pressable, ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { call } from '@/api/call';
import { at, list, record, text } from '@/api/read';
import { type Card, CardStrip } from '@/components/organism/CardStrip';
import { Image } from '@/components/organism/Image';
import { useReply } from '@/components/organism/loading/useReply';
import { playVideo } from '@/components/organism/news';
import { Text } from '@/components/organism/Text';
import { edition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { FormTabs } from '../FormTabs';
import { SectionPage } from '../SectionPage';
import { RequestMoney } from '../send/RequestMoney';
import { SendMoney } from '../send/SendMoney';

const promotions = [
  { path: '/ceban', picture: require('@/resource/banner/promoSend.webp'), says: 'Kirim uang, dapat ceban' },
  { path: '/donasi', picture: require('@/resource/banner/promoDonation.webp'), says: 'Berbagi tanpa biaya' },
  {
    path: '/top-up-games-di-upoint',
    picture: require('@/resource/banner/promoGames.webp'),
    says: 'Isi ulang game, langsung main',
  },
] satisfies { path: string; picture: ImageSourcePropType; says: string }[];

/** Banners that open a page each. */
const sendGuides = [
  { name: 'verification', icon: require('@/resource/banner/verificationStrip.webp'), says: 'Verifikasi akun' },
  { name: 'topup', icon: require('@/resource/banner/topupStrip.webp'), says: 'Isi ulang saldo' },
] satisfies { name: string; icon: ImageSourcePropType; says: string }[];

async function loadVideos(signal: AbortSignal): Promise<Card[] | undefined> {
  const reply = await call('wallet.getVideo', { signal, query: { appName: edition().variant } });
  if (at(reply, 'success') !== true) return undefined;
  return list(at(reply, 'page', 'video'))
    .map(record)
    .map(item => ({ text: text(item.description), picture: text(item.thumbnail_url), item }));
}

/** The forms for sending money and asking for it, with the provider's offers. */
export function SendTab() {
  const t = useText('wallHomeScreen');
  const { width } = useWindowDimensions();
  const hasRequests = useAppSelector(state => state.wallet.dot);
  const { data: videos = [] } = useReply(loadVideos);
  const openPromotion = (path: string) =>
    openPage('WebViewScreen', { url: `${settings.links.walletPromotions ?? ''}${path}`, title: '' });

  return (
    <SectionPage>
      <FormTabs
        tabs={[
          { label: t('sendMoney'), form: <SendMoney />, hasDot: hasRequests },
          { label: t('requestMoney'), form: <RequestMoney /> },
        ]}
      />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {promotions.map(({ path, picture, says }) => (
          <Tile
            key={path}
            label={says}
            picture={picture}
            width={Math.min(width - 20, 480)}
            onPress={() => openPromotion(path)}
          />
        ))}
      </ScrollView>
      <Text role="heading" style={styles.heading}>
        Ada apa saja buat kamu
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {sendGuides.map(({ says, ...data }) => (
          <Tile
            key={data.name}
            label={says}
            picture={data.icon}
            width={Math.min(width * 0.7, 340)}
            onPress={() => openPage('VerificationTopup', { data })}
          />
        ))}
      </ScrollView>
      <Text role="heading" style={styles.heading}>
        Info lainnya
      </Text>
      <CardStrip pictureFirst cards={videos} onPress={playVideo} />
    </SectionPage>
  );
}

type TileProps = { label: string; picture: ImageSourcePropType; width: number; onPress: () => void };

const Tile = ({ label, picture, width, onPress }: TileProps) => (
  <Pressable
    role="button"
    aria-label={label}
    onPress={onPress}
    style={({ pressed }) => [styles.tile, { width }, pressed && styles.pressed]}
  >
    <Image source={picture} style={styles.picture} resizeMode="cover" alt="" />
  </Pressable>
);

const styles = StyleSheet.create({
  strip: { gap: 10, paddingHorizontal: 10 },
  heading: { ...type.heading, color: color.text, paddingHorizontal: space.m },
  tile: { aspectRatio: 1110 / 286, borderRadius: radius.m, overflow: 'hidden' },
  pressed: { opacity: 0.8 },
  picture: { width: '100%', height: '100%' },
});
