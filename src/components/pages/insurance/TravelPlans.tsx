/*
 * Draws a table of prices entirely from the route's params, without a request of its own. Each row
 * is a period of travel and each column a traveller type; the heading and the rows go through the
 * same list, which keeps prices under their headings. The plan decides the currency and how
 * amounts are written. A text on benefits follows when there is one.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { GroundPage } from './GroundPage';
import { amountText, planFamilies, planForOf, priceFor, travellerTypes } from './plans';

/** The prices of a plan, by the days of travel and the number of travellers. */
export function TravelPlans({ route }: ScreenProps<'TravelPlans'>) {
  // Renamed on the way in, because `type` is already the imported set of text styles.
  const { infoArray, plan, type: travelType } = route.params;
  // Serves both the currency in the heading and the format of the amounts, so they agree.
  const planFor = planForOf(plan);
  // The benefits are read from the first row only and stand for the whole plan, so differing texts
  // in later rows would not appear.
  const [first] = infoArray;
  // An empty list gives a bare page in place of a heading without prices. Below this line the
  // first row surely exists.
  if (!first) return <GroundPage>{null}</GroundPage>;
  return (
    <GroundPage>
      <View style={styles.frame}>
        <Text role="heading" style={styles.title}>
          Plan Details
        </Text>
      </View>
      <View style={styles.frame}>
        <View style={[styles.row, styles.head]}>
          <Text style={[styles.period, styles.strong]}>Time Period</Text>
          <Text style={[styles.plan, styles.strong]}>
            {`${travelType} ${plan} `}
            <Text style={styles.note}>({planFamilies[planFor].currency})</Text>
          </Text>
        </View>
        <ScrollView horizontal tabIndex={0} role="group" aria-label="Plan Details" contentContainerStyle={styles.table}>
          <View style={styles.table}>
            <View style={styles.row}>
              <View style={styles.period} />
              {travellerTypes.map(travellers => (
                <Text key={travellers} style={[styles.price, styles.strong]}>
                  {travellers}
                </Text>
              ))}
            </View>
            {infoArray.map(({ timePeriod, prices }) => (
              <View key={timePeriod} style={[styles.row, styles.line]}>
                <Text style={styles.period}>{timePeriod}</Text>
                {travellerTypes.map(travellers => {
                  // Only a missing price becomes a dash. A price of 0 is still written as an
                  // amount, which a plain truth check would hide.
                  const price = priceFor({ prices }, travellers);
                  return (
                    <Text key={travellers} style={styles.price}>
                      {price === undefined ? '–' : amountText(price, planFor)}
                    </Text>
                  );
                })}
              </View>
            ))}
          </View>
        </ScrollView>
      </View>
      {first.benefits !== '' && (
        <Text style={styles.benefits}>
          <Text style={styles.strong}>**</Text>
          {first.benefits}
        </Text>
      )}
    </GroundPage>
  );
}

/**
 * The period has a fixed width and the prices share the rest equally, so columns line up although
 * each row is laid out by itself. Three price columns need at least 84 + 3 × 72 = 300 plus the
 * row's padding; on a narrower frame the table scrolls sideways. `flexGrow` on the table fills a
 * wider one.
 */
const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderColor: color.line, borderRadius: radius.m, backgroundColor: color.surface },
  title: { ...type.heading, fontWeight: '700', textAlign: 'center', padding: space.m, color: color.text },
  head: { borderBottomWidth: 1, borderColor: color.line },
  table: { flexGrow: 1 },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.s },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: color.line },
  period: { ...type.label, width: 84, color: color.text },
  plan: { ...type.body, flex: 1, textAlign: 'center', color: color.text },
  note: { fontSize: 11, fontWeight: '400' },
  price: { ...type.body, flex: 1, minWidth: 72, textAlign: 'center', color: color.text },
  strong: { fontWeight: '700' },
  benefits: { ...type.body, textAlign: 'justify', color: color.text },
});
