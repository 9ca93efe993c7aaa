/*
 * Asks the buyer to pick one way of delivery and hands over the answer when OK is pressed.
 * Pressing an option just marks it here; the caller learns of it on OK and must then hide the
 * overlay by changing `isVisible`.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { Overlay } from '@/components/organism/Overlay';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { alert } from '@/platform/notices';

type Props = {
  isVisible: boolean;
  /**
   * The value is handed back and also serves as the key, so values must differ. An empty value
   * would not work, since it can't be told from no mark.
   */
  options: readonly { value: string; label: string }[];
  /**
   * Receives the `value` of the marked option, not its label. It isn't called while nothing is
   * marked; a notice asks for a choice instead.
   */
  onChoose: (delivery: string) => void;
};

/** Asks for the way of delivery. Only an answer closes it. */
export function DeliveryQuestion({ isVisible, options, onChoose }: Props) {
  const { themeColor } = useEdition();
  // Empty means that nothing is marked yet, so no way is preselected. The state lives outside the
  // overlay, so hiding the overlay alone doesn't clear the mark.
  const [marked, setMarked] = useState('');
  return (
    <Overlay isVisible={isVisible} label="Select payment mode" style={styles.box}>
      <Text role="heading" style={styles.title}>
        Select payment mode
      </Text>
      {options.map(({ value, label }) => (
        <Pressable
          key={value}
          role="radio"
          aria-checked={value === marked}
          onPress={() => setMarked(value)}
          style={styles.option}
        >
          <Text style={styles.label}>{label}</Text>
          <Icon
            name={value === marked ? 'checkbox-marked' : 'checkbox-blank-outline'}
            color={value === marked ? themeColor : color.faint}
          />
        </Pressable>
      ))}
      <Button title="OK" onPress={() => (marked ? onChoose(marked) : alert('', 'Please select payment mode'))} />
    </Overlay>
  );
}

const styles = StyleSheet.create({
  /** Above the middle of the screen: below it, the phone may still show that the goods are in the basket. */
  box: { width: 320, marginBottom: 280, padding: space.l, gap: space.s },
  title: { ...type.heading, color: color.text },
  option: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: space.m },
  label: { ...type.body, flex: 1, color: color.text },
});
