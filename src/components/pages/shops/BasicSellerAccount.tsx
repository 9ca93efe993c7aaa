/*
 * Lets a user open a basic shop with little more than contact details and an agreement. The page
 * first waits for the user's data and the start entries, and only then mounts the form, so that
 * the registration hook has its start values from the first render. Submitting goes through
 * useRegistration, which shares the form and the busy state with the fields, the agreement box and
 * the button. Success replaces this page with the confirmation.
 */
import { StyleSheet } from 'react-native';
import { text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import type { Form } from '@/components/organism/forms/Form';
import { type FieldRow, FormFields } from '@/components/organism/forms/FormFields';
import { useWasFilled } from '@/components/organism/forms/useForm';
import { userKnown } from '@/components/organism/session/userKnown';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { store } from '@/store/store';
import { AgreementBox } from './Agreement';
import { ownContact, type SellerEntries, sellerStart, type TextName } from './entries';
import { registrations } from './registrations';
import { useNeeded, useRegistration } from './useRegistration';

export type BasicSellerParams = { title: string; from: string; fromHamburger?: string };
type Props = ScreenProps<'BasicSellerAccount'>;

const way = registrations.basicSeller;

async function load() {
  // The user must be known before the next line, because both the name from the store and
  // ownContact are read at that moment and not followed afterwards.
  await userKnown();
  return sellerStart(way.draft, { firstName: text(store.getState().userData.user.name) }, ownContact());
}

const fields: readonly FieldRow<TextName>[] = [
  { name: 'firstName', label: 'First Name', autoCapitalize: 'words', autoComplete: 'given-name' },
  { name: 'lastName', label: 'Last Name', autoCapitalize: 'words', autoComplete: 'family-name' },
  { name: 'email', label: 'Email address', keyboardType: 'email-address', autoCapitalize: 'none', editable: false },
  { name: 'otherPreferenceNumber', label: 'Other preference number', autoCapitalize: 'words' },
];

/** Opens a small shop, which only needs its owner's contact details. */
export function BasicSellerAccount({ route }: Props) {
  // The start entries are undefined until load has finished, and the waiting view stands in for
  // the form until then.
  const start = useNeeded(load);
  return start ? <BasicForm route={route} start={start} /> : <Waiting />;
}

function BasicForm({ route, start }: Pick<Props, 'route'> & { start: SellerEntries }) {
  const page = usePage();
  const { themeColor } = useEdition();
  const { fromHamburger } = route.params;
  // Replacing the page keeps the finished form out of the way back. The fromHamburger value
  // travels along because the success page decides by it where its button leads.
  const { form, isBusy, submit } = useRegistration(way, start, () =>
    page.replace('MerchantRegistrationSuccess', { fromHamburger }),
  );
  return (
    <FormPage>
      <Text role="heading" style={[styles.heading, { color: themeColor }]}>
        Please add your contact information
      </Text>
      <FormFields form={form} isLocked={isBusy} rows={fields} />
      <AgreementBox
        form={form}
        isLocked={isBusy}
        name="termsAndConditions"
        text="I agree to the"
        link=" terms & conditions"
      />
      <PostButton form={form} isBusy={isBusy} onPress={submit} />
    </FormPage>
  );
}

/** The button stands out once everything was filled in. */
function PostButton({ form, isBusy, onPress }: { form: Form<SellerEntries>; isBusy: boolean; onPress: () => void }) {
  // This changes only the look. A quiet button can still be pressed, and neither the other
  // preference number nor the agreement counts here: with both names and the email filled in, it
  // is already shown as filled.
  const wasFilled = useWasFilled(form, ({ firstName, lastName, email }) => !!firstName && !!lastName && !!email);
  return <Button title="Post" look={wasFilled ? 'filled' : 'quiet'} busy={isBusy} onPress={onPress} />;
}

const styles = StyleSheet.create({
  heading: { ...type.heading, paddingBottom: space.m, borderBottomWidth: 1, borderColor: color.line },
});
