/*
 * Takes one text from the user, checks that it is filled in, and passes it on to the page for the
 * amount. The button and the keyboard's submit key both run `check`.
 */
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { required } from '@/components/organism/forms/Form';
import { FormField } from '@/components/organism/forms/FormField';
import { useForm } from '@/components/organism/forms/useForm';
import { openPage } from '@/navigation/go';
import { warn } from '@/platform/notices';

/** The form for a wallet's id or its owner's e-mail address. The service tells whether there is such a wallet. */
export function RecipientIdForm() {
  // This key is also the name of the field and of the rule, and it reaches AddAmount as a param
  // through `form.values()`. Rename them together.
  const form = useForm(() => ({ trackingId: '' }));
  const check = () => {
    const wrong = form.check([required('trackingId', 'Please enter the details properly.')]);
    if (wrong) warn('Something went wrong', wrong);
    else openPage('AddAmount', form.values());
  };
  return (
    <FormPage>
      <FormField
        form={form}
        name="trackingId"
        label="Email / OVRA ID"
        placeholder="Enter email or ovraId "
        autoCapitalize="none"
        autoCorrect={false}
        keyboardType="email-address"
        onSubmitEditing={check}
      />
      <Button title="PERIKSA" onPress={check} />
    </FormPage>
  );
}
