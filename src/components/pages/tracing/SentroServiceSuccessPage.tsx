/*
 * Confirms that tracing is on, names what this phone can't do and warns against sharing the
 * private key. It reads no key, only translated texts. What stands at the end depends on a feature
 * switch, so that the user has either a way to the dashboard or the scanning control right here.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureSwitches } from '@/components/organism/featureSwitches';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { openTab, usePage } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { Limits } from './Limits';
import { ScanningSwitch } from './ScanningSwitch';
import { ForwardButton, TextPoint, TracingPage } from './TracingPage';

/** Says that tracing is on. The key itself isn't shown. */
export function SentroServiceSuccessPage() {
  const page = usePage();
  const t = useText('sentrovaSuccess');
  // With showSentrova the page ends in a button to the dashboard. Without it the scanning switch
  // takes that place.
  const { switches } = useFeatureSwitches();
  // Closes this page before opening the tab, so that it isn't left open behind the dashboard.
  const goToDashboard = () => {
    page.close();
    openTab('SentrovaMain', 'SentrovaDashboard');
  };
  return (
    <TracingPage>
      <Text role="heading" style={styles.title}>
        {t('successMsg1')}
      </Text>
      <View style={styles.line} />
      <TextPoint icon="check-circle-outline" tint={color.success}>
        <Text style={styles.again}>{t('successMsg1')}</Text>
      </TextPoint>
      <View style={styles.line} />
      <Limits />
      <TextPoint icon="key-outline">
        <Text style={styles.key}>{t('privateKey')}</Text>
      </TextPoint>
      <TextPoint icon="alert-outline" tint={color.danger}>
        <Text style={styles.warning}>{t('dontShare')}</Text>
      </TextPoint>
      {switches.showSentrova ? (
        <ForwardButton title={t('goToDashBoard')} onPress={goToDashboard} />
      ) : (
        <ScanningSwitch />
      )}
    </TracingPage>
  );
}

/**
 * hairlineWidth is the thinnest line the screen can draw, so the dividers stay fine at any pixel
 * density.
 */
const styles = StyleSheet.create({
  title: { ...type.heading, fontWeight: '700', color: '#12364c' },
  line: { height: StyleSheet.hairlineWidth, marginVertical: space.xs, backgroundColor: color.faint },
  again: { ...type.label, fontWeight: '700', color: color.muted },
  key: { ...type.body, fontWeight: '700', color: color.text },
  warning: { ...type.body, fontWeight: '700', color: color.danger },
});
