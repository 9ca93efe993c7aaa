/*
 * Lists the banks and shops where the wallet can be topped up, each row opening its guide. Both
 * row arrays are built once, when the module loads, and each is shown either bare or within a
 * scroll view of its own.
 */
import { type ImageSourcePropType, ScrollView, StyleSheet } from 'react-native';
import { Image } from '@/components/organism/Image';
import { ListRow } from '@/components/organism/ListRow';
import { shops } from '@/components/organism/wallet/shops';
import { openPage } from '@/navigation/go';
import { banks, guides } from './guides';

type Row = { title: string; logo: ImageSourcePropType; open: () => void };

/**
 * The order of the keys in `banks` is the order on screen. 'BCA', for example, leads to 'BankBCA',
 * which gives both the logo and the page to open.
 */
const bankRows: Row[] = Object.entries(banks).map(([title, guide]) => ({
  title,
  logo: guides[guide].logo,
  open: () => openPage(guide),
}));

const shopRows: Row[] = (['Alfamart', 'Alfamidi', 'AlfaExpress', 'Lawson', 'Dan+Dan'] as const).map(title => ({
  title,
  logo: shops[title],
  // All shops share one page; only its header differs.
  open: () => openPage('OuteLetsDetails', { header: title }),
}));

const Rows = ({ rows }: { rows: readonly Row[] }) =>
  rows.map(({ title, logo, open }) => (
    <ListRow
      key={title}
      title={title}
      left={<Image source={logo} style={styles.logo} resizeMode="contain" alt="" />}
      onPress={open}
    />
  ));

/** The rows alone, for the wallet's section, which scrolls them. */
export const BankRows = () => <Rows rows={bankRows} />;
export const ShopRows = () => <Rows rows={shopRows} />;

export const ListofBanks = () => (
  <ScrollView>
    <BankRows />
  </ScrollView>
);

export const ListofOutlets = () => (
  <ScrollView>
    <ShopRows />
  </ScrollView>
);

const styles = StyleSheet.create({ logo: { width: 32, height: 32 } });
