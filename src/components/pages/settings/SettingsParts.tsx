import { StyleSheet, Switch, View } from 'react-native';
import { Choice, type Option } from '@/components/organism/Choice';
import { ListRow } from '@/components/organism/ListRow';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';

export function SectionTitle({ title }: { title: string }) {
  const { themeColor } = useEdition();
  return (
    <Text role="heading" style={[styles.section, { color: themeColor }]}>
      {title}
    </Text>
  );
}

/** In a browser the knob of a switch that is on has a colour of its own. */
const browserLook = { activeThumbColor: color.white };

type SwitchRowProps = { title: string; value: boolean; onChange: (value: boolean) => void };

/** The whole row takes the press. */
export function SwitchRow({ title, value, onChange }: SwitchRowProps) {
  const { themeColor } = useEdition();
  return (
    <ListRow
      title={title}
      checked={value}
      onPress={() => onChange(!value)}
      right={
        <View aria-hidden style={styles.switch}>
          <Switch
            value={value}
            onValueChange={onChange}
            trackColor={{ true: themeColor, false: color.faint }}
            thumbColor={color.white}
            {...browserLook}
          />
        </View>
      }
    />
  );
}

type ChoiceRowProps = {
  title: string;
  options: readonly Option<number>[];
  value: number;
  onChoose: (value: number) => void;
};

export const ChoiceRow = ({ title, options, value, onChoose }: ChoiceRowProps) => (
  <Choice label={title} options={options} value={value} onChoose={onChoose}>
    {(chosen, open) => <ListRow title={title} subtitle={chosen} onPress={open} />}
  </Choice>
);

const styles = StyleSheet.create({
  switch: { pointerEvents: 'none' },
  section: {
    ...type.label,
    fontWeight: '700',
    paddingHorizontal: space.l,
    paddingTop: space.xl,
    paddingBottom: space.xs,
  },
});
