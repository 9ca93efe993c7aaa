/*
 * Builds the top tabs for feed, chats and television from the service's switches and the edition's
 * traits. Until the switches are settled it shows only a spinner, so the tab list is first built
 * from settled values. Television has no switch, so the list is never empty.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { useFeatureSwitches } from '@/components/organism/featureSwitches';
import { useEdition } from '@/config/edition';
import { useTrait } from '@/config/traits';
import { useText } from '@/translations/useText';
import { TabIcon } from './TabIcon';
import { FAINT, pictures, type TopTab, TopTabs } from './TopTabs';
import { tabScreen } from './tabScreen';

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
  // Only the page differs between editions; the tab's route name stays 'TV' in both cases.
  const television = useTrait('ownChannels') ? 'TVScreenForOV' : 'TV';
  if (!isSettled) return <ActivityIndicator color={themeColor} style={styles.waiting} />;

  const feed: TopTab = { name: 'Feed', label: t('feed'), component: tabScreen('Feed'), icon: feedIcon };
  // The icon is a function of focus, as the pictures made by `pictures` are, but unfocused it
  // draws a `TabIcon`, which can carry the dot for unread messages.
  const chats: TopTab = {
    name: 'ChatListPage',
    label: t('chats'),
    component: tabScreen('ChatListPage'),
    // No dot while the chats are open.
    icon: isFocused =>
      isFocused ? chatIcon(true) : <TabIcon name="Chat" focused={false} showDotInChat tint={FAINT} />,
  };
  const tv: TopTab = { name: 'TV', label: t('television'), component: tabScreen(television), icon: tvIcon };
  // A switch that is off leaves `false` in the list, and the filter drops it. With `showFeeds` off
  // and `showChat` on, the tabs are chats and television, in that order.
  const tabs = [switches.showFeeds && feed, switches.showChat && chats, tv].filter(tab => typeof tab === 'object');
  return <TopTabs height={50} tabs={tabs} />;
}

const styles = StyleSheet.create({ waiting: { marginTop: 10 } });
