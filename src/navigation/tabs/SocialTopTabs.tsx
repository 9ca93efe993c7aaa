import { ActivityIndicator, StyleSheet } from 'react-native';
import { useFeatureSwitches } from '@/components/organism/featureSwitches';
import { NotBuiltScreen } from '@/components/pages/NotBuiltScreen';
import { useEdition } from '@/config/edition';
import { useTrait } from '@/config/traits';
import { useText } from '@/translations/useText';
import { firstForms, screens } from '../screens';
import { TabIcon } from './TabIcon';
import { pictures, type TopTab, TopTabs } from './TopTabs';

const feedIcon = pictures(
  require('@/resource/icons/home_feed_white.png'),
  require('@/resource/icons/home_feed_gray.png'),
);
const chatIcon = pictures(require('@/resource/icons/new_chat_white.png'), require('@/resource/icons/chat_gray.png'));
const tvIcon = pictures(require('@/resource/icons/livetv_white.png'), require('@/resource/icons/livetv_gray.png'));

/** The user's social side: the feed, the chats and television. */
export function SocialTopTabs() {
  const t = useText('app');
  const { themeColor } = useEdition();
  const { switches, isSettled } = useFeatureSwitches();
  const television = useTrait('ownChannels') ? screens.TVScreenForOV : screens.TV;
  if (!isSettled) return <ActivityIndicator color={themeColor} style={styles.waiting} />;

  const feed: TopTab = { name: 'Feed', label: t('feed'), component: screens.Feed ?? NotBuiltScreen, icon: feedIcon };
  const chats: TopTab = {
    name: 'ChatListPage',
    label: t('chats'),
    component: screens.ChatListPage ?? firstForms.ChatListPage ?? NotBuiltScreen,
    // Whoever looks at the chats needs no dot.
    icon: isFocused => (isFocused ? chatIcon(true) : <TabIcon name="Chat" focused={false} showDotInChat />),
  };
  const tv: TopTab = { name: 'TV', label: t('television'), component: television ?? NotBuiltScreen, icon: tvIcon };
  const tabs = [switches.showFeeds && feed, switches.showChat && chats, tv].filter(tab => typeof tab === 'object');
  return <TopTabs height={50} tabs={tabs} />;
}

const styles = StyleSheet.create({ waiting: { marginTop: 10 } });
