/*
 * Connects the news, video and TV route names to their pages, which are imported when `screen` is
 * called. The two player pages are the rows here that set `turns` and `fills`. The comments and
 * likes pages share the `NewsTalk` module and are handed a whole post as `activity`, while
 * `SingleNewsFeed` gets just its id.
 */
import type { SharedPost } from '@/components/organism/chat/cards';
import type { FeedPost } from '@/components/organism/posts/post';
import type { FilmParams } from '@/components/pages/video/filmPage';
import { type Feature, type Screen, slimTitle } from '../page.ts';

export const newsRoutes = {
  PlayYouTubeTV: {
    title: { param: 'name' },
    titleStyle: slimTitle,
    turns: true,
    fills: true,
    screen: async (): Screen<FilmParams> => (await import('@/components/pages/video/PlayYouTubeTV')).PlayYouTubeTV,
  },
  PlayVideoScreen: {
    turns: true,
    fills: true,
    screen: async (): Screen<{ uri: string }> =>
      (await import('@/components/pages/video/PlayVideoScreen')).PlayVideoScreen,
  },
  /** `appNews` asks for the edition's own source. */
  NewsFeed: {
    title: 'News',
    isNear: true,
    screen: async (): Screen<{ appNews?: boolean } | undefined> =>
      (await import('@/components/pages/news/NewsFeed')).NewsFeed,
  },
  VideoListScreen: {
    title: 'Videos',
    titleStyle: slimTitle,
    isNear: true,
    // Takes the same optional `appNews` as `NewsFeed`, so a caller can hand the same params to
    // either page.
    screen: async (): Screen<{ appNews?: boolean } | undefined> =>
      (await import('@/components/pages/video/VideoListScreen')).VideoListScreen,
  },
  NewsWebView: {
    title: { param: 'title' },
    titleStyle: slimTitle,
    right: 'share',
    screen: async (): Screen<{
      url: string;
      /**
       * Optional although the header takes its text from this param, so a caller may open the page
       * with no title to show.
       */
      title?: string;
      fromChat?: boolean;
      noShareIcon?: boolean;
      news?: SharedPost;
      /**
       * A function can't be written as JSON, so a link or a saved navigation state can't supply
       * this param; the page has to work without it.
       */
      handleThis?: () => void;
    }> => (await import('@/components/pages/news/NewsWebView')).NewsWebView,
  },
  NewsFeedComments: {
    title: 'Comments',
    titleStyle: slimTitle,
    screen: async (): Screen<{ activity: FeedPost }> =>
      (await import('@/components/pages/news/NewsTalk')).NewsFeedComments,
  },
  NewsFeedLikes: {
    title: 'Likes',
    titleStyle: slimTitle,
    screen: async (): Screen<{ activity: FeedPost }> =>
      (await import('@/components/pages/news/NewsTalk')).NewsFeedLikes,
  },
  SingleNewsFeed: {
    title: { key: 'news' },
    // `postId` is required, because the page isn't handed the post itself.
    screen: async (): Screen<{ postId: string; fromChat?: boolean }> =>
      (await import('@/components/pages/news/SingleNewsFeed')).SingleNewsFeed,
  },
  TV: { isNear: true, screen: async (): Screen => (await import('@/components/pages/video/TV')).TV },
  TVScreenForOV: {
    isNear: true,
    screen: async (): Screen => (await import('@/components/pages/video/TVScreenForOV')).TVScreenForOV,
  },
} satisfies Feature;
