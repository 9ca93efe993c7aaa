import { NotBuiltScreen } from '@/components/pages/NotBuiltScreen';
import { tabScreens } from '../screens';
import { TopTabs } from './TopTabs';

/** The shop edition's home: its mall and its services. */
export const VendaroTopTabs = () => (
  <TopTabs
    height={50}
    tabs={[
      { name: 'MarketPlace', label: 'Mall', component: tabScreens.VendaroMallHome ?? NotBuiltScreen },
      { name: 'Services', label: 'Services', component: tabScreens.Services ?? NotBuiltScreen },
    ]}
  />
);
