/*
 * Small building blocks for the settings pages: a heading in the edition's colour, and two rows
 * that hold no state of their own. A row shows the value it is given and reports a wish to change
 * it, so it only changes once the caller passes the new value back.
 */
import { StyleSheet } from 'react-native';
import { Choice, type Option } from '@/components/organism/Choice';
import { ListRow } from '@/components/organism/ListRow';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { space, type } from '@/config/theme';

export function SectionTitle({ title }: { title: string }) {
  const { themeColor } = useEdition();
  return (
    <Text role="heading" style={[styles.section, { color: themeColor }]}>
      {title}
    </Text>
  );
}

type SwitchRowProps = { title: string; value: boolean; onChange: (value: boolean) => void };

export const SwitchRow = ({ title, value, onChange }: SwitchRowProps) => (
  <ListRow title={title} checked={value} onPress={() => onChange(!value)} />
);

type ChoiceRowProps = {
  title: string;
  options: readonly Option<number>[];
  value: number;
  onChoose: (value: number) => void;
};

/**
 * Choice passes down the text of the chosen option and a function that opens the list, so the row
 * itself needs neither.
 */
export const ChoiceRow = ({ title, options, value, onChoose }: ChoiceRowProps) => (
  <Choice label={title} options={options} value={value} onChoose={onChoose}>
    {(chosen, open) => <ListRow title={title} subtitle={chosen} onPress={open} />}
  </Choice>
);

const styles = StyleSheet.create({
  section: {
    ...type.label,
    fontWeight: '700',
    paddingHorizontal: space.l,
    paddingTop: space.xl,
    paddingBottom: space.xs,
  },
});
