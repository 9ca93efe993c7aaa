/*
 * Draws an icon in a disc with the name beside it and, if there is one, a note below. An empty
 * `note` counts as none: `!!` turns it into `false`, as React Native fails on a bare string
 * outside a text.
 */
import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { Icon, type IconName } from '../Icon';
import { Text } from '../Text';

/** The receiver of the money, on the page that asks whether to send it. */
export const Receiver = ({ icon, name, note }: { icon: IconName; name: string; note?: string }) => (
  <View style={styles.row}>
    <View style={styles.disc}>
      <Icon name={icon} size={28} color={color.muted} />
    </View>
    <View style={styles.names}>
      <Text style={styles.name}>{name}</Text>
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
  </View>
);

/**
 * `names` takes the width that the disc leaves, so a long name wraps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  disc: {
    width: 52,
    height: 52,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.line,
  },
  names: { flex: 1 },
  name: { ...type.heading, fontWeight: '700', color: color.text },
  note: { ...type.body, color: color.muted },
});
