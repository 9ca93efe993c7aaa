/*
 * Shows the state of a seller's registration as rows of label and value. `askStatus` asks the
 * service and reduces the reply to the rows that have something to say; `useNeeded` runs it and
 * hands the result to the component. Until there are rows, the component shows the waiting view.
 */
import dayjs from 'dayjs';
import { ScrollView, StyleSheet, View } from 'react-native';
import { call } from '@/api/call';
import { at, text } from '@/api/read';
import { Waiting } from '@/components/Layout/Waiting';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useNeeded } from './useRegistration';

/** The rows of the page. Fields that are missing or can't be read are left out. */
async function askStatus(signal: AbortSignal) {
  const reply = await call('market.prosellerStatus', { signal });
  // Gives undefined and not an empty list: an empty array would pass the `!rows` test below, and
  // the page would draw a box with nothing in it.
  if (at(reply, 'status') !== true) return undefined;
  const said = (...path: string[]) => text(at(reply, 'data', ...path));
  const registered = said('register_date');
  // `dayjs` accepts nearly anything and reports bad input only through `isValid()`, so both the
  // text and the date are tested before formatting. "2024-03-05" becomes "Mar-05-2024", with an
  // English month in every language; an unreadable date becomes '' and the filter drops its row.
  const date = dayjs(registered);
  return [
    { label: 'Account Type', value: said('account_type') },
    { label: 'Name', value: said('name') },
    {
      label: 'Registration Date',
      value: registered && date.isValid() ? date.locale('en').format('MMM-DD-YYYY') : '',
    },
    { label: 'Verification Status', value: said('status', 'verification_status') },
  ].filter(({ value }) => value !== '');
}

/** The state of the user's registration as a seller. */
export function ProSellerStatus() {
  // Both hooks run before the early return, because React needs the same hooks in every render.
  const { themeColor } = useEdition();
  const rows = useNeeded(askStatus);
  if (!rows) return <Waiting />;
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Text role="heading" style={[styles.title, { backgroundColor: themeColor }]}>
        Seller Status
      </Text>
      <View style={[styles.box, { borderColor: themeColor }]}>
        {rows.map(({ label, value }) => (
          <View key={label} style={styles.row}>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.value}> : {value}</Text>
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { width: '100%', maxWidth: 480, alignSelf: 'center', padding: space.l, gap: space.l },
  title: {
    ...type.heading,
    fontWeight: '700',
    color: color.white,
    textAlign: 'center',
    padding: space.m,
    borderRadius: radius.s,
    overflow: 'hidden',
  },
  box: { borderWidth: 1, borderStyle: 'dotted', borderRadius: radius.s, padding: space.l, gap: space.m },
  row: { flexDirection: 'row' },
  label: { ...type.body, flex: 4, color: color.text },
  value: { ...type.body, flex: 6, color: color.text },
});
