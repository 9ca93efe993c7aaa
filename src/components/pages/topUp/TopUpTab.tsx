/*
 * Shows the top-up section of the wallet as a card of headings that unfold into lists of banks or
 * shops. Two checks come before the card: a spinner while the feature switches are unsettled, then
 * a "coming soon" notice if top-up is off. The hooks stand above both returns, because React needs
 * them to run in the same order on each render.
 */
import { type ComponentType, useState } from 'react';
import { ActivityIndicator, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { ComingSoon } from '@/components/organism/ComingSoon';
import { useFeatureSwitches } from '@/components/organism/featureSwitches';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { SectionSheet } from '@/components/organism/wallet/SectionSheet';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { BankRows, ShopRows } from './TopUpLists';

/**
 * `title` is the label, the React key and the mark of the open section in one. It must therefore
 * be unique, and never empty, since '' stands for no open section.
 */
const sections = [
  { title: 'BANK', icon: require('@/resource/icons/benefitBank.png'), Rows: BankRows },
  { title: 'GERAI', icon: require('@/resource/icons/gerai.png'), Rows: ShopRows },
] satisfies { title: string; icon: ImageSourcePropType; Rows: ComponentType }[];

/** The places where the wallet can be topped up. One list is open at a time. */
export function TopUpTab() {
  const { themeColor } = useEdition();
  const { walletSwitches, isSettled } = useFeatureSwitches();
  // One title for the whole card, not a flag per section, is what keeps two lists from being open
  // together.
  const [open, setOpen] = useState('');
  // Until the switches are settled their values say nothing yet, so this test must come before the
  // one on `topUpActivate`.
  if (!isSettled) {
    return (
      <SectionSheet>
        <ActivityIndicator size="large" color={themeColor} style={styles.spinner} />
      </SectionSheet>
    );
  }
  if (!walletSwitches.topUpActivate) {
    return (
      <SectionSheet>
        <ComingSoon />
      </SectionSheet>
    );
  }
  return (
    <SectionSheet>
      <View style={styles.card}>
        {sections.map(({ title, icon, Rows }, place) => {
          // With 'BANK' open, a press on 'GERAI' stores 'GERAI' and so closes the first list; a
          // second press on 'GERAI' stores ''. A closed list is unmounted, not hidden.
          const isOpen = title === open;
          return (
            <View key={title} style={place > 0 && styles.next}>
              <Pressable
                role="button"
                aria-label={title}
                aria-expanded={isOpen}
                onPress={() => setOpen(isOpen ? '' : title)}
                style={({ pressed }) => [styles.heading, pressed && styles.pressed]}
              >
                <Image source={icon} style={styles.icon} resizeMode="contain" alt="" />
                <Text style={styles.title}>{title}</Text>
                <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} color={color.muted} />
              </Pressable>
              {isOpen && <Rows />}
            </View>
          );
        })}
      </View>
    </SectionSheet>
  );
}

const styles = StyleSheet.create({
  spinner: { marginTop: 30 },
  card: {
    overflow: 'hidden',
    borderRadius: radius.m,
    backgroundColor: color.surface,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.12)',
  },
  next: { borderTopWidth: 2, borderTopColor: color.line },
  heading: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  pressed: { backgroundColor: color.ground },
  icon: { width: 25, height: 25 },
  title: { ...type.body, flex: 1, fontWeight: '600', color: color.text },
});
