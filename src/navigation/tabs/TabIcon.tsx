import { StyleSheet, View } from 'react-native';
import { appIconImages } from '@/components/organism/appIconImages';
import { Image } from '@/components/organism/Image';
import { tabIconOfHome } from '@/components/pages/home/homes';
import { useEdition } from '@/config/edition';
import { useAppSelector } from '@/store/store';

const icons: Record<string, keyof typeof appIconImages> = {
  Social: 'kavela_disabled',
  MarketPlace: 'marketplace_disabled',
  Wallet: 'ewallet_disabled',
  SentrovaMain: 'Dashboard_grey',
  RasmolHome: 'rasmol_home',
  FenvikHome: 'rasmol_home',
  VendaroHome: 'vendaro_home',
};

type Props = {
  /** The route name of the tab; any other name gets the chat picture. */
  name: string;
  focused: boolean;
  /** Shows a dot for unread chat messages. */
  showDotInChat?: boolean;
  /** Shows a dot for unread money requests. */
  showDotInWallet?: boolean;
  /** The colour while the tab isn't open; without one the picture keeps its own colours. */
  tint?: string;
};

export function TabIcon({ name, focused, showDotInChat = false, showDotInWallet = false, tint }: Props) {
  const { themeColor, dotColor } = useEdition();
  const hasUnreadChats = useAppSelector(state => state.stream.count !== '');
  const hasRequests = useAppSelector(state => state.wallet.dot);
  const hasDot = (showDotInChat && hasUnreadChats) || (showDotInWallet && hasRequests);
  return (
    <View>
      <Image
        source={appIconImages[icons[name] ?? tabIconOfHome(name) ?? 'start_chat_disabled']}
        tintColor={focused ? themeColor : tint}
        style={styles.icon}
        resizeMode="contain"
      />
      {hasDot && <View style={[styles.dot, { backgroundColor: dotColor }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { width: 22, height: 22 },
  dot: { position: 'absolute', top: -2, right: -3, width: 6, height: 6, borderRadius: 3 },
});
