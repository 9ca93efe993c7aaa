import { TopTabs } from './TopTabs';
import { tabScreen } from './tabScreen';

const lists = ['Followers', 'Following'] as const;

/** Who follows the user, and whom the user follows. */
export const FollowersFollowing = () => (
  <TopTabs height={50} lazy tabs={lists.map(name => ({ name, label: name, component: tabScreen(name) }))} />
);
