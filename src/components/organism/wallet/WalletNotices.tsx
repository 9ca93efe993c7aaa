import { StyleSheet } from 'react-native';
import { color, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { useText } from '@/translations/useText';
import { Text } from '../Text';
import { Veil } from '../Veil';

type MessageProps = { title: string; height?: boolean };

/** Covers a page with one message and no way on: the wallet can't be used. */
export const WalletMessageOverlay = ({ title, height }: MessageProps) => (
  <Veil label={title} height={height}>
    <Text style={styles.text}>{title}</Text>
  </Veil>
);

/** The same for a phone number that can't have a wallet. `messgae` replaces the usual text. */
export function WalletUnavailableNotice({ messgae, height }: { messgae?: string; height?: boolean }) {
  const t = useText('wallHomeScreen');
  const usual = t(useTrait('walletFromShop') ? 'nopupMsgDuvevErov' : 'mopupMsg');
  return <WalletMessageOverlay title={messgae || usual} height={height} />;
}

const styles = StyleSheet.create({
  text: { ...type.body, fontWeight: 'bold', color: color.white, textAlign: 'center' },
});
