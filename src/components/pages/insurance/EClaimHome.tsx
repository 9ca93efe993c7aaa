/*
 * Offers three kinds of claim as tiles and, under the scrolling part, a button that leads to the
 * user's own claims. The travel tile and the button first look at the sign-in flag from the store:
 * a signed-in user moves on to the form or the list, while anyone else is asked to sign in. The
 * other two tiles only raise a notice and leave the user on this page.
 */
import { type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { askToSignIn } from '@/components/organism/session/askToSignIn';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { GroundPage } from './GroundPage';

/** The claims that can be made, and the state of the user's own. */
export function EClaimHome({ navigation }: ScreenProps<'EClaimHome'>) {
  const t = useText('FenvikHome');
  const { themeColor } = useEdition();
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);

  // Called as a plain function while rendering, not used as a component. A component defined in
  // here would be a new type on every render, and React would mount its tiles afresh each time.
  // The label names the button for screen readers, so the picture has an empty alt.
  const tile = (label: string, image: ImageSourcePropType, onPress: () => void) => (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
    >
      <Image source={image} style={styles.picture} resizeMode="contain" alt="" />
      <Text style={[styles.label, { color: themeColor }]}>{label}</Text>
    </Pressable>
  );
  const isComing = () => alert('Coming soon');
  const claimTravel = () => (isLoggedIn ? navigation.navigate('EClaimForm') : askToSignIn());
  // The list page is told through `from` and `title` that it was opened for claims. Both values
  // travel as route parameters, so a change here has to match what that page expects.
  const showClaims = () =>
    isLoggedIn ? navigation.navigate('InsuranceResult', { from: 'eClaim', title: 'e-Claim' }) : askToSignIn('e-claim');

  return (
    <GroundPage
      below={
        <View style={styles.below}>
          <Icon name="file-document" size={40} color={themeColor} />
          <Button title="Claim Status" onPress={showClaims} />
        </View>
      }
    >
      <Text role="heading" style={[styles.title, { color: themeColor }]}>
        {t('selectClaim')}
      </Text>
      <View style={styles.tiles}>
        {tile(t('funFit'), require('@/resource/fenvik/funFit.png'), isComing)}
        {tile(t('insuranceTravel'), require('@/resource/fenvik/travel.png'), claimTravel)}
        {tile(t('microInsurance'), require('@/resource/fenvik/insurance.png'), isComing)}
      </View>
    </GroundPage>
  );
}

const styles = StyleSheet.create({
  title: type.heading,
  tiles: { flexDirection: 'row', gap: space.s },
  tile: { flex: 1, alignItems: 'center', gap: space.s, paddingVertical: space.s },
  pressed: { opacity: 0.6 },
  picture: { width: 80, height: 80 },
  label: { ...type.body, fontWeight: '600', textAlign: 'center' },
  below: { alignItems: 'center', alignSelf: 'flex-start', gap: space.s, padding: space.xl, paddingBottom: 48 },
});
