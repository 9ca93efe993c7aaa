import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { call } from '@/api/call';
import { at, list, text } from '@/api/read';
import { openDocument } from '@/components/organism/openDocument';
import { settings } from '@/config/settings';
import { navigate, openTab } from '@/navigation/go';
import { openOutside } from '@/platform/links';
import { alert } from '@/platform/notices';
import { setUseCurrentLocation } from '@/store/preferences';
import { onClear } from '@/store/session';
import { store } from '@/store/store';
import { prayerTimes } from '@/test/prayerTimes';
import { HomeScreen } from './HomeScreen';
import { homeOf } from './homes';

jest.mock('@/api/call');
jest.mock('@/components/organism/openDocument');
jest.mock('@/platform/laterPart', () => ({ laterPart: () => () => null }));
jest.mock('@/platform/links');
jest.mock('@/platform/notices');
jest.mock('@/navigation/go', () => ({ navigate: jest.fn(), openTab: jest.fn() }));

type Icon = Record<string, unknown>;
/** An icon's record, and the result of a press on it. */
type PressCase = [icon: Icon, outcome: unknown];

const details = [{ name: 'Inside', url: 'inside.html' }];
const pdf = 'file.pdf';
const page = (url: string, title = '') => ['open', 'WebViewScreen', { url, title }];
const soon = ['say', 'Coming soon...'];
const web = page('page.html');
const url = 'page.html';

const forDetails = (route: string): PressCase[] => [
  [{ details, url }, ['open', route, { details }]],
  [{ details: [], url, fileUrl: pdf }, web],
  [{ url: '', fileUrl: pdf }, ['document', pdf]],
  [{}, soon],
];

const asked = {
  full: 'prayerTimings videos getKeys getNewsFeed',
  withVideos: 'prayerTimings videos getKeys getNewsFeed list',
  short: 'prayerTimings videos getKeys',
};

type Row = { asks: string; blocks: string; presses: PressCase[] };

const homes: Record<string, Row> = {
  novaren: {
    asks: asked.withVideos,
    blocks: 'times icons carousel hadith news bankSignUp videos',
    presses: forDetails('Gerai'),
  },
  ov: {
    asks: asked.withVideos,
    blocks: 'times icons carousel hadith news videos',
    presses: forDetails('Kitab'),
  },
  zuduzedu: {
    asks: asked.full,
    blocks: 'times icons carousel university bankSignUp news videos',
    presses: [
      [{ url, fileUrl: pdf }, web],
      [{ fileUrl: pdf }, ['document', pdf]],
      [{ details }, soon],
    ],
  },
  larvento: {
    asks: asked.full,
    blocks: 'times icons carousel hadith news bankSignUp videos',
    presses: [
      [{ details: [], url }, web],
      [{ details, url }, ['menu']],
    ],
  },
  glomer: {
    asks: asked.full,
    blocks: 'icons carousel bankSignUp news videos',
    presses: [
      [{ redirectTo: 'chat', url }, ['open', 'ChatListPage', undefined]],
      [{ redirectTo: 'dua' }, ['open', 'Feed', { from: 'dua' }]],
      [{ redirectTo: 'quran', url }, web],
      [{ redirectTo: 'news' }, ['open', 'NewsFeed', undefined]],
      [{ redirectTo: 'marketplace' }, ['open', 'MarketPlace', undefined]],
      [{ redirectTo: 'liveTv' }, ['open', 'TV', undefined]],
      [{ redirectTo: 'kavelaFeeds' }, ['open', 'Feed', undefined]],
      [{ redirectTo: '', url }, ['outside', url]],
      [{ redirectTo: '' }, ['say', 'Coming soon']],
      [{ redirectTo: 'other', url }, []],
      [{ url }, []],
    ],
  },
  qelt: {
    asks: asked.full,
    blocks: 'times icons carousel hadith bankSignUp news videos',
    presses: [[{ url, details }, page(url, 'QELT_Prayer_Page_Icons')]],
  },
  ebrix: {
    asks: asked.full,
    blocks: 'times icons carousel hadith bankSignUp news videos',
    presses: [[{ name: 'About us' }, ['say', 'Coming soon']]],
  },
  silvane: {
    asks: asked.full,
    blocks: 'times icons carousel hadith bankSignUp news videos',
    presses: [
      [{ url: 'donation.html' }, page('soon.html')],
      [{ url, fileUrl: pdf }, web],
      [{ fileUrl: pdf }, ['document', pdf]],
      [{ details }, soon],
    ],
  },
  morv: {
    asks: asked.full,
    blocks: 'times icons carousel association bankSignUp',
    presses: [
      [{ redirectTo: 'produkdigital' }, ['open', 'ProdukDigital', undefined]],
      [{ redirectTo: 'services', url }, ['tab', 'MarketPlace', 'Services', undefined]],
      [
        { redirectTo: 'consultants', details },
        ['tab', 'Social', 'ChatListPage', { redirectedItem: details, redirectedFrom: 'MorvinHome' }],
      ],
      [{ redirectTo: 'chat', url, fileUrl: pdf }, soon],
      [{ redirectTo: '', url }, web],
      [{ fileUrl: pdf }, ['document', pdf]],
    ],
  },
  vuzuzude: {
    asks: asked.full,
    blocks: 'times icons carousel hadith news bankSignUp videos',
    presses: [[{ fileUrl: pdf }, page('')]],
  },
  vodadada: {
    asks: asked.short,
    blocks: 'times icons carousel bankNews bankSignUp',
    presses: [[{ url }, web]],
  },
};

/** A text by which each section is recognised on the screen. */
const marks: Record<string, string> = {
  [prayerTimes.Imsak]: 'times',
  'Icon 0': 'icons',
  'About us': 'icons',
  'upper.png': 'carousel',
  'Hadist of the Day': 'hadith',
  'Latest news': 'news',
  Video: 'videos',
  'Novaren History': 'videos',
  'Open a bank account': 'bankSignUp',
  'News from the bank': 'bankNews',
  'The university’s website': 'university',
  'The association’s website': 'association',
};

/** All texts, names and pictures of a drawn tree, from top to bottom. */
function seen(node: unknown): string[] {
  if (typeof node === 'string') return [node];
  if (Array.isArray(node)) return node.flatMap(seen);
  const name = text(at(node, 'props', 'aria-label') ?? at(node, 'props', 'accessibilityLabel'));
  const picture = text(at(node, 'props', 'source', 0, 'uri'));
  return [name, picture, ...list(at(node, 'children')).flatMap(seen)];
}

const sections = () => {
  const known = seen(screen.toJSON()).flatMap(each => marks[each] ?? []);
  return [...new Set(known)].join(' ');
};

const phone = { frame: { x: 0, y: 0, width: 360, height: 780 }, insets: { top: 24, bottom: 0, left: 0, right: 0 } };

function answer(name: string, icons: Icon[]): unknown {
  if (name.endsWith('PryerTimings')) return { success: true, prayerTimings: { data: { timings: prayerTimes } } };
  if (name.endsWith('NovarenVideos'))
    return {
      success: true,
      prayerPageIcons: icons,
      upperBannerUrls: ['upper.png'],
      lowerBannerUrls: ['bank.png', 'university.png'],
      thought_of_the_day: 'Be kind.',
      videos: [{ description: 'A film' }],
    };
  if (/news$/i.test(name)) return { newsFeeds: { success: true, feeds: [{ caption: 'A story' }] } };
  return { success: true, videos: [{ description: 'A film' }] };
}

const paths: Record<string, string> = {
  'social.getNovarenPryerTimings': 'prayerTimings',
  'social.getNovarenVideos': 'videos',
  'social.getGlobalKeys': 'getKeys',
  'social.openNews': 'getNewsFeed',
  'social.videosList': 'list',
};

/** The result of the last press, in the words of the table. */
function outcome(): unknown[] {
  const [document] = jest.mocked(openDocument).mock.lastCall ?? [];
  const [opened, tab, said, outside] = [navigate, openTab, alert, openOutside].map(
    each => jest.mocked(each).mock.lastCall,
  );
  if (opened) return ['open', ...opened];
  if (tab) return ['tab', ...tab];
  if (said) return ['say', said[0]];
  if (outside) return ['outside', outside[0]];
  if (document) return ['document', document.fileUrl];
  return screen.queryByText('Inside') ? ['menu'] : [];
}

// At noon some prayers are still to come. Without any, the home would ask for the next day too.
jest.useFakeTimers({ now: new Date('2027-01-01T12:00:00') });

test.each(Object.entries(homes))('%s asks, shows and opens what its record says', async (build, row) => {
  jest.clearAllMocks();
  Object.assign(settings.links, { donation: 'donation.html', comingSoon: 'soon.html' });
  store.dispatch(onClear());
  store.dispatch(setUseCurrentLocation(false));
  const icons = row.presses.map(([icon], index) => ({ name: `Icon ${index}`, ...icon }));
  jest.mocked(call).mockImplementation(async name => answer(name, icons));
  jest.mocked(openOutside).mockResolvedValue(true);

  await render(
    <SafeAreaProvider initialMetrics={phone}>
      <Provider store={store}>
        <NavigationContainer>
          <HomeScreen home={homeOf(build)} />
        </NavigationContainer>
      </Provider>
    </SafeAreaProvider>,
  );
  await waitFor(() => screen.getByText('Jakarta'));

  const requests = jest.mocked(call).mock.calls;
  expect(requests.map(([name]) => paths[name]).join(' ')).toBe(row.asks);
  expect(sections()).toBe(row.blocks);

  for (const [index, [, expected]] of row.presses.entries()) {
    jest.clearAllMocks();
    await fireEvent.press(screen.getByRole('button', { name: text(icons[index]?.name) }));
    expect(outcome()).toEqual(expected);
  }
});
