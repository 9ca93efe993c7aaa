/*
 * Turns the headings and the contents of the open part into one flat array of rows for FlashList.
 * A part with a history is loaded here through useReply, while one with requests becomes a single
 * row that MoneyRequests fills. The content function picks the rows that fit the state of the
 * load, and draw turns each row into its component. Which part is open belongs to the parent, told
 * of presses through onToggle.
 */
import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useLate } from '@/components/organism/useLate';
import { type Activity, activitiesOf, type History } from '@/components/organism/wallet/activities';
import { SectionGround } from '@/components/organism/wallet/SectionSheet';
import { color, space, type } from '@/config/theme';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { MoneyRequests } from '../requests/MoneyRequests';
import { useFollowing } from '../useFollowing';
import { ActivityRow } from './ActivityRow';
import { EntryHeading } from './EntryHeading';

/**
 * The checks with 'in' tell the two shapes apart, so the key of the other shape must be absent,
 * not just undefined.
 */
export type HistoryPart = { label: string; history: History } | { label: string; requests: 'sent' | 'received' };

type Row =
  | { is: 'heading'; entry: HistoryPart }
  | { is: 'activity'; activity: Activity }
  | { is: 'requests'; of: 'sent' | 'received' }
  | { is: 'none' | 'failed' };

type Props = {
  entries?: readonly HistoryPart[];
  /**
   * With entries, this must be the same object as one of them, since the two are compared by
   * identity. An equal copy would leave its heading closed and its rows out.
   */
  open?: HistoryPart;
  onToggle?: (entry: HistoryPart) => void;
};

/**
 * The headings and the rows of the open part, in one list. So only the rows on the screen are drawn, however long a
 * history is.
 */
export function HistoryList({ entries = [], open, onToggle }: Props) {
  const t = useText('transactionHistory');
  const history = open && 'history' in open ? open.history : undefined;
  // Hooks can't be skipped, so without a history the loader gives an empty list and asks for
  // nothing.
  const reply = useReply(async signal => (history ? activitiesOf(history, signal) : []), history);
  const { data, isLoading, hasFailed, reload } = reply;
  const isWaiting = useLate(isLoading && !data, 300);
  useFollowing(
    reply,
    useAppSelector(state => state.userData.balance),
  );

  const content = (): Row[] => {
    if (open && 'requests' in open) return [{ is: 'requests', of: open.requests }];
    // With nothing open this must come before the look at data, or the loader's empty list would
    // show as "no transaction".
    if (!history) return [];
    // Data outranks a failure. Without data, the failure row shows only when no load is running,
    // so it is gone during a retry.
    if (!data) return hasFailed && !isLoading ? [{ is: 'failed' }] : [];
    return data.length ? data.map(activity => ({ is: 'activity', activity })) : [{ is: 'none' }];
  };
  const below = content();
  // The open part's rows go right after its heading: with four entries and three activities in the
  // first, the list is one heading, three activities, then three headings. Without entries the
  // rows stand alone.
  const rows: Row[] = entries.length
    ? entries.flatMap(entry => [{ is: 'heading' as const, entry }, ...(entry === open ? below : [])])
    : below;

  const draw = (row: Row) => {
    switch (row.is) {
      case 'heading':
        return (
          <EntryHeading label={row.entry.label} isOpen={row.entry === open} onPress={() => onToggle?.(row.entry)} />
        );
      case 'activity':
        return <ActivityRow activity={row.activity} />;
      case 'requests':
        return <MoneyRequests key={row.of} of={row.of} />;
      case 'failed':
        return <LoadFailure ground="light" onRetry={reload} />;
      case 'none':
        return <Text style={styles.none}>{t('noTransaction')}</Text>;
    }
  };

  return (
    <View style={styles.page}>
      <SectionGround />
      <FlashList
        data={rows}
        renderItem={({ item }) => <View style={styles.row}>{draw(item)}</View>}
        getItemType={({ is }) => is}
        keyExtractor={(row, place) => (row.is === 'heading' ? row.entry.label : `${row.is} ${place}`)}
        maintainVisibleContentPosition={{ disabled: true }}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      />
      <ModaLoading isVisible={isWaiting} desc="loading..." />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { padding: space.m },
  row: { backgroundColor: color.surface },
  none: { ...type.body, padding: space.l, color: color.muted, textAlign: 'center' },
});
