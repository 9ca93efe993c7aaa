import type { Feature, Screen } from '../page.ts';

export const news = {
  PlayYouTubeTV: { title: { param: 'name' } },
  PlayVideoScreen: {
    firstForm: async (): Screen<{ uri: string }> =>
      (await import('@/components/pages/video/PlayVideoScreen')).PlayVideoScreen,
  },
  NewsFeed: { title: 'News' },
  VideoListScreen: { title: 'Videos' },
  NewsWebView: {
    title: { param: 'title' },
    firstForm: async (): Screen<{
      url: string;
      title?: string;
      fromChat?: boolean;
      noShareIcon?: boolean;
      news?: object;
    }> => (await import('@/components/pages/news/NewsWebView')).NewsWebView,
  },
  NewsFeedComments: { title: 'Comments' },
  NewsFeedLikes: { title: 'Likes' },
  SingleNewsFeed: { title: { key: 'news' } },
  TV: {},
  TVScreenForOV: {},
} satisfies Feature;
