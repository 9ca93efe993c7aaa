import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { call } from '@/api/call';
import { at, isRecord, list, text } from '@/api/read';
import { type Address, addressOf } from '@/components/organism/addresses/address';
import { Choice } from '@/components/organism/Choice';
import { FieldLabel } from '@/components/organism/FieldLabel';
import type { Form } from '@/components/organism/forms/Form';
import { FormField } from '@/components/organism/forms/FormField';
import { Marked } from '@/components/organism/forms/Marked';
import { useEntry } from '@/components/organism/forms/useForm';
import { Image } from '@/components/organism/Image';
import { ListRow } from '@/components/organism/ListRow';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { askCategories, type Category, categoriesOf } from '@/components/organism/market/catalogue';
import { priceOf } from '@/components/organism/market/price';
import { Text } from '@/components/organism/Text';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { color, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Chips } from './Chips';
import type { ListingEntries } from './listingEntries';
import { OptionSheet } from './OptionSheet';
import { discountAt, type Listing } from './ownListings';
import { PressField } from './PressField';
import { words } from './words';

type Props = { form: Form<ListingEntries> };

export const FormNote = ({ children }: { children: string }) => <Text style={styles.note}>{children}</Text>;

export function SwitchField({ form, name, label }: Props & { name: 'makeOffer' | 'sellToMerchant'; label: string }) {
  const { value } = useEntry(form, name);
  return (
    <View style={styles.wide}>
      <ListRow title={label} checked={value} onPress={() => form.put(name, !value)} />
    </View>
  );
}

/**
 * The fields for the category and its part. Some pages pass on only the categories that they show, so all are loaded.
 */
export function CategoryFields({ form, given }: Props & { given: readonly Category[] }) {
  const t = useText('ListingDetails');
  const { value: category } = useEntry(form, 'category');
  const { value: part, mark } = useEntry(form, 'subCategoryName');
  const { data: all = [] } = useReply(async signal => categoriesOf(at(await askCategories(signal), 'categories')));
  const categories = [...all, ...given];
  const names = [...new Set([...categories.map(({ name }) => name), category])].filter(Boolean);
  const parts = categories.find(({ name }) => name === category)?.subCategories.map(({ name }) => name) ?? [];
  const shown = parts.length > 0 || !part ? parts : [part];
  return (
    <>
      <View style={styles.field}>
        <FieldLabel label={t('category')} />
        <Choice
          label={t('category')}
          placeholder={t('category')}
          options={names.map(name => ({ value: name, label: name }))}
          value={category}
          onChoose={name => form.set({ category: name, ...(name !== category && { subCategoryName: '' }) })}
        />
        <FormNote>{t('categoryNote')}</FormNote>
      </View>
      <Marked mark={mark}>
        <View style={styles.field}>
          <FieldLabel label={t('subCategoryTitle')} isRequired />
          <Chips
            label={t('subCategoryTitle')}
            options={shown.map(name => ({ value: name, label: name }))}
            chosen={[part]}
            onPress={name => form.put('subCategoryName', name)}
          />
        </View>
      </Marked>
    </>
  );
}

const readConditions = (reply: unknown) =>
  list(at(reply, 'productConditions'))
    .filter(isRecord)
    .map(({ name, description, icon }) => ({
      name: text(name),
      description: text(description),
      icon: text(icon),
    }));

/**
 * The field for the condition of a used thing. The conditions load with the form, and again if they are needed and
 * didn't come.
 */
export function ConditionField({ form }: Props) {
  const t = useText('ListingDetails');
  const { value, mark } = useEntry(form, 'condition');
  const [isOpen, setOpen] = useState(false);
  const { data, isLoading, reload } = useReply(async signal => {
    const found = readConditions(await call('market.productCondition', { signal }));
    return found.length > 0 ? found : undefined;
  });
  const open = () => {
    setOpen(true);
    if (!data && !isLoading) reload();
  };
  return (
    <Marked mark={mark}>
      <PressField
        label={t('itemCondition')}
        isRequired
        value={value}
        placeholder={t('conditons')}
        error={mark > 0}
        onPress={open}
      />
      <OptionSheet
        title={t('conditons')}
        isOpen={isOpen}
        options={data ?? []}
        chosen={value}
        onChoose={name => form.put('condition', name)}
        onClose={() => setOpen(false)}
      >
        {isLoading ? <View style={styles.waiting} aria-busy /> : <LoadFailure ground="light" onRetry={reload} />}
      </OptionSheet>
    </Marked>
  );
}

const sizes = ['S', 'M', 'L', 'XL'].map(name => ({ name }));

export function SizeField({ form }: Props) {
  const { value } = useEntry(form, 'size');
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <PressField
        label="Size"
        value={value}
        placeholder="Choose product size, ex: S,M,L,XL"
        onPress={() => setOpen(true)}
      />
      <OptionSheet
        title="Product Size"
        isOpen={isOpen}
        options={sizes}
        chosen={value}
        onChoose={name => form.put('size', name)}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

const ways = [
  { value: 'cod', label: 'Cash on delivery' },
  { value: 'ncs', label: 'NCS' },
];

export function ShippingField({ form }: Props) {
  const { value: chosen, mark } = useEntry(form, 'shippingType');
  const turn = (way: string) =>
    form.put('shippingType', chosen.includes(way) ? chosen.filter(other => other !== way) : [...chosen, way]);
  return (
    <Marked mark={mark}>
      <View style={styles.field}>
        <FieldLabel label="Shipping" isRequired />
        <Chips label="Shipping" isMany options={ways} chosen={chosen} onPress={turn} />
      </View>
    </Marked>
  );
}

/** The field for the price. Below it stands the price after the discount. */
export function PriceField({ form, listing }: Props & { listing?: Listing }) {
  const t = useText('ListingDetails');
  const w = useWords(words);
  const { value } = useEntry(form, 'price');
  const discount = listing ? discountAt(listing.piece.base_price, listing) : 0;
  const isKept = listing !== undefined && discountAt(value, listing) > 0;
  const price = inRupiah(listing ? (priceOf(listing).now ?? '') : '');
  return (
    <FormField
      form={form}
      name="price"
      label={t('price')}
      isRequired
      placeholder={t('addPrice')}
      keyboardType="numeric"
      hint={discount > 0 ? w(isKept ? 'discounted' : 'discountEnds', { price, discount }) : undefined}
    />
  );
}

const lineOf = ({ address1, address2, city, region, postal }: Address) =>
  ` ${address1} ${address2} ${city},${region}-${postal}`;

/** The field for the pickup address: the listing's own, or the seller's usual one. */
export function PickUpField({ form, isChange, canSell }: Props & { isChange: boolean; canSell: () => boolean }) {
  const t = useText('ListingDetails');
  const { value: own, mark } = useEntry(form, 'address');
  const usual = addressOf(useAppSelector(({ marketplace }) => marketplace.selectedAddress));
  const place = useAppSelector(({ marketplace }) => marketplace.userLocation);
  const here = text(at(place, 'formatted_address'));
  const known = [own, usual].find(address => address?.fullName);
  const said = known ? lineOf(known) : here && `${t('useCurentAddress')} ${here}`;
  const choose = () => {
    if (!canSell()) return;
    const from = 'minimart';
    // A listing that is changed keeps its own address.
    if (isChange || own?.fullName)
      openPage('ShippingAddress', { callBack: address => form.put('address', address), prefilledAddress: own, from });
    else openPage('ShippingAddress', { ...(here && !usual?.fullName && { data: place }), from });
  };
  return (
    <Marked mark={mark}>
      <PressField
        label={t('addPickUpAddress')}
        isRequired
        value={said.trim()}
        placeholder={t('addPickUpAdd')}
        error={mark > 0}
        left={<Image source={require('@/resource/icons/geoPind.png')} alt="" style={styles.pin} resizeMode="contain" />}
        onPress={choose}
      />
    </Marked>
  );
}

const styles = StyleSheet.create({
  field: { gap: space.s },
  note: { ...type.label, color: color.muted },
  /** The row has margins of its own. */
  wide: { marginHorizontal: -space.l },
  waiting: { height: 160 },
  pin: { width: 22, height: 22 },
});
