import { TopTabs } from './TopTabs';
import { tabScreen } from './tabScreen';

const lists = ['Selling', 'Expired', 'Sold'] as const;

/** The user's goods: for sale, sold, and expired. */
export const MyListing = () => (
  <TopTabs height={50} lazy isLight tabs={lists.map(name => ({ name, label: name, component: tabScreen(name) }))} />
);
