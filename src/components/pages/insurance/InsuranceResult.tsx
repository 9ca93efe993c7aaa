/*
 * Lists the user's policies or claims, depending on the route's `from`, which also decides the
 * request, the title and whether unclear payments stand above the list. One list can serve both
 * kinds because `linesOf` turns either into pairs of label and value. The list loads again on a
 * visit and when a claim is answered late. Pressing a row hands its item on to the details page,
 * so that page gets the data as it was loaded here.
 */
import { ActivityIndicator, FlatList, Pressable, StyleSheet, View } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { Icon } from '@/components/organism/Icon';
import { askPolicies, type Policy } from '@/components/organism/insurance/policies';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { Text } from '@/components/organism/Text';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { UnclearPayments } from '@/components/organism/wallet/payments/UnclearPayments';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { askClaims, type Claim } from './claims';
import { fileClaim } from './fileClaim';
import { dayOfMoment } from './tripDays';

type Line = [label: string, value: string];

/**
 * Both kinds of item write their days through this one format, such as Mar 05 2030.
 */
const dayOf = (moment: string) => dayOfMoment(moment, 'MMM DD YYYY');

/**
 * The `plan` key alone tells a policy from a claim, so a claim must never gain a field of that
 * name. A day that comes out as empty text is dropped along with its dash: a policy with only a
 * start shows that one day. The name has to stay first, because the first line is drawn bold, and
 * labels must differ within an item, as they serve as keys.
 */
const linesOf = (item: Policy | Claim): Line[] =>
  'plan' in item
    ? [
        ['Name', item.name],
        ['Plan For', item.planFor],
        ['Travel Days', [item.startDate, item.endDate].map(dayOf).filter(Boolean).join(' -  ')],
      ]
    : [
        ['Name', item.name],
        ['Submission Date', dayOf(item.submissionDate)],
      ];

/** The list of the user's policies, or of their claims. */
export function InsuranceResult({ navigation, route }: ScreenProps<'InsuranceResult'>) {
  const { from } = route.params;
  const isInsurance = from === 'insurance';
  const { themeColor } = useEdition();
  const { data, hasFailed, isLoading, reload } = useReply<readonly (Policy | Claim)[]>(
    isInsurance ? askPolicies : askClaims,
  );
  // A claim's reply may come when its own form is no longer waiting for it, and the list would
  // then lack the new claim until the next visit.
  useArrivedLate(fileClaim, reload);
  // A payment that has ended meanwhile has shown its receipt over this page, so the list loads again.
  useOnVisit(() => {
    // A request that is already running will bring the current list, so a second one beside it
    // would be wasted.
    if (!isLoading) reload();
  });
  // Not drawn on this page, only passed to the details page with the pressed row.
  const title = isInsurance ? 'Insurance Details' : 'e-Claim Details';
  // Data comes first in the choice below, so a failed reload doesn't take away a list that
  // `useReply` still holds. The failure view needs both a failure and no running request, which
  // makes a retry show the spinner at once.
  return (
    <View style={styles.page}>
      {isInsurance && <UnclearPayments />}
      {data ? (
        <FlatList
          data={data}
          keyExtractor={({ policyNumber }, place) => `${policyNumber} ${place}`}
          contentContainerStyle={styles.list}
          ListEmptyComponent={<Text style={styles.none}>No data found.</Text>}
          renderItem={({ item }) => (
            <Pressable
              role="button"
              onPress={() => navigation.navigate('InsuranceDetails', { item, from, title })}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <View style={styles.lines}>
                {linesOf(item).map(([label, value], place) => (
                  <Text key={label} numberOfLines={2} style={[styles.line, place === 0 && styles.strong]}>
                    {`${label} : ${value}`}
                  </Text>
                ))}
              </View>
              <Icon name="chevron-right" color={color.faint} />
            </Pressable>
          )}
        />
      ) : hasFailed && !isLoading ? (
        <LoadFailure ground="light" onRetry={reload} />
      ) : (
        <ActivityIndicator size="large" color={themeColor} style={styles.page} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { flexGrow: 1 },
  none: { ...type.body, margin: 'auto', color: color.muted },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.l,
    borderBottomWidth: 1,
    borderColor: color.line,
  },
  pressed: { backgroundColor: color.ground },
  lines: { flex: 1, gap: space.xs },
  line: { ...type.body, color: color.text },
  strong: { fontWeight: '700' },
});
