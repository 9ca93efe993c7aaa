import { type ComponentRef, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconGrid, type IconLayout } from '@/components/organism/IconGrid';
import { Image } from '@/components/organism/Image';
import { inRows } from '@/components/organism/inRows';
import { useEdition } from '@/config/edition';
import { useText } from '@/translations/useText';
import type { HomeIcon } from './homeContent';

const PER_PAGE = 8;
const INSET = 10;

type Props = { icons: readonly HomeIcon[]; layout: IconLayout; onPress: (icon: HomeIcon) => void };

/** The icons on pages of two rows; a swipe or an arrow turns them. */
export function PagedIconGrid({ icons, layout, onPress }: Props) {
  const t = useText('app');
  const { themeColor } = useEdition();
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const width = useWindowDimensions().width - 2 * INSET;
  const pages = inRows(icons, PER_PAGE);
  const turnTo = (page: number) => scroll.current?.scrollTo({ x: page * width, animated: true });
  return (
    <ScrollView
      ref={scroll}
      horizontal
      pagingEnabled
      nestedScrollEnabled
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      overScrollMode="never"
      style={[styles.pages, { width }]}
    >
      {pages.map((page, number) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a page is its number
        <View key={number} style={[styles.page, { width }]}>
          {number > 0 && <Arrow label={t('previousPage')} back onPress={() => turnTo(number - 1)} />}
          <View style={styles.grid}>
            <IconGrid icons={page} layout={layout} onPress={onPress} ink={themeColor} />
          </View>
          {number < pages.length - 1 && <Arrow label={t('nextPage')} onPress={() => turnTo(number + 1)} />}
        </View>
      ))}
    </ScrollView>
  );
}

const Arrow = ({ label, back = false, onPress }: { label: string; back?: boolean; onPress: () => void }) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.arrow}>
    <Image source={require('@/resource/icons/Arrow_right.png')} style={[styles.tip, back && styles.turned]} />
  </Pressable>
);

const styles = StyleSheet.create({
  pages: { flexGrow: 0, marginHorizontal: INSET },
  page: { flexDirection: 'row', alignItems: 'center' },
  grid: { flex: 1, alignSelf: 'flex-start' },
  arrow: { paddingVertical: 12, paddingHorizontal: 7 },
  tip: { width: 10, height: 20 },
  turned: { transform: [{ rotate: '180deg' }] },
});
