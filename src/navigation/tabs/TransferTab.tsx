/*
 * Lets the user pick a way to send money from a row of buttons and shows that way's page below. No
 * navigator is involved: the choice is local state, and only the chosen page is mounted. Changing
 * to another way therefore unmounts the old page, along with what its components held in their own
 * state.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { QRCode } from '@/components/organism/scan/QRCode';
import { Text } from '@/components/organism/Text';
import { RecipientIdForm } from '@/components/pages/wallet/transfer/RecipientIdForm';
import { color, space, type } from '@/config/theme';
import { tabScreen } from './tabScreen';

/** The scanner, only while its page is in front: otherwise its camera would stay on. */
const Scanner = () => useIsFocused() && <QRCode />;

/**
 * Each `name` is the button's text, its React key and the value kept as the choice, so names must
 * differ. The pages are fixed here, outside the component, because a component created during a
 * render would be mounted anew each time.
 */
const ways = [
  {
    name: 'Ovra',
    icon: <Image source={require('@/resource/icons/ovra.png')} style={{ width: 24, height: 24 }} alt="" />,
    page: RecipientIdForm,
  },
  { name: 'Scan', icon: <Icon name="qrcode-scan" color={color.tomato} />, page: Scanner },
  { name: 'Bank', icon: <Icon name="bank-outline" color={color.tomato} />, page: tabScreen('BankTransferScreen') },
];

/** The ways to send money, side by side. */
export function TransferTab() {
  const [chosen, choose] = useState('Ovra');
  // The fallback also spares the type an undefined page. The capital letter matters: JSX would
  // take `<page />` for a built-in element.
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

/**
 * Each tab has a border of 3 from the start, transparent until chosen, so choosing one changes a
 * colour and moves nothing.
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
