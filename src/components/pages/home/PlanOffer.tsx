/*
 * Shows a bottom sheet with an offer a short while after the home mounts, and hides it again when
 * the user answers. One boolean of local state drives it: a timer sets it, and the close icon, the
 * sheet's own dismissal and both buttons clear it. Accepting also opens another screen. The answer
 * isn't stored, so a fresh mount starts the wait again.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheet } from '@/components/organism/BottomSheet';
import { Button } from '@/components/organism/Button';
import { IconButton } from '@/components/organism/IconButton';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { navigate } from '@/navigation/go';
import { useText } from '@/translations/useText';

/** In ms: the user sees the home first. */
const DELAY = 1500;

/** Offers students a data plan, once while the home is open. */
export function PlanOffer() {
  const t = useText('novaren');
  const app = useText('app');
  const [isOpen, setOpen] = useState(false);
  // The empty dependency list starts the timer at mount and not at later renders, so a dismissed
  // sheet doesn't come back. The cleanup stops a timer that is still waiting when the home
  // unmounts within the 1500 ms.
  useEffect(() => {
    const timer = setTimeout(() => setOpen(true), DELAY);
    return () => clearTimeout(timer);
  }, []);
  const dismiss = () => setOpen(false);
  const activate = () => {
    // Closes first: a home that stays mounted under the next screen would otherwise still show the
    // sheet on return.
    dismiss();
    navigate('SubsudyKelmar');
  };
  const title = 'KELMAR Data Plan Special Offer';
  return (
    <BottomSheet isVisible={isOpen} onDismiss={dismiss} label={title}>
      <View style={styles.offer}>
        <View style={styles.heading}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <IconButton icon="close" label={app('close')} onPress={dismiss} />
        </View>
        <Image
          source={require('@/resource/banner/kelmar_mobile.webp')}
          style={styles.picture}
          resizeMode="cover"
          alt="Kuliah daring tanpa khawatir"
        />
        <Text style={styles.text}>{t('notificationKelmar')}</Text>
        <Button title={t('activateNow')} onPress={activate} />
        <Button title={t('activateLater')} look="text" onPress={dismiss} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  offer: { paddingHorizontal: space.l, paddingBottom: space.l },
  heading: { flexDirection: 'row', alignItems: 'center' },
  title: { ...type.heading, flex: 1, color: color.text },
  picture: { width: '100%', height: 170, borderRadius: radius.m },
  text: { ...type.body, color: color.muted, marginVertical: space.m },
});
