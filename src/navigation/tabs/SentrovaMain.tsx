/*
 * Chooses by the edition's traits between a donation web page, the dashboard alone, and two top
 * tabs with news and dashboard. Donations are checked first, so they win even where the news trait
 * holds as well.
 */
import { settings } from '@/config/settings';
import { useTrait } from '@/config/traits';
import { WebPage } from '@/platform/webPage';
import { useText } from '@/translations/useText';
import { pictures, TopTabs } from './TopTabs';
import { tabScreen } from './tabScreen';

const newsIcon = pictures(
  require('@/resource/icons/news_feed_white.png'),
  require('@/resource/icons/news_feed_gray.png'),
);
const dashboardIcon = pictures(
  require('@/resource/icons/dashobard_white.png'),
  require('@/resource/icons/dashboard_gray.png'),
);

/** News beside the tracing dashboard; one edition has only the dashboard, another its donations instead. */
export function SentrovaMain() {
  // All hooks run before the first early return, since React needs the same hooks in the same
  // order on each drawing.
  const t = useText('app');
  const hasDonations = useTrait('donationTab');
  const hasNews = useTrait('newsBesideDashboard');
  const Dashboard = tabScreen('SentrovaDashboard');
  if (hasDonations) return <WebPage url={settings.links.mobileDonation ?? ''} />;
  if (!hasNews) return <Dashboard />;
  return (
    <TopTabs
      height={40}
      tabs={[
        { name: 'NewsFeed', label: t('news'), component: tabScreen('NewsFeed'), icon: newsIcon },
        { name: 'SentrovaDashboard', label: t('dashboard'), component: Dashboard, icon: dashboardIcon },
      ]}
    />
  );
}
