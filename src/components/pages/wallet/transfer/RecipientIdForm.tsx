import { useState } from 'react';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { TextField } from '@/components/organism/TextField';
import { openPage } from '@/navigation/go';
import { dropdown } from '@/platform/notices';

/** A wallet by its id or its owner's e-mail address; the service decides whether there is one. */
export function RecipientIdForm() {
  const [receiver, setReceiver] = useState('');
  const check = () => {
    if (receiver.trim()) openPage('AddAmount', { trackingId: receiver });
    else dropdown('Something went wrong', 'Please enter the details properly.', 'error');
  };
  return (
    <FormPage>
      <TextField
        label="Email / OVRA ID"
        placeholder="Enter email or ovraId "
        value={receiver}
        onChangeText={setReceiver}
        autoCapitalize="none"
        autoCorrect={false}
        keyboardType="email-address"
        onSubmitEditing={check}
      />
      <Button title="PERIKSA" onPress={check} />
    </FormPage>
  );
}
