import { StyleSheet, TextInput, View } from 'react-native';
import { Keypad } from '@/components/organism/wallet/Keypad';
import { color, fieldFrame, noOutline, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { AmountBox } from './AmountBox';
import { amounts } from './amountEntry';
import type { RecipientEntries, UpdateRecipientForm } from './useRecipientForm';

type Props = {
  entries: Pick<RecipientEntries, 'amount' | 'note' | 'hasKeypad'>;
  update: UpdateRecipientForm;
  units: keyof typeof amounts;
  hasNote?: boolean;
};

/** The amount with its keypad, and the note. */
export function AmountFields({ entries: { amount, note, hasKeypad }, update, units, hasNote }: Props) {
  const t = useText('viewContact');
  const { hasPoint, shown, logo } = amounts[units];
  return (
    <>
      <View style={styles.inset}>
        <AmountBox logo={logo} text={shown(amount)} isOpen={hasKeypad} onPress={() => update({ do: 'toggleKeypad' })} />
      </View>
      {hasKeypad && (
        <Keypad
          isLow
          hasPoint={hasPoint}
          onDigit={key => update({ do: 'key', key, amounts: amounts[units] })}
          onDelete={() => update({ do: 'delete' })}
        />
      )}
      {hasNote && (
        <View style={styles.inset}>
          <TextInput
            value={note}
            onChangeText={text => update({ do: 'note', text })}
            onFocus={() => update({ do: 'hideKeypad' })}
            aria-label={t('addNote')}
            placeholder={t('addNote')}
            placeholderTextColor={color.muted}
            style={styles.note}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  inset: { paddingHorizontal: space.l },
  note: { ...fieldFrame, ...type.body, color: color.text, ...noOutline },
});
