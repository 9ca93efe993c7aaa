import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { useChange } from '@/components/organism/loading/useChange';
import { saveSetting } from '@/components/organism/people/ownRecord';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useText } from '@/translations/useText';
import { SwitchRow } from './SettingsParts';

/** Whether everybody sees the user's posts, or only followers. */
export function AccountPrivacy({ route }: ScreenProps<'AccountPrivacy'>) {
  const t = useText('accountPrivacy');
  const [isPrivate, setPrivate] = useState(route.params.isPrivate);
  const { make } = useChange();
  useArrivedLate(saveSetting, ({ field, value }) => {
    if (field === 'accountPrivateMode') setPrivate(value === true);
  });

  const flip = async () => {
    reportEvent('set_account_privacy', { private: !isPrivate });
    const isDone = await make(() => saveSetting({ field: 'accountPrivateMode', value: !isPrivate }));
    if (isDone) setPrivate(!isPrivate);
  };
  return (
    <ScrollView>
      <SwitchRow title={t('privateAccount')} value={isPrivate} onChange={() => void flip()} />
      <Text style={styles.note}>{t('msg')}</Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  note: { ...type.label, color: color.muted, paddingHorizontal: space.l, paddingBottom: space.l },
});
