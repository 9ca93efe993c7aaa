/*
 * Shows where a purchase will be delivered and leads to the page where that can be changed. The
 * address comes from the store through a hook that the confirmation page uses too, so the box and
 * the purchase there start from the same value. Whether a courier delivers decides which parts of
 * the address are shown, whether a missing area is pointed out, and which page a press opens.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { type Address, addressOf, hasArea } from '@/components/organism/addresses/address';
import { words } from '@/components/organism/addresses/words';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';

/**
 * Selects just the stored address, then converts it with addressOf outside the selector. The
 * result can be undefined, so callers must handle a buyer without an address.
 */
export const useShippingAddress = () => addressOf(useAppSelector(({ marketplace }) => marketplace.shippingAddress));

/**
 * Drops empty parts before joining, so no separator is doubled. The parts 'Main St 1', '' and
 * 'Bogor' with ',' and the postal code '16110' give 'Main St 1,Bogor-16110'. An empty postal code
 * adds no hyphen.
 */
const joined = (parts: readonly string[], by: string, postal: string) =>
  parts.filter(Boolean).join(by) + (postal && `-${postal}`);

/** The delivery address, with a way to choose another one. For a courier it needs an area too. */
export function AddressBox({ byCourier }: { byCourier: boolean }) {
  const t = useText('MarketPlaceHome');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const address = useShippingAddress();
  // Stays false when there is no address at all. That case has its own text and must lead to the
  // address list, not to the editor.
  const lacksArea = byCourier && address !== undefined && !hasArea(address);
  // An address without an area opens in the editor, already filled in; otherwise the list opens.
  // Spreading false adds nothing, so `from` is absent unless a courier delivers.
  const open = () =>
    lacksArea
      ? openPage('AddAddressForMall', { titleText: 'Edit Address', data: address, isShipping: true })
      : openPage('ShippingAddress', { shipping: true, ...(byCourier && { from: 'mall' }) });
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.heading}>
        {t('shippingAddress')}
      </Text>
      <Pressable role="button" onPress={open} style={({ pressed }) => [styles.box, pressed && styles.pressed]}>
        <View style={styles.texts}>
          {address ? <AddressTexts address={address} byCourier={byCourier} /> : <Text>Add shipping address</Text>}
          {lacksArea && <Text style={styles.wrong}>{w('noArea')}</Text>}
        </View>
        <Icon name={address ? 'pencil' : 'plus'} color={themeColor} />
      </Pressable>
    </View>
  );
}

function AddressTexts({ address, byCourier }: { address: Address; byCourier: boolean }) {
  // The courier's line uses provinsi, kota and kecamatan where the other one uses city and region.
  // Both end with the postal code.
  const { fullName, address1, address2, city, region, provinsi, kota, kecamatan, postal, phone, email } = address;
  return (
    <>
      <Text style={styles.name}>{fullName}</Text>
      <Text style={styles.text}>
        {byCourier
          ? joined([address1, address2, provinsi, kota, kecamatan], ',', postal)
          : joined([address1, address2, city, region], ' ', postal)}
      </Text>
      <Text style={styles.text}>{phone}</Text>
      <Text style={styles.text}>{email}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  section: { gap: space.s },
  heading: { ...type.heading, color: color.text },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.m,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.m,
  },
  pressed: { backgroundColor: color.ground },
  texts: { flex: 1, gap: 2 },
  name: { ...type.body, fontWeight: '700', color: color.text },
  text: { ...type.label, color: color.text },
  wrong: { ...type.label, color: color.danger },
});
