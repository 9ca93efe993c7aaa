/*
 * Takes a new four-digit PIN twice and creates the wallet's PIN with it. Two `PinField`s write
 * into one form, and `onSendClick` sends it only if none of `checks` fails. `send` then reports
 * the result, tells the opener of a success through the route's callback and closes the page.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import type { Check, Form } from '@/components/organism/forms/Form';
import { FormField } from '@/components/organism/forms/FormField';
import { useForm, useWasFilled } from '@/components/organism/forms/useForm';
import { IconButton } from '@/components/organism/IconButton';
import { Image } from '@/components/organism/Image';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { createPin } from '@/components/organism/wallet/pin/pinCalls';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { useHiddenPage } from '@/platform/capture';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';

/**
 * Strings, because a PIN such as 0042 would lose its leading zeros as a number.
 */
type Entries = { pin: string; confirmPin: string };

/**
 * The length rules are needed beside the comparison: 12 typed twice is equal and would otherwise
 * pass.
 */
const checks: readonly Check<Entries>[] = [
  { field: 'pin', fails: ({ pin }) => pin.length < 4, text: 'Please enter 4 digit pin' },
  {
    field: 'confirmPin',
    // Tests the length alone; that the characters are digits, and no more than four, is left to
    // `only` and `maxLength` on the field.
    fails: ({ confirmPin }) => confirmPin.length < 4,
    text: 'Please enter 4 digit confirmation pin',
  },
  {
    field: 'confirmPin',
    // Catches pairs of the right length, such as 1234 and 1243, and assigns the failure to the
    // confirmation field.
    fails: ({ pin, confirmPin }) => pin !== confirmPin,
    text: 'Entered pin and confirm pin are not same',
  },
];

/** The form for the wallet's first PIN. */
export function CreateOvraPin({ route }: ScreenProps<'CreateOvraPin'>) {
  const page = usePage();
  const { themeColor } = useEdition();
  const { isBusy, busy } = useBusy();
  useHiddenPage();
  // Both entries start empty, so the button is disabled and quiet at first.
  const form = useForm<Entries>(() => ({ pin: '', confirmPin: '' }));
  // The button stays once it has appeared: pressing it tells what is missing.
  const wasFilled = useWasFilled(form, ({ pin, confirmPin }) => !!pin && !!confirmPin);

  // `createPin` gives a problem text or nothing. The page closes after a problem as well, so
  // another try means opening it again. Only a success calls `tooglePin`, and it does so before
  // the page closes.
  const send = async () => {
    const problem = await createPin(form.values().pin);
    await alert(problem ? 'Error' : 'Success', problem ?? 'Pin was set successfully', 'Okay');
    if (!problem) route.params.tooglePin();
    page.close();
  };

  // Shared by the button and the keyboard's submit key in the second field. The key does not
  // depend on the button being enabled, so the checks must also cope with empty entries.
  const onSendClick = () => {
    const wrong = form.check(checks);
    if (wrong) alert(wrong);
    else void busy(send);
  };

  return (
    <View style={[styles.page, { backgroundColor: themeColor }]}>
      <FormPage style={styles.panel}>
        <View style={styles.brand}>
          <Image
            source={require('@/resource/icons/ic_ovra_red2.png')}
            style={styles.logo}
            resizeMode="contain"
            alt=""
          />
          <Text style={styles.wallet}>
            <Text style={styles.bold}>OVRA </Text>Wallet
          </Text>
        </View>
        <Text role="heading" style={styles.title}>
          Create PIN
        </Text>
        <Text style={styles.note}>
          PIN is the key to the security of the transaction PIN consists of a 4 digit number and is required for every
          transaction.
        </Text>
        <PinField form={form} name="pin" label="PIN" placeholder="Create new PIN" />
        <PinField
          form={form}
          name="confirmPin"
          label="Confirmation PIN"
          placeholder="Re-type your PIN"
          onDone={onSendClick}
        />
        <Button
          title="SEND"
          onPress={onSendClick}
          disabled={!wasFilled}
          look={wasFilled ? 'filled' : 'quiet'}
          tint={color.danger}
        />
        <ModaLoading isVisible={isBusy} desc="loading..." />
      </FormPage>
    </View>
  );
}

/**
 * `name` is limited to the keys of `Entries`, so a field cannot be tied to a value the form lacks.
 */
type PinFieldProps = {
  form: Form<Entries>;
  name: keyof Entries;
  label: string;
  placeholder: string;
  /**
   * Given for the confirmation field alone; submitting the first field from the keyboard sends
   * nothing.
   */
  onDone?: () => void;
};

/**
 * Both fields share their limits here: digits only, at most four, a number pad and no automatic
 * filling. A change to the PIN's length must also reach `checks` and the texts that name four
 * digits.
 */
function PinField({ form, name, label, placeholder, onDone }: PinFieldProps) {
  const t = useText('app');
  // Kept per field, so showing one PIN leaves the other hidden; each starts out hidden.
  const [isVisible, setVisible] = useState(false);
  return (
    <FormField
      form={form}
      name={name}
      label={label}
      placeholder={placeholder}
      only={/\d/g}
      maxLength={4}
      secureTextEntry={!isVisible}
      keyboardType="number-pad"
      autoComplete="off"
      onSubmitEditing={onDone}
      right={
        <IconButton
          icon={isVisible ? 'eye-off-outline' : 'eye-outline'}
          label={t(isVisible ? 'hidePin' : 'showPin')}
          color={color.muted}
          onPress={() => setVisible(!isVisible)}
        />
      }
    />
  );
}

/**
 * `page` has no background of its own, as the edition's colour is added at render. The panel's top
 * margin and rounded corners let that colour show above it.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  panel: {
    marginTop: space.l,
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
    backgroundColor: color.surface,
  },
  brand: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  logo: { width: 32, height: 32 },
  wallet: { ...type.heading, fontWeight: '400', color: color.text },
  bold: { fontWeight: 'bold' },
  title: { ...type.title, color: color.text },
  note: { ...type.body, color: color.muted },
});
