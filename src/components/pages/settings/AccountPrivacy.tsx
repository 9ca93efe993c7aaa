/*
 * Lets users make their account private or public with a single switch. The switch shows local
 * state, which starts from the route's parameter and changes only when a save has succeeded.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { tellFailure } from '@/api/tellFailure';
import { saveSetting } from '@/components/organism/people/ownRecord';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useText } from '@/translations/useText';
import { SwitchRow } from './SettingsParts';

/** Switches between posts that everybody sees and posts for followers only. */
export function AccountPrivacy({ route }: ScreenProps<'AccountPrivacy'>) {
  const t = useText('accountPrivacy');
  const [isPrivate, setPrivate] = useState(route.params.isPrivate);
  const { busy } = useBusy();
  // Handles a save whose result comes in outside flip. Saves of other fields are ignored, and a
  // value other than true counts as public.
  useArrivedLate(saveSetting, ({ field, value }) => {
    if (field === 'accountPrivateMode') setPrivate(value === true);
  });

  // The event is reported before the save, so it counts attempts, failed ones included. After a
  // failure the switch keeps its old position.
  const flip = async () => {
    reportEvent('set_account_privacy', { private: !isPrivate });
    const end = await saveSetting({ field: 'accountPrivateMode', value: !isPrivate });
    if (end.is === 'done') setPrivate(!isPrivate);
    else tellFailure(end);
  };
  return (
    <ScrollView>
      <SwitchRow title={t('privateAccount')} value={isPrivate} onChange={() => void busy(flip)} />
      <Text style={styles.note}>{t('msg')}</Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  note: { ...type.label, color: color.muted, paddingHorizontal: space.l, paddingBottom: space.l },
});
