/*
 * Registers a user with the payment provider, or upgrades the basic shop they already have. Before
 * the form appears, load fetches the choice lists, whether registration is open, and the user's
 * shop, and turns these into start entries. The form then builds its rows from the lists and picks
 * the registration that suits the kind of shop in the store. While registration is closed, the
 * fields can be filled in but the button is disabled.
 */
import { useState } from 'react';
import { unlessLeft } from '@/api/asker';
import { text } from '@/api/read';
import { ownShopOf } from '@/api/shopToken';
import { FormPage } from '@/components/Layout/FormPage';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { askRegistrations } from '@/components/organism/featureSwitches';
import { type FieldRow, FormFields } from '@/components/organism/forms/FormFields';
import { IconButton } from '@/components/organism/IconButton';
import { readShop } from '@/components/organism/session/shop';
import { type ScreenProps, usePage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useWords } from '@/translations/words';
import { AgreementBox, openMerchantTerms } from './Agreement';
import { askBusinessLists, type BusinessLists, choicesOf } from './businessLists';
import { sellerStart, type TextName } from './entries';
import { ProviderHeading } from './ProviderHeading';
import { registrations } from './registrations';
import { useNeeded, useRegistration } from './useRegistration';
import { words } from './words';

type Props = ScreenProps<'MerchantRegistration'>;

async function load(signal: AbortSignal) {
  // The three requests run side by side. The one for the shop has its own error handler,
  // unlessLeft, because the shop only supplies names and an email to start with, and the lines
  // below cope without one.
  const [lists, open, shop] = await Promise.all([
    askBusinessLists(signal),
    askRegistrations(),
    readShop(signal).catch(unlessLeft),
  ]);
  // Optional access lets a user without a shop through, and text turns each value into something
  // that a text field can hold.
  const known = { firstName: text(shop?.firstName), lastName: text(shop?.lastName), email: text(shop?.email) };
  // Only an explicit true opens registration. A missing answer or any other value counts as
  // closed, which the button shows as "Coming soon".
  return { lists, isOpen: open?.merchant === true, start: await sellerStart(registrations.merchant.draft, known) };
}

/**
 * The rows come in two parts because the password row belongs between them and depends on state of
 * the form component, whereas these depend on the lists alone.
 */
const rowsOf = ({ categories, banks, documents }: BusinessLists) => {
  const before: readonly FieldRow<TextName>[] = [
    { name: 'firstName', label: 'First Name', autoCapitalize: 'words' },
    { name: 'lastName', label: 'Last Name', autoCapitalize: 'words' },
    { name: 'city', label: 'City', autoCapitalize: 'words' },
    { name: 'email', label: 'Email address', keyboardType: 'email-address', autoCapitalize: 'none' },
  ];
  const after: readonly FieldRow<TextName>[] = [
    { name: 'business_name', label: 'Business name', autoCapitalize: 'words' },
    {
      name: 'business_category',
      label: 'Business category',
      options: choicesOf('Business category', categories),
      none: 'Please select valid category',
    },
    { name: 'business_address', label: 'Business address' },
    { name: 'business_phone', label: 'Business contact & number', keyboardType: 'number-pad' },
    {
      name: 'bank_code',
      label: 'Bank code',
      options: choicesOf('Bank code', banks),
      none: 'Please select valid bank',
    },
    { name: 'bank_account_number', label: 'Bank account number', keyboardType: 'number-pad', secureTextEntry: true },
    { name: 'accountNumberAgain', label: 'Re-enter bank account number', keyboardType: 'number-pad' },
    { name: 'bank_account_name', label: 'Bank account name', autoCapitalize: 'words' },
    {
      name: 'identity_type',
      label: 'Identity type',
      options: choicesOf('Identity type', documents),
      none: 'Please select valid identity type',
    },
    { name: 'identity_name', label: 'Identity name', autoCapitalize: 'words' },
    { name: 'identity_number', label: 'Identity number', keyboardType: 'number-pad' },
  ];
  // The caller puts the password row between these two, so it lands after the email and ahead of
  // the business name.
  return { before, after };
};

/** Registers the user as a merchant of the payment provider. A basic shop stays, and can sell more. */
export function MerchantRegistration({ route }: Props) {
  // useNeeded hands load a signal, which goes on to the business lists and the shop request but
  // not to askRegistrations.
  const data = useNeeded(load);
  return data ? <MerchantForm route={route} {...data} /> : <Waiting />;
}

type FormProps = Awaited<ReturnType<typeof load>> & Pick<Props, 'route'>;

function MerchantForm({ route, lists, isOpen, start }: FormProps) {
  const page = usePage();
  const w = useWords(words);
  // A user without a shop gives undefined here, which is not 'basic', and so takes the full
  // merchant registration.
  const isBasic = useAppSelector(state => ownShopOf(state)?.shop_account_type === 'basic');
  // This affects only how the password is displayed. The password itself is an entry of the form,
  // so toggling the eye does not touch what was typed.
  const [showsPassword, setShowsPassword] = useState(false);
  const way = isBasic ? registrations.upgrade : registrations.merchant;
  // This page can be opened without parameters, so the fallback keeps the destructuring from
  // throwing.
  const { fromHamburger } = route.params ?? {};
  const { form, isBusy, submit } = useRegistration(way, start, () =>
    page.replace('MerchantRegistrationSuccess', { fromHamburger }),
  );
  const { before, after } = rowsOf(lists);
  // Built on each render, because secureTextEntry, the icon and its label all follow showsPassword
  // and have to change together: while the password is visible, the icon and label offer to hide
  // it.
  const password: FieldRow<TextName> = {
    name: 'password',
    label: 'Password',
    autoCapitalize: 'none',
    autoComplete: 'new-password',
    secureTextEntry: !showsPassword,
    right: (
      <IconButton
        icon={showsPassword ? 'eye-off-outline' : 'eye-outline'}
        label={w(showsPassword ? 'hidePassword' : 'showPassword')}
        onPress={() => setShowsPassword(!showsPassword)}
      />
    ),
  };
  return (
    <FormPage>
      <ProviderHeading text={'Register as a merchant of OVRA. \nPlease complete all fields below.'} />
      <FormFields form={form} isLocked={isBusy} rows={[...before, password, ...after]} />
      <AgreementBox
        form={form}
        isLocked={isBusy}
        name="termsAndConditions"
        text="I agree to the"
        link=" terms & conditions"
        onLink={openMerchantTerms}
      />
      <Button title={isOpen ? 'Register' : 'Coming soon'} disabled={!isOpen} busy={isBusy} onPress={submit} />
    </FormPage>
  );
}
