import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { isRecord, list, text } from '@/api/read';
import { Image } from '@/components/organism/Image';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { openDocument } from '@/components/organism/openDocument';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { PatternedPage } from './PatternedPage';

/** A list of documents, web pages and further lists. */
export const Kitab = ({ route }: ScreenProps<'Kitab'>) => <Library items={route.params.details} leadsOn />;

/** The last level of the library: lists inside it don't open. */
export const KitabDetails = ({ route }: ScreenProps<'KitabDetails'>) => <Library items={route.params.details} />;

function Library({ items, leadsOn = false }: { items: readonly unknown[]; leadsOn?: boolean }) {
  const { busy } = useBusy();
  const page = usePage();
  const [isFetching, setFetching] = useState(false);

  const open = async (item: Record<string, unknown>) => {
    const details = leadsOn ? list(item.details) : [];
    const [name, fileUrl, url] = [text(item.name), text(item.fileUrl), text(item.url)];
    if (details.length > 0) page.open('KitabDetails', { details });
    else if (fileUrl) await openDocument({ name, fileUrl }, { tellsRefusal: false, onFetching: setFetching });
    else if (url) page.open('WebViewScreen', { url, title: '' });
    else alert('Coming soon...');
  };
  return (
    <PatternedPage>
      {items.filter(isRecord).map((item, index) => (
        <Pressable
          // The items have no ids, and the list never changes.
          // biome-ignore lint/suspicious/noArrayIndexKey: see above
          key={index}
          role="button"
          aria-label={text(item.name)}
          onPress={() => void busy(() => open(item))}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <Image source={require('@/resource/icons/kitab.png')} style={styles.book} alt="" />
          <Text numberOfLines={2} style={styles.name}>
            {text(item.name)}
          </Text>
        </Pressable>
      ))}
      <ModaLoading isVisible={isFetching} desc="Downloading file..." />
    </PatternedPage>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.m,
    borderRadius: radius.m,
    backgroundColor: color.surface,
    boxShadow: '0 1px 6px #0000001a',
  },
  pressed: { opacity: 0.7 },
  book: { width: 44, height: 44 },
  name: { ...type.body, flex: 1, fontWeight: '700', color: color.text },
});
