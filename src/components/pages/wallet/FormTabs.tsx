/*
 * Draws a row of two tabs with the chosen form under it, on the edition's theme colour. The height
 * of the row is exported because SectionPage scrolls by just that distance to bring the form to
 * the top, which fits only while the tabs come first in the scrolled content.
 */
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, type } from '@/config/theme';

/** The height of the tabs. */
export const FORM_TABS = 52;

/**
 * The label is also the React key, so the two must differ. The forms must differ in component or
 * key as well, or React would carry the state of one over to the other.
 */
type Tab = { label: string; form: ReactNode; hasDot?: boolean };

/** The forms for sending and asking, as tabs. Only the chosen form exists, so the other one begins anew. */
export function FormTabs({ tabs }: { tabs: readonly [send: Tab, ask: Tab] }) {
  const { dotColor, themeColor } = useEdition();
  // The position in tabs. The order matters beyond the choice: the icon of the second tab is
  // mirrored, so that asking points the other way from sending.
  const [currentTab, choose] = useState(0);
  return (
    <View style={{ backgroundColor: themeColor }}>
      <View role="tablist" style={styles.tabs}>
        {tabs.map(({ label, hasDot }, index) => (
          <Pressable
            key={label}
            role="tab"
            aria-label={label}
            aria-selected={index === currentTab}
            onPress={() => choose(index)}
            style={[styles.tab, index === currentTab && styles.chosen]}
          >
            <Text style={[styles.label, index === currentTab && styles.bold]} numberOfLines={2}>
              {label}
            </Text>
            <View>
              <Image
                source={require('@/resource/icons/send.png')}
                tintColor={color.text}
                style={[styles.icon, index > 0 && styles.mirrored]}
                alt=""
              />
              {hasDot && <View style={[styles.dot, { backgroundColor: dotColor }]} />}
            </View>
          </Pressable>
        ))}
      </View>
      {tabs[currentTab]?.form}
    </View>
  );
}

/**
 * Hiding the overflow cuts the white ground of the chosen tab at the rounded corners of the row.
 */
const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
    overflow: 'hidden',
    backgroundColor: '#e2e2e2',
  },
  tab: { flex: 1, height: FORM_TABS, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  chosen: { backgroundColor: color.white },
  label: { ...type.body, fontSize: 16, color: color.text, flexShrink: 1, textAlign: 'center' },
  bold: { fontWeight: '600' },
  icon: { width: 20, height: 20 },
  mirrored: { transform: [{ scaleX: -1 }] },
  dot: { position: 'absolute', top: -2, right: -4, width: 8, height: 8, borderRadius: 4 },
});
