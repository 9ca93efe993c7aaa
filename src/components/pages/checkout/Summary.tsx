/*
 * Lists the parts of a price as titled rows in the order given, and closes with a row for the
 * total. It adds nothing up: the caller passes every sum as finished text.
 */
import { StyleSheet, View } from 'react-native';
import { SummaryRow } from '@/components/organism/SummaryRow';
import { Text } from '@/components/organism/Text';
import { color, type } from '@/config/theme';
import { useText } from '@/translations/useText';

/**
 * Titles serve as React keys, so no two rows may share one.
 */
type Props = {
  rows: readonly (readonly [title: string, value: string])[];
  total: string;
};

/** The sums that make up the total. */
export function Summary({ rows, total }: Props) {
  const t = useText('MarketPlaceHome');
  return (
    <View>
      <Text role="heading" style={styles.heading}>
        {t('purchaseSummary')}
      </Text>
      {rows.map(([title, value]) => (
        <SummaryRow key={title} title={title} value={value} />
      ))}
      <SummaryRow isTotal title={t('total')} value={total} />
    </View>
  );
}

const styles = StyleSheet.create({ heading: { ...type.heading, color: color.text } });
