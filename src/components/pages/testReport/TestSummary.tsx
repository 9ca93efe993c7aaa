/*
 * Lists the results filed with this phone's key, and offers a row for adding another test and one
 * that opens the association's website. `useFiledTests` supplies the results and reloads them when
 * a report may have arrived, so the page keeps no copy of its own.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Image } from '@/components/organism/Image';
import { ListRow } from '@/components/organism/ListRow';
import { Text } from '@/components/organism/Text';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import { returnTo, usePage } from '@/navigation/go';
import { openOutside } from '@/platform/links';
import { useFiledTests } from './filedTests';
import { ResultPicture, Results } from './Results';
import { TestFlowHeader } from './TestFlowHeader';

/** The user's results, with a button for another test. */
export function TestSummary() {
  const page = usePage();
  // Without a tracing key the list is empty and nothing is sent. A request that fails throws
  // instead, so it can be told from having no results.
  const tests = useFiledTests();
  const { association } = settings.testKits;
  // The arrow function keeps a press event from reaching `page.close` as an argument.
  const close = () => page.close();
  return (
    <View style={styles.page}>
      <TestFlowHeader title="Test Results" onPress={close} />
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <Results tests={tests} none="No Data Available" />
        <View style={styles.card}>
          <ListRow title="Add a test Result " onPress={() => returnTo('RegisterBarCode')} />
        </View>
        <ResultPicture />
        <View style={styles.card}>
          <ListRow
            title="More about testing"
            subtitle={`Link to ${association}`}
            left={<Image source={require('@/resource/icons/Test_black.png')} style={styles.icon} />}
            onPress={() => void openOutside(`https://${association}`)}
          />
        </View>
        <Text style={styles.note}>You can edit and resubmit this information at any time.</Text>
        <View style={styles.buttons}>
          <Button title="Save Anonymously" onPress={close} style={styles.button} />
          <Button title="Cancel" look="outlined" onPress={close} style={styles.button} />
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * `page` serves the outer view and the scroll view, so both fill the height. `overflow` clips the
 * rows to the card's round corners.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { gap: space.l, padding: space.l, width: '100%', maxWidth: 520, alignSelf: 'center' },
  card: { borderWidth: 1, borderColor: color.line, borderRadius: radius.m, overflow: 'hidden' },
  icon: { width: 32, height: 32 },
  note: { ...type.label, color: color.muted, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: space.m },
  button: { flex: 1 },
});
