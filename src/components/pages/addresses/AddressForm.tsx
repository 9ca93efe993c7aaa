import { StyleSheet } from 'react-native';
import { isSame } from '@/api/once/same';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { sellerContactOf } from '@/api/shopToken';
import { tellFailure } from '@/api/tellFailure';
import { FormPage } from '@/components/Layout/FormPage';
import { Waiting } from '@/components/Layout/Waiting';
import { savingOf } from '@/components/organism/addresses/addressBook';
import { Button } from '@/components/organism/Button';
import { AreaFields } from '@/components/organism/forms/AreaFields';
import { type AreaPlace, loadPlaces, stillKnown } from '@/components/organism/forms/areas';
import { bodyOf, required } from '@/components/organism/forms/Form';
import { FormField } from '@/components/organism/forms/FormField';
import { useForm } from '@/components/organism/forms/useForm';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { store } from '@/store/store';
import { type AddressWay, addressFields, addressForms, addressStart, keysOf } from './addressForms';

export type AddressFormParams = {
  titleText: string;
  /** The buyer's delivery address; left out, the address where a seller's goods are fetched. */
  isShipping?: boolean;
  /** The address to change. */
  data?: unknown;
  /** A place from the geocoder, with which a new address begins. */
  prefill?: unknown;
  /** Called after saving, so that the address book loads again. */
  loadAllAddress?: () => void;
};
type Props = ScreenProps<keyof typeof addressForms>;

/** The form for a new or an existing address. The route's name tells which of the two forms it is. */
export function AddressForm({ route }: Props) {
  const needsPlaces = route.name === 'AddAddressForMall';
  const { data: places, hasFailed, isLoading, reload } = useReply(async () => (needsPlaces ? loadPlaces() : []));
  if (places) return <AddressEntries route={route} places={places} />;
  return hasFailed && !isLoading ? <LoadFailure ground="light" onRetry={reload} /> : <Waiting />;
}

function AddressEntries({ route, places }: Pick<Props, 'route'> & { places: readonly AreaPlace[] }) {
  const page = usePage();
  const { data, prefill, isShipping, loadAllAddress } = route.params;
  const kind = isShipping ? 'shipping' : 'pickUp';
  const way: AddressWay = addressForms[route.name];
  const keys = keysOf(way);
  const { isBusy, busy } = useBusy();
  const form = useForm(() => {
    const state = store.getState();
    const contact = isShipping ? undefined : sellerContactOf(state);
    const start = addressStart({ way, data, prefill, user: state.userData.user, contact });
    return { ...start, ...stillKnown(places, start) };
  });
  const { _id, phone, email } = form.start;
  /** A seller's phone and e-mail are those of their shop. */
  const isLocked = (name: string) => !isShipping && ((name === 'phone' && !!phone) || (name === 'email' && !!email));

  const address = () => ({ id: _id, kind, by: way.by, body: bodyOf(form.values(), keys) }) as const;
  const leave = () => {
    loadAllAddress?.();
    page.close();
  };
  useArrivedLate(savingOf(address()), arrived => isSame(arrived, address()) && leave());
  const save = async () => {
    const wrong = form.check(keys.map(key => required(key, 'Please fill all the details')));
    if (wrong) return alert('Error', wrong);
    const outcome = await savingOf(address())(address());
    if (outcome.is === 'done') leave();
    else tellFailure(outcome);
  };

  return (
    <FormPage>
      <Text role="heading" style={styles.title}>
        Add a new addess
      </Text>
      {way.entries.map(entry =>
        entry === 'area' ? (
          <AreaFields key={entry} form={form} places={places} />
        ) : (
          <FormField
            key={entry}
            form={form}
            name={entry}
            {...addressFields[entry]}
            label={way.labels[entry] ?? addressFields[entry].label}
            editable={!isLocked(entry)}
          />
        ),
      )}
      <Button title={data ? 'Edit address' : 'Add address'} busy={isBusy} onPress={() => void busy(save)} />
      <ModaLoading isVisible={isBusy} />
    </FormPage>
  );
}

const styles = StyleSheet.create({ title: { ...type.title, color: color.text } });
