/*
 * Asks for a customer number and a way of paying, and looks up what can be paid. Both ways share
 * one form and one inquiry; the chosen way decides which bill is asked for and which page receives
 * the reply. That page replaces this one when the inquiry is open, while a wrong entry or a
 * refusal gives an alert and leaves the form as it is.
 */
import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { required } from '@/components/organism/forms/Form';
import { FormField } from '@/components/organism/forms/FormField';
import { useForm } from '@/components/organism/forms/useForm';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { inquire } from '@/components/organism/wallet/payments/bills';
import { color, radius, space, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';

/**
 * Each entry ties a bill to the page that can show its reply, so the two can't be mixed up. The
 * constant types keep the exact names that the inquiry and the navigation are given.
 */
const ways = [
  { title: 'PREPAID', bill: 'token', page: 'ConfirmPrepaidPLN' },
  { title: 'POSTPAID', bill: 'electricity', page: 'ConfirmPLN' },
] as const;

/** The form for electricity: the customer's number, and whether it is paid before or after use. */
export function PLN() {
  const page = usePage();
  // Holds an entry of the list itself, not a copy, because the buttons find the chosen one by
  // identity.
  const [way, choose] = useState<(typeof ways)[number]>(ways[0]);
  const form = useForm(() => ({ account: '' }));
  const { isBusy, busy } = useBusy();

  const next = async () => {
    // The check comes before all else: without a number, the keyboard stays open for typing and no
    // inquiry is sent.
    const wrong = form.check([required('account', 'Enter customer ID')]);
    if (wrong) return void alert('', wrong);
    Keyboard.dismiss();
    // The way is the one chosen when the button was pressed, since this function keeps the values
    // of its rendering. A later choice can't send the reply to the wrong page.
    const inquiry = await inquire(way.bill, form.values());
    if (inquiry.is === 'open') page.replace(way.page, { data: inquiry.reply });
    else void alert('', inquiry.text || 'Failed');
  };

  return (
    <FormPage>
      <View role="radiogroup" style={styles.ways}>
        {ways.map(each => (
          <Pressable
            key={each.title}
            role="radio"
            aria-checked={each === way}
            onPress={() => choose(each)}
            style={[styles.way, each === way && styles.chosen]}
          >
            <Text style={styles.title}>{each.title}</Text>
          </Pressable>
        ))}
      </View>
      <FormField
        form={form}
        name="account"
        label="Customer No"
        placeholder="Customer No"
        keyboardType="number-pad"
        autoCorrect={false}
      />
      <Button title="Next" tint={color.tomato} busy={isBusy} onPress={() => void busy(next)} />
    </FormPage>
  );
}

/**
 * Both ways get an equal share of the row. The chosen colour comes later in the style array, so it
 * wins over the muted one.
 */
const styles = StyleSheet.create({
  ways: { flexDirection: 'row', gap: space.m },
  way: {
    flex: 1,
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: color.muted,
  },
  chosen: { backgroundColor: color.tomato },
  title: { ...type.body, fontWeight: '700', color: color.white },
});
