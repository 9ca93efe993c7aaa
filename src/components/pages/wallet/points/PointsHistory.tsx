import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useLate } from '@/components/organism/useLate';
import { SectionGround } from '@/components/organism/wallet/SectionSheet';
import { color, space, type } from '@/config/theme';
import { useAppSelector } from '@/store/store';
import { useFollowing } from '../useFollowing';
import { type PointsMove, pointsHistory } from './points';

type Look = { label: string; sign: string; ink: string };

const looks: Record<string, Look | undefined> = {
  received: { label: 'Received', sign: '+', ink: color.success },
  sent: { label: 'Sent', sign: '-', ink: color.danger },
};

export function PointsHistory() {
  const reply = useReply(pointsHistory);
  const { data, isLoading, hasFailed, reload } = reply;
  const isWaiting = useLate(isLoading && !data, 300);
  useFollowing(
    reply,
    useAppSelector(state => state.wallet.vuzeZovaro),
  );
  return (
    <View style={styles.page}>
      <SectionGround />
      {!data && hasFailed && !isLoading ? (
        <LoadFailure ground="light" onRetry={reload} />
      ) : (
        <FlashList
          data={data ?? []}
          renderItem={({ item }) => <PointsHistoryRow item={item} />}
          keyExtractor={(_, place) => String(place)}
          maintainVisibleContentPosition={{ disabled: true }}
          showsVerticalScrollIndicator={false}
          ListEmptyComponent={data && <Text style={styles.none}>{'There is no  history'}</Text>}
        />
      )}
      <ModaLoading isVisible={isWaiting} desc="loading..." />
    </View>
  );
}

function PointsHistoryRow({ item }: { item: PointsMove }) {
  const { label, sign, ink } = looks[item.type] ?? { label: '', sign: '', ink: color.text };
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={styles.title}>
          {label} from {item.senderUsername}
        </Text>
        <Text style={styles.date}>{item.createdAt}</Text>
      </View>
      <Text style={[styles.points, { color: ink }]}>
        {sign}
        {item.vuzeZovaro}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.line,
    backgroundColor: color.surface,
  },
  texts: { flex: 7 },
  title: { ...type.body, color: color.text },
  date: { fontSize: 14, lineHeight: 20, color: color.muted },
  points: { flex: 3, fontSize: 15, lineHeight: 22, fontWeight: '600', textAlign: 'center' },
  none: { ...type.body, lineHeight: 50, color: color.muted, textAlign: 'center', backgroundColor: color.surface },
});
