/*
 * Shows the activity passed in the route as a box of labelled values, followed by the receipt if
 * there is one. What was bought is worked out by boughtWith, which reads the biller's answer and
 * yields either a token or the receipt's text, not both. Nothing is loaded here, so the page shows
 * the activity as it was when the row was pressed.
 */
import { StyleSheet, View } from 'react-native';
import { at, text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Text } from '@/components/organism/Text';
import type { Activity } from '@/components/organism/wallet/activities';
import { receiptLines, tokenIn } from '@/components/organism/wallet/receipt';
import { grouped } from '@/components/organism/wallet/rupiah';
import { color, radius, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { activityTime } from './activityLook';

export type ActivityDetailsParams = { item: Activity; fromScreen?: 'transactionHistory' | (string & {}) };

/**
 * The goods of a payment: the biller's number and, except for phone credit, the token or the receipt's lines.
 */
export function boughtWith({ title, billPaymentResponse }: Activity) {
  // Phone credit gets no lines, so its token and receipt both end up empty, while the invoice
  // number is still read. For other goods, a found token replaces the receipt; a one-line receipt
  // without a token is shown as that line.
  const lines = title.id === 'pulsa' ? [] : receiptLines(billPaymentResponse);
  const token = tokenIn(lines);
  return {
    invoice: text(at(billPaymentResponse, 'hostreferencenumber')),
    token,
    receipt: token ? '' : lines.join('\n'),
  };
}

export function TransactionHistoryDetails({ route }: ScreenProps<'TransactionHistoryDetails'>) {
  const t = useText('wallHomeScreen');
  const { item, fromScreen } = route.params;
  // Stands after useText, because hooks must run in the same order on each render. Beyond this
  // point the page is known to have been opened from a history row.
  if (fromScreen !== 'transactionHistory') return null;
  const { invoice, token, receipt } = boughtWith(item);
  // The first four rows are always there; the others are left out when their value is empty, so no
  // label stands without a value. Labels also serve as React keys and must differ from each other.
  // The receipt isn't among them, as its lines need the full width below the label.
  const rows = [
    [t('title'), item.title.id],
    [t('transactionId'), item.transactionId],
    [t('amount'), grouped(item.amount)],
    [t('date'), activityTime(item)],
    ...(item.refId ? [[t('refId'), item.refId]] : []),
    ...(invoice ? [['Invoice No', invoice]] : []),
    ...(token ? [['Token', token]] : []),
  ];
  return (
    <FormPage style={styles.page}>
      <View style={styles.box}>
        {rows.map(([label, value], place) => (
          <View key={label} style={[styles.row, place > 0 && styles.line]}>
            <Text style={styles.label}>{label}</Text>
            <Text selectable style={styles.value}>
              {value}
            </Text>
          </View>
        ))}
        {receipt !== '' && (
          <View style={[styles.row, styles.line, styles.below]}>
            <Text style={styles.label}>Receipt</Text>
            <Text selectable style={styles.receipt}>
              {receipt}
            </Text>
          </View>
        )}
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: space.l },
  box: { borderWidth: 1, borderColor: color.text, borderRadius: radius.m },
  row: { flexDirection: 'row', gap: space.m, padding: space.m },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: color.line },
  below: { flexDirection: 'column', gap: space.xs },
  receipt: { ...type.label, color: color.text },
  label: { ...type.body, width: '38%', fontWeight: '600', color: color.muted },
  value: { ...type.body, flex: 1, minWidth: 0, fontWeight: '600', color: color.text, textAlign: 'right' },
});
