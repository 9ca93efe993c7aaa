import dayjs from 'dayjs';
import { StyleSheet } from 'react-native';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { inkOn } from '@/config/ink';
import { space } from '@/config/theme';

/** A line in the middle of a room: a date, or something that happened. */
export function RoomLine({ children, isDay = false }: { children: string; isDay?: boolean }) {
  const { themeComp } = useEdition();
  return <Text style={[styles.line, { color: inkOn(GROUND, themeComp) }, isDay && styles.day]}>{children}</Text>;
}

/** The date above a day's first message, in English everywhere: Mar 07, 2021. */
export const DaySeparator = ({ ts }: { ts: Date | string | null | undefined }) => (
  <RoomLine isDay>{ts ? dayjs(ts).locale('en').format('MMM DD, YYYY') : ''}</RoomLine>
);

const GROUND = '#f2efe1';

const styles = StyleSheet.create({
  line: {
    alignSelf: 'center',
    maxWidth: '84%',
    marginVertical: space.s,
    paddingHorizontal: space.s,
    paddingVertical: 3,
    borderRadius: 5,
    overflow: 'hidden',
    fontSize: 11,
    lineHeight: 15,
    textAlign: 'center',
    backgroundColor: GROUND,
  },
  day: { fontSize: 10, lineHeight: 14 },
});
