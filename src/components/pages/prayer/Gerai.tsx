import { StyleSheet } from 'react-native';
import { isRecord, text } from '@/api/read';
import { IconGrid } from '@/components/organism/IconGrid';
import { openMarket } from '@/components/organism/market/openMarket';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { openPage, type ScreenProps } from '@/navigation/go';
import { PatternedPage } from './PatternedPage';

const readOutlet = ({ name, icon, url }: Record<string, unknown>) => ({
  name: text(name),
  icon: text(icon),
  url: text(url),
});

/** The entries behind an icon of the home: partners' pages, and the app's own marketplace. */
export function Gerai({ route }: ScreenProps<'Gerai'>) {
  const open = ({ name, url }: ReturnType<typeof readOutlet>) => {
    if (name === 'Produk Halal') openMarket();
    else if (url) openPage('WebViewScreen', { url, title: '' });
  };
  return (
    <PatternedPage>
      <Text role="heading" style={styles.title}>
        {' Gerai '}
      </Text>
      <IconGrid
        icons={route.params.details.filter(isRecord).map(readOutlet)}
        layout={{ columns: 4, spread: 'left' }}
        onPress={open}
      />
    </PatternedPage>
  );
}

const styles = StyleSheet.create({ title: { ...type.title, color: color.text, paddingBottom: space.s } });
