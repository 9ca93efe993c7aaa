import { TopTabs } from './TopTabs';
import { tabScreen } from './tabScreen';

/** The shop edition's home: its mall and its services. */
export const VendaroTopTabs = () => (
  <TopTabs
    height={50}
    lazy
    tabs={[
      { name: 'MarketPlace', label: 'Mall', component: tabScreen('VendaroMallHome') },
      { name: 'Services', label: 'Services', component: tabScreen('Services') },
    ]}
  />
);
