/*
 * Introduces tracing in one paragraph and leads on to StartSentroService if this phone has a key,
 * or else to PrivateKey.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { hasKey } from '@/tracing/identity';
import { useText } from '@/translations/useText';
import { ForwardButton, TracingPage } from './TracingPage';

export function LearnSentrova() {
  const page = usePage();
  const t = useText('learnAboutSentrova');
  // hasKey is asked at the press, so a key made since the last drawing counts. The next page
  // replaces this one.
  return (
    <TracingPage hasBanner>
      <Text style={styles.text}>{t('para1')}</Text>
      <ForwardButton
        title={t('continue')}
        onPress={() => page.replace(hasKey() ? 'StartSentroService' : 'PrivateKey')}
      />
    </TracingPage>
  );
}

const styles = StyleSheet.create({ text: { ...type.body, color: color.text } });
