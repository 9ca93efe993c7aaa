/*
 * Registers a pro seller as a minimart, or moves an existing shop up to the mall, with one form
 * for both. The route decides the target, which in turn selects the registration, the headings,
 * the wallet check and what happens on success. Lists, places and start entries are loaded before
 * the form mounts. From then on the field groups, company fields, area fields, photo and agreement
 * boxes all write to the same form, which the button at the end submits.
 */
import { StyleSheet, View } from 'react-native';
import { messageOf } from '@/api/call';
import { FormPage } from '@/components/Layout/FormPage';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { AreaFields } from '@/components/organism/forms/AreaFields';
import { loadPlaces, stillKnown } from '@/components/organism/forms/areas';
import type { Form } from '@/components/organism/forms/Form';
import { type FieldRow, FormFields } from '@/components/organism/forms/FormFields';
import { useEntry } from '@/components/organism/forms/useForm';
import { userKnown } from '@/components/organism/session/userKnown';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { AgreementBox, openMerchantTerms } from './Agreement';
import { askBusinessLists, choicesOf } from './businessLists';
import { ownContact, type SellerEntries, sellerStart, type TextName } from './entries';
import { IdentityPhoto } from './IdentityPhoto';
import { ProviderHeading } from './ProviderHeading';
import { proSeller } from './registrations';
import { useNeeded, useRegistration } from './useRegistration';
import { useShopWallet } from './useShopWallet';
import { words } from './words';

type Props = ScreenProps<'ProSellerRegistration'>;

/**
 * The kind of shop to register for. Users who come from the seller options have a shop already, which moves up to the
 * mall.
 */
const targetOf = (route: Props['route']) => (route.params?.fromHamburger === 'SellerOptions' ? 'mall' : 'minimart');

async function load(to: 'minimart' | 'mall', signal: AbortSignal) {
  // The user is awaited with the requests although the result is not used: ownContact below reads
  // the user's details and needs them to be there. If one of the three fails, load fails as a
  // whole.
  const [lists, places] = await Promise.all([askBusinessLists(signal), loadPlaces(), userKnown()]);
  // The registration can only be built once the banks have arrived. It also supplies the draft
  // name from which the start entries are read.
  const way = proSeller(to, lists.banks);
  const start = await sellerStart(way.draft, {}, ownContact());
  // The result of stillKnown is spread last, so what it works out from the places just loaded wins
  // over the same keys in the start entries.
  return { lists, places, way, start: { ...start, ...stillKnown(places, start) } };
}

/** Registers a pro seller, or moves a shop up to the mall. */
export function ProSellerRegistration({ route }: Props) {
  // The target is worked out from the route here and again in the form. Both must use targetOf, or
  // the headings and the success step could differ from the registration that is sent.
  const data = useNeeded(signal => load(targetOf(route), signal));
  return data ? <SellerForm route={route} {...data} /> : <Waiting />;
}

/**
 * Taken from what load returns, so a value added there reaches the form without a second
 * declaration.
 */
type FormProps = Awaited<ReturnType<typeof load>> & Pick<Props, 'route'>;

function SellerForm({ route, lists, places, way, start }: FormProps) {
  const page = usePage();
  const t = useText('sellerOptions');
  const isMall = targetOf(route) === 'mall';
  // A new minimart goes on to the page about a first listing. A mall upgrade has no such page and
  // only tells the result.
  const { form, isBusy, submit } = useRegistration(way, start, reply => {
    if (!isMall) {
      return page.replace('MerchantRegistrationSuccess', { fromHamburger: route.params?.fromHamburger });
    }
    // The service's own message is preferred, and an empty one falls back to the fixed text.
    toast(messageOf(reply) || 'Successfully updated to Mall!!', 'short');
    page.close();
  });
  // The wallet hook is told whether this is a mall upgrade and how to leave the page. While it
  // reports a missing wallet, a note with a retry button appears above the fields, which stay
  // usable.
  const wallet = useShopWallet(isMall, () => page.close());
  const w = useWords(words);
  const app = useText('app');
  // This is called as a plain function and not used as a component. A component defined here would
  // be a new type on each render, so React would mount the inputs again and they would lose focus
  // while the user types.
  const fields = (...rows: FieldRow<TextName>[]) => <FormFields form={form} isLocked={isBusy} rows={rows} />;

  // The fields come in separate groups because the company box, the company fields and the areas
  // stand between them. Since all groups share one form, the split has no effect on what is
  // submitted. The email and phone rows are shown but cannot be edited.
  return (
    <FormPage>
      <Text role="heading" style={styles.title}>
        {t(isMall ? 'updateToMall' : 'proSellerHeading')}
      </Text>
      <ProviderHeading text={t(isMall ? 'updateToMallHeading' : 'proSubHeading')} />
      {wallet.isMissing && (
        <View style={styles.note}>
          <Text aria-live="polite" style={styles.noteText}>
            {w('noWallet')}
          </Text>
          <Button title={app('tryAgain')} look="outlined" busy={wallet.isBusy} onPress={wallet.tryAgain} />
        </View>
      )}
      {fields(
        { name: 'firstName', label: t('firstName'), autoCapitalize: 'words' },
        { name: 'lastName', label: t('lastName'), autoCapitalize: 'words' },
        { name: 'email', label: t('email'), editable: false },
        { name: 'phone', label: t('phone'), editable: false },
        {
          name: 'businessType',
          label: 'Business Type',
          options: choicesOf('Business Type', [
            { value: 'personal', label: 'Personal' },
            { value: 'legalized', label: 'Legalized' },
          ]),
        },
        { name: 'business_name', label: t('businessName') },
        {
          name: 'business_category',
          label: 'Business Category',
          options: choicesOf('Business Category', lists.categories),
        },
        { name: 'business_address', label: t('businessAddress') },
      )}
      <AgreementBox form={form} isLocked={isBusy} name="haveCompany" text={t('haveCompany')} />
      <CompanyFields form={form} isLocked={isBusy} />
      <AreaFields form={form} places={places} />
      {fields(
        { name: 'business_postalcode', label: t('postalCode'), keyboardType: 'number-pad' },
        { name: 'identity_name', label: t('identityName'), autoCapitalize: 'words' },
        { name: 'pic_phone', label: t('picPhone'), keyboardType: 'number-pad' },
        { name: 'pic_email', label: t('picEmail'), keyboardType: 'email-address', autoCapitalize: 'none' },
        { name: 'identity_number', label: t('identityNumber'), keyboardType: 'number-pad' },
        {
          name: 'bank_code',
          label: t('selectBank'),
          options: choicesOf(t('selectBank'), lists.banks),
          none: 'Please select valid bank',
        },
        { name: 'bank_account_name', label: t('accountName'), autoCapitalize: 'words' },
        { name: 'bank_account_number', label: t('accountNumber'), keyboardType: 'number-pad', secureTextEntry: true },
        { name: 'accountNumberAgain', label: t('reEnterBankNumber'), keyboardType: 'number-pad' },
      )}
      <IdentityPhoto form={form} draft={way.draft} isLocked={isBusy} />
      <AgreementBox
        form={form}
        isLocked={isBusy}
        name="termsAndConditions"
        text={t('termsConditonText')}
        link={t('tnc2')}
        onLink={openMerchantTerms}
      />
      <Button title={t('register')} busy={isBusy} onPress={submit} />
    </FormPage>
  );
}

/** The fields for users with a company. The entries stay if the user says in between that they have none. */
function CompanyFields({ form, isLocked }: { form: Form<SellerEntries>; isLocked: boolean }) {
  const t = useText('sellerOptions');
  // Reads the entry that the haveCompany box writes as a string, so 'false' and an unset entry
  // both hide the fields. Hiding only leaves out the rows and does not clear their values, so
  // ticking the box again brings back what was typed.
  if (useEntry(form, 'haveCompany').value !== 'true') return null;
  const rows: FieldRow<TextName>[] = [
    { name: 'company_name', label: t('companyName') },
    { name: 'company_phone', label: t('companyPhone'), keyboardType: 'number-pad' },
    { name: 'company_address', label: t('companyAddress') },
  ];
  return <FormFields form={form} isLocked={isLocked} rows={rows} />;
}

const styles = StyleSheet.create({
  title: { ...type.title, color: color.text },
  note: { gap: space.m, padding: space.l, borderRadius: radius.m, backgroundColor: color.ground },
  noteText: { ...type.body, color: color.text },
});
