import { TopTabs } from './TopTabs';
import { tabScreen } from './tabScreen';

const lists = ['Selling', 'Expired', 'Sold'] as const;

/** What the user sells, has sold, and what nobody bought in time. */
export const MyListing = () => (
  <TopTabs height={50} lazy isLight tabs={lists.map(name => ({ name, label: name, component: tabScreen(name) }))} />
);
