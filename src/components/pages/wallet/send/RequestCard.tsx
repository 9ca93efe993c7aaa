import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';

export type RequestCardProps = {
  title: string;
  note?: string;
  onAccept: () => void;
  onDecline: () => void;
};

/** A card for somebody's request for money or points. */
export const RequestCard = ({ title, note, onAccept, onDecline }: RequestCardProps) => (
  <View style={styles.card}>
    <Text style={styles.title}>{title}</Text>
    {!!note && <Text style={styles.note}>Note:{note}</Text>}
    <View style={styles.buttons}>
      <Button title="Accept" tint={color.success} onPress={onAccept} style={styles.button} />
      <Button title="Decline" look="outlined" tint={color.danger} onPress={onDecline} style={styles.button} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: space.xs,
    marginHorizontal: space.l,
    padding: space.m,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.m,
  },
  title: { ...type.body, fontWeight: '600', color: color.text },
  note: { ...type.body, color: color.muted },
  buttons: { flexDirection: 'row', gap: space.s, marginTop: space.s },
  button: { flex: 1 },
});
