/*
 * Shows a row of tabs and, below it, the page of the chosen one. `chosen` holds the name of an
 * entry in `ways`, which supplies the tab's label and icon as well as the component to draw. The
 * form for a wallet's id keeps its own text and opens the next page itself, so the tabs learn
 * nothing of what was typed.
 */
import { useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { NotBuiltScreen } from '@/components/pages/NotBuiltScreen';
import { color, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { dropdown } from '@/platform/notices';

/**
 * The names serve as keys, labels and the value of `chosen`, so they must differ.
 * `RecipientIdForm` can be used above its definition because function declarations are hoisted; as
 * a `const` it would throw when the module loads.
 */
const ways = [
  {
    name: 'Ovra',
    icon: <Image source={require('@/resource/icons/ovra.png')} style={{ width: 24, height: 24 }} alt="" />,
    page: RecipientIdForm,
  },
  { name: 'Scan', icon: <Icon name="qrcode-scan" color={color.tomato} />, page: NotBuiltScreen },
  { name: 'Bank', icon: <Icon name="bank-outline" color={color.tomato} />, page: NotBuiltScreen },
];

/** The ways to send money, side by side. */
export function TransferTab() {
  const [chosen, choose] = useState('Ovra');
  // Another component here means that React unmounts the old one: going from Ovra to Scan and back
  // empties the form.
  const Page = ways.find(({ name }) => name === chosen)?.page ?? RecipientIdForm;
  return (
    <View style={styles.page}>
      <View role="tablist" style={styles.tabs}>
        {ways.map(({ name, icon }) => (
          <Pressable
            key={name}
            role="tab"
            aria-selected={name === chosen}
            onPress={() => choose(name)}
            style={[styles.tab, name === chosen && styles.chosen]}
          >
            {icon}
            <Text style={styles.label}>{name}</Text>
          </Pressable>
        ))}
      </View>
      <Page />
    </View>
  );
}

/** A wallet by its id or its owner's e-mail address; the service decides whether there is one. */
function RecipientIdForm() {
  const [receiver, setReceiver] = useState('');
  // Spaces alone count as empty and bring the message. Any other text goes on exactly as typed,
  // since `trim` serves only the check.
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

/**
 * Each tab has a transparent border of 3 from the start, so choosing one changes just the colour
 * and nothing shifts.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  tabs: { flexDirection: 'row', borderBottomWidth: 1, borderColor: color.line },
  tab: {
    flex: 1,
    alignItems: 'center',
    gap: space.xs,
    paddingVertical: space.s,
    borderBottomWidth: 3,
    borderColor: 'transparent',
  },
  chosen: { borderColor: color.tomato },
  label: { ...type.label, color: color.text },
});
