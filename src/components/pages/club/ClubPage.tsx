/*
 * Frames its children as one step of the club's registration, with the logo and a heading above
 * them inside `FormPage`. It keeps no state. The membership form and the choice of payment both
 * use it, so a change to the head shows on both.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';

/** A page of the car club's registration, under its logo. */
export const ClubPage = ({ children }: { children: ReactNode }) => (
  <FormPage>
    <View style={styles.head}>
      <Image source={require('@/resource/images/lintro.png')} style={styles.logo} resizeMode="contain" alt="Lintro" />
      <Text role="heading" style={styles.title}>
        Registration{' '}
      </Text>
    </View>
    {children}
  </FormPage>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  logo: { width: 120, height: 48 },
  title: { ...type.title, color: color.text },
});
