/*
 * Turns a guide's raw text into what the user reads, filling in the parts between braces. Steps
 * and notes go through the same `Sentence`; a step only adds its number in a column of its own, so
 * wrapped lines stay aligned.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '@/api/read';
import { Text } from '@/components/organism/Text';
import { settings } from '@/config/settings';
import { color, space, type } from '@/config/theme';
import { useAppSelector } from '@/store/store';
import { useWords } from '@/translations/words';
import { WalletIdCopy } from './WalletIdCopy';
import { words } from './words';

/**
 * A sentence of a guide. In it, `{}` is replaced by the wallet's number, and `{856666}` by the same number behind this
 * code.
 */
function Sentence({ content }: { content: string }) {
  const t = useWords(words);
  const ovraId = useAppSelector(state => text(state.userData.ovraId));
  const { phone, email } = settings.customerCare;
  // These names win over the wallet number. Any other word in braces is taken as a prefix of that
  // number, so a new name must be added here before a text uses it.
  const named: Record<string, string> = { phone, email, sms: settings.bankSms };
  // The group in the pattern makes `split` keep what was between the braces: 'Anda {856666}.'
  // gives 'Anda ', '856666' and '.', with the brace part at place 1. `{}` gives an empty part,
  // hence the number without a prefix.
  return (
    <Text style={styles.text}>
      {content.split(/\{(\w*)\}/).map((part, place) => {
        // Every second part was between braces.
        if (place % 2 === 0) return part;
        if (named[part] !== undefined) return named[part];
        return ovraId ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the sentence never changes
          <WalletIdCopy key={place} ovraId={part + ovraId} />
        ) : (
          ` (${t('noWalletNumber')})`
        );
      })}
    </Text>
  );
}

export const GuideNote = Sentence;

export const GuideStep = ({ number, content }: { number: string; content: string }) => (
  <View style={styles.step}>
    <Text style={styles.number}>{number}. </Text>
    <View style={styles.content}>
      <Sentence content={content} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  step: { flexDirection: 'row', marginLeft: space.s, paddingVertical: 5 },
  number: { ...type.body, minWidth: 28, fontWeight: '600', color: color.muted },
  content: { flex: 1 },
  text: { ...type.body, color: color.text },
});
