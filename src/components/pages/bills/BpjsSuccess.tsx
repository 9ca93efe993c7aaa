/*
 * Shows the receipt of a BPJS payment as selectable lines of text, below the balance and the
 * banner. The lines are taken from the data in the route by `receiptLines`, and nothing is
 * requested here.
 */
import { StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Text } from '@/components/organism/Text';
import { OwnBalance } from '@/components/organism/wallet/OwnBalance';
import { receiptLines } from '@/components/organism/wallet/receipt';
import { color, radius, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { BpjsBanner } from './BpjsParts';

/** The receipt for a contribution, in the insurance's own words. */
export function BpjsSuccess({ route }: ScreenProps<'BpjsSuccess'>) {
  // The page may be opened without parameters, hence the `?.`. If no lines come out, a single line
  // says that there is no data, so the box is never blank.
  const lines = receiptLines(route.params?.data);
  return (
    <FormPage>
      <OwnBalance before="Rp. " style={{ borderRadius: radius.m }} />
      <BpjsBanner />
      <View style={styles.receipt}>
        {(lines.length ? lines : ['No Data found']).map(line => (
          <Text key={line} selectable style={styles.line}>
            {line}
          </Text>
        ))}
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  receipt: { gap: space.s, padding: space.l, borderWidth: 1, borderColor: color.line, borderRadius: radius.m },
  line: { ...type.body, color: color.text },
});
