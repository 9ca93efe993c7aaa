/*
 * Draws the top of the test pages: a header whose close button carries the title, and a row of
 * five numbered circles that shows how far a report has come. Neither part keeps state: the caller
 * passes the current step, says whether it is complete and decides what closing does.
 */
import { StyleSheet, View } from 'react-native';
import { HeaderButton, ScreenHeader } from '@/components/Layout/ScreenHeader';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';

/** The header of all pages about tests. */
export function TestFlowHeader({ title, onPress }: { title: string; onPress: () => void }) {
  const t = useText('app');
  return (
    <ScreenHeader title="" left={<HeaderButton icon="close" label={t('close')} text={title} onPress={onPress} />} />
  );
}

const DONE = color.success;

/** Five circles for the steps. Finished steps are green, and so is the current one when nothing is missing there. */
export function TestStepIndicator({ at, isDone }: { at: number; isDone: boolean }) {
  const { themeColor } = useEdition();
  // Later steps are sorted out first, so `isDone` affects only the current one. With `at` 3 and
  // `isDone` false, 1 and 2 are green, 3 has the edition's colour, and 4 and 5 are muted.
  const colorOf = (step: number) => (step > at ? color.muted : step < at || isDone ? DONE : themeColor);
  return (
    <View
      role="progressbar"
      aria-label={`${at} / 5`}
      aria-valuemin={1}
      aria-valuemax={5}
      aria-valuenow={at}
      style={styles.row}
    >
      {[1, 2, 3, 4, 5].map(step => (
        <View key={step} style={[styles.part, step === 1 && styles.first]}>
          {step > 1 && <View style={[styles.line, step <= at && { backgroundColor: DONE }]} />}
          <View style={[styles.circle, { backgroundColor: colorOf(step) }]}>
            <Text style={styles.number}>{step}</Text>
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * On a narrow screen the lines give way and the circles keep their size. The first part has no
 * line to shorten, so it doesn't shrink.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: space.xl, paddingVertical: space.m, alignSelf: 'center' },
  part: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  first: { flexShrink: 0 },
  line: { width: 40, height: 2, flexShrink: 1, backgroundColor: color.line },
  circle: { width: 26, height: 26, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  number: { ...type.label, fontWeight: '700', color: color.white },
});
