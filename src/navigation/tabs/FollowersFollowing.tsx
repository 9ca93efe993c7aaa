import { TopTabs } from './TopTabs';
import { tabScreen } from './tabScreen';

const lists = ['Followers', 'Following'] as const;

/** The user's followers, and the people whom they follow. */
export const FollowersFollowing = () => (
  <TopTabs height={50} lazy tabs={lists.map(name => ({ name, label: name, component: tabScreen(name) }))} />
);
