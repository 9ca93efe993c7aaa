import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { ScanSheet } from '@/components/organism/scan/ScanSheet';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { store, useAppSelector } from '@/store/store';
import { hasKey, makeIdentity } from '@/tracing/identity';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { ScanningSwitch } from './ScanningSwitch';
import { ForwardButton, TracingPage } from './TracingPage';
import { words } from './words';

/** Makes the key to which all reports belong, or imports that of an earlier phone. */
export function PrivateKey({ route }: ScreenProps<'PrivateKey'>) {
  const page = usePage();
  const t = useText('PrivateKey');
  const w = useWords(words);
  const from = route.params?.from ?? '';
  const isThere = useAppSelector(({ sentrova }) => hasKey(sentrova.key));
  const takesPart = useAppSelector(({ sentrova }) => sentrova.sentrovaUser);
  const { isBusy, busy } = useBusy();
  const [isScanning, setScanning] = useState(false);

  const [wasThere] = useState(isThere);

  const make = async () => {
    if (!(await makeIdentity())) alert('', w('noKey'));
  };
  /**
   * Shows a new key for the user to save, even if the tracing service made it. After a scan, the scanner itself opens
   * the next page.
   */
  const showKey = useEffectEvent(() => {
    const { key, privateKey: bufferKey } = store.getState().sentrova;
    if (!isScanning) page.replace('PrivateKeyQRCode', { key, bufferKey, from });
  });
  useEffect(() => {
    if (isThere && !wasThere) showKey();
  }, [isThere, wasThere]);
  return (
    <>
      <TracingPage hasBanner>
        <Text style={styles.text}>{t('para1')}</Text>
        {/* In some editions tracing can only be switched off here. */}
        {takesPart && <ScanningSwitch />}
        {!isThere && <ForwardButton title={t('generate')} onPress={() => void busy(make)} />}
        <ForwardButton title={t('import')} onPress={() => setScanning(true)} />
      </TracingPage>
      <ScanSheet isOpen={isScanning} onClose={() => setScanning(false)} from={from} />
      <ModaLoading isVisible={isBusy} desc="generating..." />
    </>
  );
}

const styles = StyleSheet.create({ text: { ...type.body, color: color.text } });
