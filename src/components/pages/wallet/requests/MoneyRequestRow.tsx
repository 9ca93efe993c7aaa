import { Pressable, StyleSheet, View } from 'react-native';
import { userAvatar } from '@/api/avatar';
import { Avatar } from '@/components/organism/chat/Avatar';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import type { MoneyRequest, Party } from './moneyRequest';

type Props = {
  request: MoneyRequest;
  other: Party;
  heading: string;
  sign: string;
  ink: string;
  onPress: () => void;
};

export const MoneyRequestRow = ({ request: { amount, note }, other, heading, sign, ink, onPress }: Props) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
    <Avatar uri={userAvatar(other.username)} size={44} />
    <View style={styles.texts}>
      <Text style={styles.title} numberOfLines={2}>
        {heading} {other.name}
      </Text>
      {!!note && (
        <Text style={styles.note} numberOfLines={2}>
          Note:{note}
        </Text>
      )}
    </View>
    <Text style={[styles.amount, { color: ink }]}>
      Rp {sign} {amount}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
  },
  pressed: { backgroundColor: color.ground },
  texts: { flex: 1, gap: 2 },
  title: { ...type.body, fontWeight: '600', color: color.text },
  note: { ...type.label, color: color.muted },
  amount: { ...type.body, fontWeight: '700' },
});
