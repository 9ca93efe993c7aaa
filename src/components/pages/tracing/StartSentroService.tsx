/*
 * Shows the terms for contact tracing, with a start button that hands over to useActivation. That
 * hook deals with sign-in, permissions and keys, and reports back through the callback given here,
 * which leads to the success page. While it signs, a loading window covers the wait, and its login
 * prompt is drawn here when it has one.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { openOutside } from '@/platform/links';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Limits } from './Limits';
import { ForwardButton, TextPoint, TracingPage } from './TracingPage';
import { useActivation } from './useActivation';
import { words } from './words';

/** The number of characters of the first point that show at once. */
const BEGINNING = 80;

/** Switches contact tracing on. */
export function StartSentroService() {
  const page = usePage();
  const t = useText('startSentroSerices');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const [isWhole, setWhole] = useState(false);
  // The success page takes this page's place, so going back from there doesn't return to the start
  // button.
  const activation = useActivation(() => page.replace('SentroServiceSuccessPage'));
  const first = t('point1');
  // A first point of 100 characters shows 80, then dots and the link; one of exactly 80 shows
  // whole without a link. Pressing the link sets isWhole for good, as nothing folds the text
  // again.
  const isCut = first.length > BEGINNING && !isWhole;
  // The loading window and the login prompt stand beside the page, not among its scrolled points,
  // and must stay rendered for activation to show its progress.
  return (
    <>
      <TracingPage hasBanner>
        <Limits />
        <TextPoint icon="shield-check-outline">
          <Text style={styles.text}>
            {isCut ? `${first.slice(0, BEGINNING)}... ` : first}
            {isCut && (
              <Text role="link" style={[styles.link, { color: themeColor }]} onPress={() => setWhole(true)}>
                {w('seeMore')}
              </Text>
            )}
          </Text>
        </TextPoint>
        <TextPoint icon="file-document-outline">
          <Text role="link" style={styles.text} onPress={() => void openOutside(settings.links.tracingTerms ?? '')}>
            {t('point2')}
            <Text style={[styles.link, { color: themeColor }]}>{t('terms')}</Text>
            {t('point4')}
          </Text>
        </TextPoint>
        <TextPoint icon="bluetooth">
          <Text style={styles.text}>{t('point3')}</Text>
        </TextPoint>
        <ForwardButton title={t('start')} onPress={activation.start} />
      </TracingPage>
      <ModaLoading isVisible={activation.isSigning} desc={t('settingKeys')} />
      {activation.loginPrompt}
    </>
  );
}

const styles = StyleSheet.create({
  text: { ...type.body, color: color.text },
  link: { ...type.body, fontWeight: '700' },
});
