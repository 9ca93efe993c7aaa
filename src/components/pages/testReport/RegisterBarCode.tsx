/*
 * Lets the user start either kind of report and lists the results already filed. Both ways in are
 * wrapped by `begin`, which lets them through only if there is a tracing address and otherwise
 * offers to make a key. The pending answer about the tested person is asked for once, when the
 * page is first drawn, and travels with the page parameters to the summary at the end of the
 * report. The list and the pull to refresh share one `tests` object.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { RefreshScroll } from '@/components/Layout/RefreshScroll';
import { Button } from '@/components/organism/Button';
import { Icon, type IconName } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { openPage, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { useFiledTests, useTracingAddress } from './filedTests';
import { askTestedPerson } from './person';
import { ResultPicture, Results } from './Results';
import { TestFlowHeader } from './TestFlowHeader';

/** The page from which both kinds of reports start, and to which they return. */
export function RegisterBarCode() {
  const page = usePage();
  const t = useText('testResult');
  // An empty address counts as having no key. This one flag guards both ways in and also decides
  // whether the button for making a key is shown.
  const hasKey = useTracingAddress() !== '';
  // Held here and not in Results, because RefreshScroll needs its `reload` as well.
  const tests = useFiledTests();
  // Asked now, so that the answer is there at the end of a report.
  const [customer] = useState(askTestedPerson);
  const close = () => page.close();
  const makeKey = () => page.replace('PrivateKey', { from: 'TestKit' });
  // Called while drawing, it only returns the press handler; the check runs on the press. With a
  // key, `start` opens the first step at once. Without one, `start` is never called: "Okay" goes
  // to the key page, and the user has to choose the kind of report again afterwards.
  const begin = (start: () => void) => () => {
    if (hasKey) return start();
    alert('Alert', 'Please generate private key to store your data in blockchain', [
      { text: 'cancel', style: 'cancel' },
      { text: 'Okay', onPress: makeKey },
    ]);
  };
  return (
    <View style={styles.page}>
      <TestFlowHeader title={t('header')} onPress={close} />
      <RefreshScroll onRefresh={tests.reload} style={styles.page} contentContainerStyle={styles.content}>
        <Way
          icon="qrcode-scan"
          title="Report test issued by your organization"
          hint="(e.g. your employer or school)"
          onPress={begin(() => openPage('ScanBarStep1', { customer }))}
        />
        <Way
          icon="file-document"
          title="Report test from other source"
          hint="(e.g. hospital, health clinic, doctor, laboratory, etc.)"
          onPress={begin(() => openPage('SampleCollection', { from: 'otherTest', customer }))}
        />
        {!hasKey && <Button title={t('generatePrivatekey')} look="outlined" onPress={makeKey} />}
        <Text role="heading" style={styles.heading}>
          Test Results
        </Text>
        <Results tests={tests} none="No results available" />
        <ResultPicture />
        <Button title="Done" onPress={close} />
      </RefreshScroll>
    </View>
  );
}

type WayProps = { icon: IconName; title: string; hint: string; onPress: () => void };

/**
 * The label for screen readers is the title alone, so the hint is there only for the eye.
 */
function Way({ icon, title, hint, onPress }: WayProps) {
  const { themeColor } = useEdition();
  return (
    <Pressable
      role="button"
      aria-label={title}
      onPress={onPress}
      style={({ pressed }) => [styles.way, { backgroundColor: themeColor }, pressed && styles.pressed]}
    >
      <Icon name={icon} size={28} color={color.white} />
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.hint}>{hint}</Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { gap: space.l, padding: space.l, width: '100%', maxWidth: 520, alignSelf: 'center' },
  heading: { ...type.heading, color: color.text },
  way: { flexDirection: 'row', alignItems: 'center', gap: space.l, padding: space.l, borderRadius: radius.m },
  pressed: { opacity: 0.8 },
  texts: { flex: 1, gap: 2 },
  title: { ...type.body, fontWeight: '700', color: color.white },
  hint: { ...type.label, color: color.white },
});
