import type { FeedPost } from '@/components/organism/posts/post';
import type { Feature, Screen } from '../page.ts';

export const news = {
  PlayYouTubeTV: { title: { param: 'name' } },
  PlayVideoScreen: {
    firstForm: async (): Screen<{ uri: string }> =>
      (await import('@/components/pages/video/PlayVideoScreen')).PlayVideoScreen,
  },
  /** `appNews` asks for the edition's own source. */
  NewsFeed: {
    title: 'News',
    screen: async (): Screen<{ appNews?: boolean } | undefined> =>
      (await import('@/components/pages/news/NewsFeed')).NewsFeed,
  },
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
  NewsFeedComments: {
    title: 'Comments',
    screen: async (): Screen<{ activity: FeedPost }> =>
      (await import('@/components/pages/news/NewsTalk')).NewsFeedComments,
  },
  NewsFeedLikes: {
    title: 'Likes',
    screen: async (): Screen<{ activity: FeedPost }> =>
      (await import('@/components/pages/news/NewsTalk')).NewsFeedLikes,
  },
  SingleNewsFeed: {
    title: { key: 'news' },
    screen: async (): Screen<{ postId: string; fromChat?: boolean }> =>
      (await import('@/components/pages/news/SingleNewsFeed')).SingleNewsFeed,
  },
  TV: {},
  TVScreenForOV: {},
} satisfies Feature;
