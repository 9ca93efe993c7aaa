import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Switch, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, space, type, untouchable } from '@/config/theme';
import { Icon } from './Icon';
import { Text } from './Text';

type Props = {
  title: string;
  subtitle?: string;
  /** The present setting, shown at the end of a row that leads to the setting's page. */
  value?: string;
  left?: ReactNode;
  /** A control of its own, beside the row. Without one a row that leads somewhere shows a chevron. */
  right?: ReactNode;
  onPress?: () => void;
  /** For a row that is switched on and off. */
  checked?: boolean;
  /** Shows `checked` as a mark in place of a switch. */
  isMark?: boolean;
  disabled?: boolean;
};

/** One line of a list or menu. A screen reader says all of its texts. */
export function ListRow({ title, subtitle, value, left, right, onPress, checked, isMark, disabled }: Props) {
  const content = (
    <>
      {left}
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
      </View>
      {value ? <Text style={styles.value}>{value}</Text> : null}
      {checked !== undefined && (isMark ? <Mark isOn={checked} /> : <Knob isOn={checked} />)}
      {checked === undefined && onPress && !right && <Icon name="chevron-right" size={22} color={color.faint} />}
    </>
  );
  return (
    <View style={styles.row}>
      {onPress ? (
        <Pressable
          role={checked === undefined ? 'button' : isMark ? 'checkbox' : 'switch'}
          aria-checked={checked}
          aria-disabled={disabled}
          disabled={disabled}
          onPress={onPress}
          style={({ pressed }) => [styles.content, pressed && styles.pressed, disabled && styles.disabled]}
        >
          {content}
        </Pressable>
      ) : (
        <View style={styles.content}>{content}</View>
      )}
      {right && <View style={styles.right}>{right}</View>}
    </View>
  );
}

/** For browsers only: the knob keeps our colour while the switch is on. */
const browserOnly = { activeThumbColor: color.white };

function Mark({ isOn }: { isOn: boolean }) {
  const { themeColor } = useEdition();
  return <Icon name={isOn ? 'checkbox-marked' : 'checkbox-blank-outline'} color={isOn ? themeColor : color.muted} />;
}

/** Only shows the state: the row around it takes the press. */
function Knob({ isOn }: { isOn: boolean }) {
  const { themeColor } = useEdition();
  return (
    <View aria-hidden style={styles.knob} {...untouchable}>
      <Switch
        value={isOn}
        trackColor={{ true: themeColor, false: color.faint }}
        thumbColor={color.white}
        {...browserOnly}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  content: {
    flex: 1,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
  },
  right: { paddingRight: space.l },
  pressed: { backgroundColor: color.ground },
  disabled: { opacity: 0.5 },
  texts: { flex: 1, gap: 2 },
  title: { ...type.body, color: color.text },
  subtitle: { ...type.label, color: color.muted },
  value: { ...type.body, color: color.muted },
  knob: { pointerEvents: 'none' },
});
