/*
 * Shows the details of one item, which is either a policy or a claim. InsuranceDetails picks the
 * view by the shape of the item and puts it in a scroll view. The policy view lists its fields in
 * DataRow lines between two green bands, while the claim view writes them as selectable lines in a
 * dotted box. Both send their dates through dayOf, so they look alike.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import type { Policy } from '@/components/organism/insurance/policies';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import type { Claim } from './claims';
import { DataRow } from './DataRow';
import { dayOfMoment } from './tripDays';

export type PolicyDetailsParams = { item: Policy | Claim; from: string; title: string };

export function InsuranceDetails({ route }: { route: { params: PolicyDetailsParams } }) {
  // The presence of a `plan` property decides, whatever its value, and also narrows the type for
  // each branch. A `plan` field added to Claim would send claims to the policy view.
  const { item } = route.params;
  return <ScrollView>{'plan' in item ? <PolicyDetails policy={item} /> : <ClaimDetails claim={item} />}</ScrollView>;
}

/**
 * The one place that sets the date format for both views. It takes a moment as text, not a Date.
 */
const dayOf = (moment: string) => dayOfMoment(moment, 'MMM-DD-YYYY');

function PolicyDetails({ policy }: { policy: Policy }) {
  // Only the first letter is changed for the heading: 'silver' becomes "Silver Plan", and 'GOLD'
  // would stay "GOLD Plan".
  const { plan } = policy;
  return (
    <>
      <View style={styles.band} />
      <View style={styles.page}>
        <View style={styles.head}>
          <Icon name="shield-check" size={48} color={color.success} />
          <View>
            <Text role="heading" style={styles.title}>{`${plan.slice(0, 1).toUpperCase()}${plan.slice(1)} Plan`}</Text>
            <Text style={styles.active}>Active</Text>
          </View>
        </View>
        <DataRow title="Policy Number" value={policy.policyNumber} />
        <DataRow title="Start Date" value={dayOf(policy.startDate)} />
        <DataRow title="End Date" value={dayOf(policy.endDate)} />
        <DataRow title="Origin" value="Indonesia" />
        <DataRow title="Destination" value={policy.destinationCountry} />
        <DataRow title="Travellers" value={policy.numberOfTravellers} />
      </View>
      <View style={styles.band} />
    </>
  );
}

function ClaimDetails({ claim }: { claim: Claim }) {
  const { themeColor } = useEdition();
  // Pairs of label and value, drawn in this order. The label is also the React key, so a new line
  // needs a label of its own. Each pair becomes a single text such as "Status : …", which lets the
  // user select label and value together.
  const lines = [
    ['No polis', claim.policyNumber],
    ['Submit Date', dayOf(claim.submissionDate)],
    ['Status', claim.status],
  ];
  return (
    <>
      <View style={[styles.bar, { backgroundColor: themeColor }]}>
        <Text role="heading" style={styles.barText}>
          Claim Status
        </Text>
      </View>
      <View style={[styles.box, { borderColor: themeColor }]}>
        <Text style={[styles.title, { color: themeColor }]}>Claim - Asuransi Travel</Text>
        {lines.map(([label, value]) => (
          <Text key={label} selectable style={styles.line}>{`${label} : ${value}`}</Text>
        ))}
      </View>
    </>
  );
}

/**
 * `box` has no colour for its border here, because it follows the edition's theme and is added
 * while rendering. `band` and `active` share the success colour, which doesn't change with the
 * edition's theme colour.
 */
const styles = StyleSheet.create({
  band: { height: 12, backgroundColor: color.success },
  page: { padding: space.l },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingBottom: space.m },
  title: { ...type.heading, fontWeight: '700', color: color.text },
  active: { ...type.body, fontWeight: '600', color: color.success },
  bar: { padding: space.l },
  barText: { ...type.heading, fontWeight: '700', color: color.white },
  box: {
    margin: space.l,
    padding: space.l,
    gap: space.m,
    borderWidth: 1,
    borderStyle: 'dotted',
    borderRadius: radius.m,
  },
  line: { ...type.body, color: color.text },
});
