/*
 * Shows the steps for paying into the wallet at one bank. The route's name picks the guide, the
 * guide's channels decide which tabs appear, and the chosen tab decides the sections below. That
 * choice is the page's only state.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { GuideHeader } from './GuideHeader';
import { GuideNote, GuideStep } from './GuideStep';
import { type GuideName, guideOf, notes, type TabName, tabNames } from './guides';

/**
 * The keys are the values of a section's `ink`; a section without one is blue.
 */
const inks = { blue: '#1b5279', green: '#2c7a46' };

/**
 * `Object.keys` gives plain strings, so this guard is what lets the names index `channels` and
 * `tabNames`.
 */
const isTab = (name: string): name is TabName => name in tabNames;

/** The guide for paying into the wallet at a bank, with a tab for each way. */
export function BankGuide({ route }: { route: { name: string; params?: undefined } }) {
  const { themeColor, textColor } = useEdition();
  // The cast isn't checked at run time, so the page must be registered under names that `guideOf`
  // knows.
  const { logo, channels } = guideOf(route.name as GuideName);
  // The tabs keep the order of `tabNames`, whatever the order in the guide, and a channel that the
  // bank lacks gets no tab.
  const tabs = Object.keys(tabNames)
    .filter(isTab)
    .filter(name => channels[name]);
  // The first tab is chosen on the first render only. If the guide has no channels, "atm" stands
  // in and `channel` is empty, hence the `?.` below.
  const [chosen = 'atm', choose] = useState(tabs[0]);
  const channel = channels[chosen];
  // The key on the lower scroll view makes a new one for each tab, so its content starts at the
  // top. Headings, steps and notes are keys too, so they must not repeat among their siblings.
  // Numbers start again at 1 in each section.
  return (
    <View style={styles.page}>
      <View style={{ backgroundColor: themeColor }}>
        <ScrollView
          horizontal
          role="tablist"
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.tabs}
        >
          {tabs.map(name => (
            <Pressable
              key={name}
              role="tab"
              aria-selected={name === chosen}
              onPress={() => choose(name)}
              style={[styles.tab, name === chosen && { borderBottomColor: textColor }]}
            >
              <Text style={styles.label}>{tabNames[name]}</Text>
            </Pressable>
          ))}
        </ScrollView>
      </View>
      <ScrollView key={chosen} contentContainerStyle={styles.content}>
        <GuideHeader by={chosen} title={channel?.title} logo={logo} />
        {channel?.sections.map(({ heading, ink = 'blue', steps, notes: told = [] }) => (
          <View key={heading ?? ''}>
            {heading && (
              <Text role="heading" style={[styles.heading, { color: inks[ink] }]}>
                {heading}
              </Text>
            )}
            {steps.map((content, place) => (
              <GuideStep key={content} number={String(place + 1)} content={content} />
            ))}
            {told.map(note => (
              <View key={note} style={styles.note}>
                <GuideNote content={notes[note]} />
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * Each tab has the 3-point border, transparent until chosen, so choosing one changes a colour and
 * doesn't move the label.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  tabs: { flexGrow: 1 },
  tab: {
    flexGrow: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.l,
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  label: { ...type.label, fontWeight: '600', color: color.white },
  content: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: 15, paddingBottom: space.xl },
  heading: { ...type.body, fontWeight: '600', marginTop: space.l, marginBottom: space.xs },
  note: { marginTop: 10 },
});
