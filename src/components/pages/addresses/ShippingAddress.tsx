import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { tellFailure } from '@/api/tellFailure';
import { FormPage } from '@/components/Layout/FormPage';
import { Waiting } from '@/components/Layout/Waiting';
import { type Address, addressOf, hasArea } from '@/components/organism/addresses/address';
import {
  addAddress,
  addressKinds,
  changeAddress,
  loadAddresses,
  removeAddress,
} from '@/components/organism/addresses/addressBook';
import { words } from '@/components/organism/addresses/words';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { ListRow } from '@/components/organism/ListRow';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useHasMoved } from '@/components/organism/loading/useHasMoved';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { openPage, type ScreenProps, usePage } from '@/navigation/go';
import { store, useAppSelector } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { useWords } from '@/translations/words';

export type AddressBookParams =
  | {
      /** The buyer's delivery addresses; left out, the addresses where a seller's goods are fetched. */
      shipping?: boolean;
      /** "mall": the courier prices these addresses, so they need an area. */
      from?: string;
      callBack?: (address: Address) => void;
      /** The address that is marked at first, in place of the chosen one. */
      prefilledAddress?: unknown;
      /** A place from the geocoder, for which a new address begins at once. */
      data?: unknown;
    }
  | undefined;

/** The user's addresses: one is chosen for the task at hand. */
export function ShippingAddress({ route }: ScreenProps<'ShippingAddress'>) {
  const page = usePage();
  const w = useWords(words);
  const { shipping = false, from, callBack, prefilledAddress, data: place } = route.params ?? {};
  const kind = shipping ? 'shipping' : 'pickUp';
  const { chosen, choose } = addressKinds[kind];
  const current = addressOf(useAppSelector(({ marketplace }) => marketplace[chosen]));
  const { data: addresses, isLoading, hasFailed, reload, edit } = useReply(signal => loadAddresses(kind, signal));
  const [marked, setMarked] = useState<string>();
  const { isBusy, busy } = useBusy();
  const markedId = marked ?? (addressOf(prefilledAddress) ?? current)?._id;
  // The buttons of the marked address open where the next row stood.
  const rows = addresses?.flatMap(({ _id }) => (_id === markedId ? [_id, 'buttons'] : [_id])) ?? [];
  const hasMoved = useHasMoved(rows);

  const byCourier = from === 'mall';
  const open = (more: { titleText: string; data?: Address; prefill?: unknown }) =>
    openPage(byCourier ? 'AddAddressForMall' : 'AddAddress', { ...more, isShipping: shipping, loadAllAddress: reload });
  const add = (prefill?: unknown) => open({ titleText: 'Add Address', ...(prefill !== undefined && { prefill }) });
  const change = (address: Address) => open({ titleText: 'Edit Address', data: address });

  const addThere = useEffectEvent(() => {
    if (place !== undefined) add(place);
  });
  useEffect(() => addThere(), []);

  const select = (address: Address) => {
    // Without an area the courier couldn't name a price.
    if (byCourier && !hasArea(address)) return change(address);
    store.dispatch(choose(address));
    page.close();
    callBack?.(address);
  };

  const drop = (id: string) => edit(all => all.filter(({ _id }) => _id !== id));
  useArrivedLate(removeAddress, ({ id }) => drop(id));
  useArrivedLate(addAddress, reload);
  useArrivedLate(changeAddress, reload);
  const remove = async ({ _id: id, fullName, address1 }: Address) => {
    const text = w('remove', { name: inSentence(fullName), street: inSentence(address1) });
    if (!(await page.ask({ text, yes: w('removeIt'), no: w('keepIt'), destroys: true }))) return;
    const end = await removeAddress({ kind, id });
    if (end.is === 'done') drop(id);
    else tellFailure(end);
  };

  if (!addresses) {
    return hasFailed && !isLoading ? <LoadFailure ground="light" onRetry={reload} /> : <Waiting />;
  }
  return (
    <FormPage>
      <Text role="heading" style={styles.title}>
        {shipping ? 'Select a Shipping address' : 'Select a pickup address'}
      </Text>
      <View role="radiogroup" style={styles.rows}>
        {addresses.map(address => (
          <AddressRow
            key={address._id}
            address={address}
            isMarked={address._id === markedId}
            lacksArea={byCourier && !hasArea(address)}
            onMark={() => setMarked(address._id)}
          >
            <View style={[styles.buttons, { pointerEvents: hasMoved ? 'none' : 'auto' }]}>
              <Button title="Select this address" onPress={() => select(address)} />
              <Button title="Edit address" look="outlined" onPress={() => change(address)} />
              <Button title="Remove address" look="outlined" onPress={() => void busy(() => remove(address))} />
            </View>
          </AddressRow>
        ))}
      </View>
      <ListRow title="Add new addess" onPress={() => add()} />
      <ModaLoading isVisible={isBusy} />
    </FormPage>
  );
}

type RowProps = {
  address: Address;
  isMarked: boolean;
  lacksArea: boolean;
  onMark: () => void;
  /** The buttons of the marked address. */
  children: React.ReactNode;
};

function AddressRow({ address, isMarked, lacksArea, onMark, children }: RowProps) {
  const t = useWords(words);
  const { themeColor } = useEdition();
  const { fullName, address1, address2, city, region, provinsi, kota, kecamatan, postal, phone, email } = address;
  const lines = [address1, address2, city && region && `${city},${region} `, provinsi, kota, kecamatan, postal];
  return (
    <View style={[styles.card, isMarked && { borderColor: themeColor }]}>
      <Pressable role="radio" aria-checked={isMarked} onPress={onMark} style={styles.row}>
        <Icon name={isMarked ? 'radiobox-marked' : 'radiobox-blank'} color={isMarked ? themeColor : color.faint} />
        <View style={styles.texts}>
          <Text style={styles.name}>{fullName}</Text>
          <Text style={styles.line}>{lines.filter(Boolean).join('\n')}</Text>
          <Text style={styles.small}>{phone}</Text>
          <Text style={styles.small}>{email}</Text>
          {lacksArea && <Text style={[styles.small, styles.wrong]}>{t('noArea')}</Text>}
        </View>
      </Pressable>
      {isMarked && children}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { ...type.heading, color: color.text },
  rows: { gap: space.m },
  card: { gap: space.s, padding: space.m, borderWidth: 1, borderColor: color.line, borderRadius: radius.m },
  buttons: { gap: space.s },
  row: { flexDirection: 'row', gap: space.m },
  texts: { flex: 1 },
  name: { ...type.body, fontWeight: '700', color: color.text },
  line: { ...type.body, color: color.text },
  small: { ...type.label, color: color.muted },
  wrong: { color: color.danger, marginTop: space.xs },
});
