/*
 * Draws two centred lines of text above a row of round pictures, one for each icon name in `ways`.
 * The pictures have no press handler, so touching them does nothing. Each name is also a React key
 * and may stand in `ways` only once.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';

/**
 * Replaces only a missing `ways`: an empty array passed in shows no picture at all.
 */
const usual: IconName[] = ['phone-outline', 'email-outline', 'message-outline'];

/** A note at the end of a transfer that there are ways to get help. The pictures only say which. */
export const HelpNote = ({ verb, ways = usual }: { verb: string; ways?: IconName[] }) => (
  <View style={styles.note}>
    <View>
      <Text style={styles.text}>Butuh bantuan kami?</Text>
      <Text style={styles.text}>{verb}</Text>
    </View>
    <View style={styles.ways}>
      {ways.map(icon => (
        <View key={icon} style={styles.way}>
          <Icon name={icon} color={color.white} />
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  note: { gap: space.m },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
  ways: { flexDirection: 'row', justifyContent: 'center', gap: space.l },
  way: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.tomato,
  },
});
