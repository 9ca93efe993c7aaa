/*
 * Picks one of four views for contact tracing: a waiting sign, the attendance page, a short page
 * with the backup card and the scanning switch, or the full dashboard. The choice comes from
 * useServiceSide, whose result also feeds the figures at the bottom. useCounters holds what the
 * phone has seen; the scanning switch calls its begin and end, and Risks shows the result. The
 * store tells whether the user takes part and whether a key exists, which decides between the
 * switch and an introduction, and whether a backup is offered.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { Text } from '@/components/organism/Text';
import { settings } from '@/config/settings';
import { color, space, type } from '@/config/theme';
import { type OwnPage, openPage, usePage } from '@/navigation/go';
import { checkOwner } from '@/platform/fingerprint';
import { alert } from '@/platform/notices';
import { isAndroid } from '@/platform/os';
import { store, useAppSelector } from '@/store/store';
import { hasKey } from '@/tracing/identity';
import { useText } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { AttendanceService } from './AttendanceService';
import { EntryCard } from './Entry';
import { Figures, Risks } from './Risks';
import { ScanningSwitch } from './ScanningSwitch';
import { Logo } from './TracingPage';
import { useCounters, useServiceSide } from './useDashboard';
import { words } from './words';

/** Opens the health report after checking that the phone's owner asks for it, where the phone can do that. */
async function openReport(page: OwnPage) {
  // The answer 'none' opens the report just as 'right' does, so a phone that can't check its owner
  // doesn't lock them out. 'failed' gets a text of its own, because there the check itself went
  // wrong; any other answer is told that authentication is required.
  const found = await checkOwner('Sign in to Sentrova', 'Cancel');
  if (found === 'right' || found === 'none') page.open('Report');
  else if (found === 'failed') alert('Authentication Failed', wordOf(words, 'notChecked'));
  else alert('Authentication Failed', 'Authentication is required to access Report.');
}

/** The overview of contact tracing: whether it runs, what this phone has seen, and the country's figures. */
export function SentrovaDashboard() {
  const t = useText('sentrovaAbout');
  const service = useServiceSide();
  const page = usePage();
  const counters = useCounters();
  const takesPart = useAppSelector(state => state.sentrova.sentrovaUser);
  const reportDate = useAppSelector(state => state.sentrova.reportDate);
  // The selector hands out only a yes or no, so a changed key by itself doesn't redraw the page.
  const keyIsThere = useAppSelector(state => hasKey(state.sentrova.key));

  // This must come before the tests of isFull, which reads as true while the service hasn't
  // answered. Once the wait is over without an answer, the full dashboard shows.
  if (service.isWaiting) return <Waiting />;
  if (!service.isFull && !isAndroid) return <AttendanceService />;

  const backUp = () => {
    // The keys are read from the store at the moment of the press, so the QR page gets the current
    // pair and the private key isn't held by this component between renders.
    const { key, privateKey: bufferKey } = store.getState().sentrova;
    openPage('PrivateKeyQRCode', { key, bufferKey, from: 'mainScreen' });
  };
  // Users who don't take part get an explanation that they must close with its button, and the
  // owner check isn't started for them.
  const report = () =>
    takesPart
      ? void openReport(page)
      : alert(t('alertSentrova1'), t('alertSentrova2'), [{ text: 'OK' }], { cancelable: false });
  // Without a key this is `false`, which React draws as nothing, so both layouts can place it
  // unconditionally.
  const backup = keyIsThere && <EntryCard icon="key-outline" title={t('downloadQR')} onPress={backUp} />;
  const scanning = <ScanningSwitch onStart={counters.begin} onStop={counters.end} />;

  // Only Android gets here with a dashboard that isn't full, since other phones have already been
  // given the attendance page.
  if (!service.isFull) {
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        {backup}
        {scanning}
        <Text style={styles.text}>{t('comingSoon')}</Text>
      </ScrollView>
    );
  }
  // With a report date the health card offers an update and shows that date; without one it offers
  // a first report and has no second line.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.head}>
        <Logo isSmall />
        <View style={styles.lines}>
          {['Contact Tracing', 'Social Distance Alert', 'Risk Assessment & More'].map(line => (
            <Text key={line} style={styles.line}>
              {line}
            </Text>
          ))}
        </View>
      </View>
      <EntryCard
        icon="earth"
        title={t('webViewText')}
        text={t('subText')}
        onPress={() => openPage('WebViewScreen', { url: settings.links.healthMinistry ?? '', title: '' })}
      />
      {backup}
      {takesPart ? (
        scanning
      ) : (
        <EntryCard icon="bluetooth" title={t('activateSentrovaSerive')} onPress={() => openPage('LearnSentrova')} />
      )}
      <EntryCard
        icon="basket-outline"
        title="Buy COVID-19 Test kits & PPE"
        text="COVID-19 related products"
        onPress={() => alert(t('comingSoon'))}
      />
      <EntryCard
        icon="stethoscope"
        title={t(reportDate ? 'updateStatus' : 'reportStatus').trim()}
        text={reportDate && `${t('lastUpdate')}${reportDate}`}
        onPress={report}
      />
      <Risks counters={counters} />
      <Figures {...service} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.ground },
  content: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: space.l, gap: space.m },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.m },
  lines: { flexShrink: 1 },
  line: { ...type.label, fontWeight: '600', color: color.muted, textAlign: 'right' },
});
