import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Slider } from '@/components/organism/Slider';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useAppDispatch, useAppSelector } from '@/store/store';
import { type CorrectionRow, correctionRows } from './correctionRows';

/** Moves each time of the day by some minutes. */
export function ManualSettings() {
  const dispatch = useAppDispatch();
  const reset = () => {
    for (const { set } of correctionRows) dispatch(set(0));
  };
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: space.xl }}>
      <Button title="Reset Value" look="text" onPress={reset} style={styles.reset} />
      {correctionRows.map(row => (
        <Correction key={row.field} row={row} />
      ))}
    </ScrollView>
  );
}

function Correction({ row: { label, field, set } }: { row: CorrectionRow }) {
  const dispatch = useAppDispatch();
  const minutes = useAppSelector(state => state.prefrences[field]);
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.value}>{minutes} minute</Text>
      </View>
      <Slider
        label={label}
        value={minutes}
        valueText={`${minutes} minute`}
        minimum={-60}
        maximum={60}
        onChange={value => dispatch(set(value))}
      />
      <View style={styles.line}>
        {['-60 minutes', '0', '+60 minutes'].map(mark => (
          <Text key={mark} style={styles.mark}>
            {mark}
          </Text>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  reset: { alignSelf: 'flex-end' },
  row: {
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: color.line,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  label: { ...type.body, fontWeight: '600', color: color.text },
  value: { ...type.body, color: color.muted, fontVariant: ['tabular-nums'] },
  mark: { ...type.small, color: color.muted },
});
