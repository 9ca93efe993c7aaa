/*
 * Draws a yes-or-no question as two radio buttons. It keeps no state: the caller passes the
 * current answer in isYes and has to change it in onAnswer for the mark to move.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';

/**
 * onAnswer is also called for a press on the answer that is already chosen, so a caller for whom
 * that matters has to compare, as AddOn does. canBeYes is true unless given.
 */
type Props = { label: string; isYes: boolean; canBeYes?: boolean; onAnswer: (isYes: boolean) => void };

/** The answers "No" and "Yes", one above the other. */
export function Answers({ label, isYes, canBeYes = true, onAnswer }: Props) {
  const { themeColor } = useEdition();
  return (
    <View role="radiogroup" aria-label={label}>
      {[false, true].map(answer => {
        // No stays open even when Yes is not, so an earlier yes can still be taken back.
        const isDisabled = answer && !canBeYes;
        return (
          <Pressable
            key={String(answer)}
            role="radio"
            aria-label={answer ? 'Yes' : 'No'}
            aria-checked={answer === isYes}
            aria-disabled={isDisabled}
            disabled={isDisabled}
            onPress={() => onAnswer(answer)}
            style={styles.answer}
          >
            <Text
              style={[
                styles.text,
                answer === isYes && [styles.chosen, { color: themeColor }],
                isDisabled && { color: color.faint },
              ]}
            >
              {answer ? 'Yes' : 'No'}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  answer: { minWidth: 56, minHeight: 40, justifyContent: 'center', alignItems: 'flex-end', paddingLeft: space.l },
  text: { ...type.body, color: color.text },
  chosen: { fontWeight: '700' },
});
