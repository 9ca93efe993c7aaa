import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { userAvatar } from '@/api/avatar';
import { Avatar } from '@/components/organism/chat/Avatar';
import { IconButton } from '@/components/organism/IconButton';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import type { MoneyRequest, Party } from './moneyRequest';

type Props = { title: string; request: MoneyRequest; other: Party; onClose: () => void; children: ReactNode };

/** The details of a request for money, with the buttons to answer it below. */
export function RequestDetails({ title, request: { amount, note }, other, onClose, children }: Props) {
  const t = useText('app');
  return (
    <View style={styles.sheet}>
      <View style={styles.head}>
        <IconButton icon="arrow-left" label={t('back')} onPress={onClose} />
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      </View>
      <View style={styles.person}>
        <Avatar uri={userAvatar(other.username)} size={56} />
        <View style={styles.names}>
          <Text style={styles.name}>{other.name}</Text>
          <Text style={styles.username}>{other.username}</Text>
        </View>
      </View>
      <View style={styles.box}>
        <Image source={require('@/resource/icons/ovra.png')} style={styles.logo} resizeMode="contain" alt="OVRA" />
        <Text style={styles.currency}>Rp.</Text>
        <Text style={styles.amount} numberOfLines={1} adjustsFontSizeToFit>
          {amount}
        </Text>
      </View>
      {!!note && (
        <View style={styles.box}>
          <Text style={styles.note}>{note}</Text>
        </View>
      )}
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.xl },
  head: { flexDirection: 'row', alignItems: 'center', marginLeft: -space.m },
  title: { ...type.heading, flex: 1, color: color.text },
  person: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  names: { flex: 1 },
  name: { ...type.heading, color: color.text },
  username: { ...type.label, color: color.muted },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.m,
    borderRadius: radius.m,
    backgroundColor: color.ground,
  },
  logo: { width: 28, height: 28 },
  currency: { fontSize: 17, lineHeight: 24, color: color.muted },
  amount: { flex: 1, fontSize: 28, lineHeight: 34, fontWeight: '700', color: color.text, textAlign: 'right' },
  note: { ...type.body, flex: 1, minWidth: 0, color: color.text },
  buttons: { flexDirection: 'row', gap: space.s },
});
