/*
 * Shows the receipt for paid electricity, drawn from the answer to the payment. receiptLines turns
 * that answer into lines, and both the token and the customer's facts are read from those same
 * lines; only the reference number comes straight from the answer. The route's type decides
 * whether a token is looked for on the screen at all.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { receiptLines, tokenIn } from '@/components/organism/wallet/receipt';
import { color, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useWords } from '@/translations/words';
import { Band, Fact, Heading } from './BillParts';
import { powerReceipt } from './billLines';
import { Tick } from './Tick';
import { words } from './words';

export type PowerReceipt = {
  /** The answer to the payment. */
  response: Record<string, unknown>;
  /**
   * Left out for a bill paid after use; the receipt then says PostPaid and has no part for a
   * token.
   */
  type?: 'prepaid';
  /** Tells receipts apart: if two tokens arrive at once, both receipts stay open. */
  invoice?: string;
};

/**
 * Stands outside the component because it needs nothing from it, and serves both the token and the
 * invoice number.
 */
const copy = { label: 'COPY', told: (copied: string) => alert('', `${copied} copied to clipboard`) };

/** The receipt for electricity. If a token was bought, it comes first. */
export function PLNSuccess({ route }: ScreenProps<'PLNSuccess'>) {
  const page = usePage();
  const { response, type } = route.params;
  const t = useWords(words);
  const lines = receiptLines(response);
  // Empty when the receipt has no token, or has its label with nothing behind it. The screen
  // relies on the empty text to choose its other parts.
  const token = tokenIn(lines);
  // Customer, name and meter are found by their positions, 1, 3 and 5 counted from zero, and only
  // the tariff by its label. A changed order of lines would therefore put wrong values beside the
  // labels.
  const { customer, name, meter, tariff } = powerReceipt(lines);
  const reference = text(response.hostreferencenumber);
  // With a prepaid receipt there are three cases: a token is shown with its copy button, a receipt
  // without one shows all its lines for selecting, and a receipt without lines says that the token
  // comes later.
  const isPrepaid = type === 'prepaid';
  return (
    <FormPage>
      <Tick />
      <Heading text="Payment Success" />
      <Text style={styles.center}>{isPrepaid ? 'PrePaid' : 'PostPaid'} PLN/Electricity</Text>
      <Band title="Order Detail" />
      {isPrepaid && token !== '' && <Fact isBelow isStrong label="Token" value={token} copy={copy} />}
      {isPrepaid && token === '' && (
        <View>
          {lines.length ? (
            lines.map(line => (
              <Text key={line} selectable style={styles.line}>
                {line}
              </Text>
            ))
          ) : (
            <Text style={styles.center}>{t('tokenLater')}</Text>
          )}
        </View>
      )}
      <Fact isBelow label="Invoice No" value={reference} copy={copy} />
      <Text style={styles.center}>{'PLN menyatakan struk ini sebagai bukti\npembayaran yang sah.'}</Text>
      <Text role="heading" style={styles.title}>
        Struk Pembekuab Kustrik Prabayar
      </Text>
      <View>
        <Fact label="Meter No" value={meter} />
        <Fact label="Customer No" value={customer} />
        <Fact label="Name" value={name} />
        <Fact label="Tarif/Energy" value={tariff} />
        <Fact label="Ref No" value={reference} />
      </View>
      <Button title="DONE" tint={color.tomato} onPress={() => page.close()} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  center: { ...type.body, color: color.muted, textAlign: 'center' },
  title: { ...type.heading, color: color.text, textAlign: 'center' },
  line: { ...type.body, color: color.text },
});
