/*
 * Offers the registrations that are switched on, each behind a button that replaces this page with
 * the form. Two things decide what appears: the switches from `askRegistrations`, and `hide`,
 * which tells that the user has a shop already. If no offer is left for this user, a text says
 * that it comes later. The terms can be opened in any case once the switches are known.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { ownShopOf } from '@/api/shopToken';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { askRegistrations } from '@/components/organism/featureSwitches';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { openMerchantTerms } from './Agreement';
import { useNeeded } from './useRegistration';

export type SellerOptionsParams = {
  /** The user has a shop already. */
  hide?: boolean;
  /** The page that the user comes from: "sidebar" or "listingDetails". */
  fromHamburger?: string;
};
type Props = ScreenProps<'SellerOptions'>;

/**
 * The order here is the order on the page. `as const` keeps the literal keys, so that `t` gets
 * known keys and not just strings.
 */
const benefits = ['prosellerText1', 'proSellerText2', 'proSellerText3'] as const;

/** The ways to become a seller or to sell more, if the edition offers them. */
export function SellerOptions({ route }: Props) {
  const page = usePage();
  const t = useText('sellerOptions');
  const { themeColor } = useEdition();
  // The page can be opened without params; the user then counts as someone without a shop.
  const { hide = false, fromHamburger } = route.params ?? {};
  // Needed for the last button only, which is for owners whose shop isn't in the mall yet. It
  // passes 'SellerOptions' as `fromHamburger`, while the other registrations pass on the value
  // that this page was given.
  const shop = useAppSelector(ownShopOf);
  const open = useNeeded(askRegistrations);
  if (!open) return <Waiting />;

  // A basic account is a first shop, so an owner isn't offered one even if it is switched on.
  const offersBasic = !hide && open.basic;
  // Either a text or false, and false draws nothing. For an owner the basic switch doesn't count:
  // with only `basic` open, an owner reads `proSellerComingText`, while a user without a shop gets
  // the basic button and no such text.
  const comesLater = hide
    ? !open.proSeller && !open.merchant && t('proSellerComingText')
    : !open.basic && !open.proSeller && !open.merchant && t('merchantComingText');

  return (
    <ScrollView style={styles.page} contentContainerStyle={{ paddingBottom: space.xl }}>
      <Image
        source={require('@/resource/banner/proSellerBanner.webp')}
        style={styles.banner}
        resizeMode="cover"
        alt=""
      />
      <View style={styles.blocks}>
        <Button title={t('termAndConditons')} onPress={openMerchantTerms} />
        {offersBasic && (
          <>
            <Text style={styles.bold}>{t('basicSellerText')}</Text>
            <Button
              title={t('basicButton')}
              onPress={() =>
                page.replace('BasicSellerAccount', {
                  title: 'Pro Item For Sell',
                  from: 'withOutSignUp',
                  fromHamburger,
                })
              }
            />
          </>
        )}
        {comesLater && <Text style={[styles.bold, styles.later, { color: themeColor }]}>{comesLater}</Text>}
        {open.proSeller && (
          <>
            <Text role="heading" style={styles.bold}>
              {t('proSellerText')}
            </Text>
            {benefits.map(benefit => (
              <View key={benefit} style={styles.benefit}>
                <Image source={require('@/resource/icons/Checkmark.png')} style={styles.check} alt="" />
                <Text style={styles.text}>{t(benefit)}</Text>
              </View>
            ))}
            <Button
              title={t('proSellerButton')}
              onPress={() => page.replace('ProSellerRegistration', { fromHamburger })}
            />
          </>
        )}
        {open.merchant && (
          <Button title={t('merchantButton')} onPress={() => page.replace('MerchantRegistration', { fromHamburger })} />
        )}
        {hide && shop && shop.shopFor !== 'mall' && (
          <Button
            title={t('updateToMall')}
            onPress={() => page.replace('ProSellerRegistration', { fromHamburger: 'SellerOptions' })}
          />
        )}
      </View>
    </ScrollView>
  );
}

/**
 * `blocks` stops growing at 480 and stays centred on wide screens, while the banner keeps the full
 * width.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  banner: { width: '100%', height: 220 },
  blocks: { width: '100%', maxWidth: 480, alignSelf: 'center', gap: space.l, padding: space.l },
  bold: { ...type.body, fontWeight: '700', color: color.text },
  later: { textAlign: 'center', paddingVertical: space.l },
  benefit: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  check: { width: 24, height: 24 },
  text: { ...type.body, flex: 1, color: color.text },
});
