/*
 * Turns what the radio can do into a note for the user, or into nothing if it can do everything
 * tracing needs.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { radio } from '@/platform/beacons';
import { useWords } from '@/translations/words';
import { words } from './words';

/** Says what this phone can't do, so that nobody feels protected who isn't. */
export function Limits() {
  const w = useWords(words);
  // Looking without sending gives 'onlyLooks'. A radio that can't look gives 'noRadio', whether it
  // sends or not.
  if (radio.looks && radio.sends) return null;
  return (
    <Text role="note" style={styles.note}>
      {w(radio.looks ? 'onlyLooks' : 'noRadio')}
    </Text>
  );
}

const styles = StyleSheet.create({
  note: {
    ...type.label,
    color: color.text,
    padding: space.m,
    borderRadius: radius.m,
    backgroundColor: '#fff6df',
    overflow: 'hidden',
  },
});
