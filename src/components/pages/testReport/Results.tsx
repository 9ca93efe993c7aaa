/*
 * Lists filed results as numbered rows, and each row opens its result in full. Loading, failure
 * and an empty list each have their own display, all taken from the `tests` object of the caller.
 * The day in a row's title comes from `testDay`, which the page with the details uses too, in
 * another format.
 */
import dayjs from 'dayjs';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { at, text } from '@/api/read';
import { Image } from '@/components/organism/Image';
import { ListRow } from '@/components/organism/ListRow';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useWords } from '@/translations/words';
import type { useFiledTests } from './filedTests';
import { words } from './words';

/** The day of a test; empty if it can't be read. */
export function testDay(result: unknown, format: 'DD-MM-YYYY' | 'YYYY.MM.DD'): string {
  // A sample collected on 2 May 2021 gives `02-05-2021` in the first format and `2021.05.02` in
  // the second.
  const moment = dayjs(text(at(result, 'sampleCollectedAt')));
  return moment.isValid() ? moment.format(format) : '';
}

/** The user's own results, or the text `none`. */
export function Results({ tests, none }: { tests: ReturnType<typeof useFiledTests>; none: string }) {
  const w = useWords(words);
  const { themeColor } = useEdition();
  // The default list lets `length` and `map` work before there is data. Failure is checked apart
  // from the rows, so after a failed reload any rows still held stay in view, with the retry below
  // them. The text `none` needs both an empty list and no failure.
  const { data = [], isLoading, hasFailed, reload } = tests;
  if (isLoading) return <ActivityIndicator size="large" color={themeColor} style={styles.space} />;
  return (
    <>
      {data.length > 0 && (
        <View style={styles.rows}>
          {data.map((result, index) => (
            <View
              // biome-ignore lint/suspicious/noArrayIndexKey: a report has no name of its own
              key={index}
              style={index > 0 && styles.line}
            >
              <ListRow
                title={`${index + 1}. ${testDay(result, 'DD-MM-YYYY')}`}
                subtitle={text(at(result, 'testBy'))}
                onPress={() => openPage('TestDetails', { item: result })}
              />
            </View>
          ))}
        </View>
      )}
      {hasFailed ? (
        <LoadFailure ground="light" text={w('noResults')} onRetry={reload} />
      ) : (
        data.length === 0 && <Text style={[styles.space, styles.none]}>{none}</Text>
      )}
    </>
  );
}

export const ResultPicture = () => (
  <Image source={require('@/resource/images/Test_Result.png')} resizeMode="contain" style={styles.picture} />
);

const styles = StyleSheet.create({
  space: { paddingVertical: space.xl },
  none: { ...type.body, color: color.muted, textAlign: 'center' },
  rows: { borderWidth: 1, borderColor: color.line, borderRadius: radius.m, overflow: 'hidden' },
  line: { borderTopWidth: 1, borderTopColor: color.line },
  picture: { width: 160, height: 160, alignSelf: 'center' },
});
