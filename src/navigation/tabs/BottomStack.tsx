import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureSwitches } from '@/components/organism/featureSwitches';
import { Text } from '@/components/organism/Text';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import type { ScreenProps } from '../go';
import { BottomTabs } from './BottomTabs';
import { allTabsOf, firstTab, tabsOf } from './editionTabs';
import { TabStackHeader } from './TabStack';
import { shopTabs, tabPage } from './tabPages';

/** The edition's bottom tabs, as far as the service has switched them on. */
export function BottomStack(props: ScreenProps<'BottomStack'>) {
  return useTrait('shopTabs') ? <BottomTabs tabs={shopTabs} first="VendaroHome" /> : <EditionTabs {...props} />;
}

function EditionTabs({ navigation, route }: ScreenProps<'BottomStack'>) {
  const { build } = useEdition();
  const { switches, hasAnswer } = useFeatureSwitches();
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const tabs = tabsOf(build, switches);
  // The first answer can come while the user presses a tab. Tabs that it adds have their places already, so no other moves.
  const known = hasAnswer ? tabs : allTabsOf(build);
  const [places, setPlaces] = useState(known);
  useOnVisit(() => setPlaces(known));
  const asked = route.params?.screen;
  const isThere = asked !== undefined && tabs.includes(asked);

  // A notification that starts the app can open a tab that is there only after the service's answer.
  useEffect(() => {
    if (isThere) navigation.setParams({ screen: asked });
  }, [isThere, asked, navigation]);

  // Users who have chosen a tab meanwhile stay there.
  const forget = () => {
    if (asked && !isThere) navigation.setParams({ screen: undefined });
  };

  if (tabs.length === 0) return <NoTabs />;
  return (
    <BottomTabs
      tabs={tabs.map(tabPage)}
      places={places}
      first={firstTab(build, tabs, isLoggedIn)}
      onTabPress={forget}
    />
  );
}

function NoTabs() {
  const t = useText('app');
  return (
    <View style={styles.page}>
      <TabStackHeader logo="social" />
      <View style={styles.middle}>
        <Text style={styles.text}>{t('noTabs')}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
});
