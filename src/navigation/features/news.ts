import type { Feature } from '../page.ts';

export const news = {
  PlayYouTubeTV: { title: { param: 'name' } },
  PlayVideoScreen: {},
  NewsFeed: { title: 'News' },
  VideoListScreen: { title: 'Videos' },
  NewsWebView: { title: { param: 'title' }, right: 'share' },
  NewsFeedComments: { title: 'Comments' },
  NewsFeedLikes: { title: 'Likes' },
  SingleNewsFeed: { title: { key: 'news' } },
  TV: {},
  TVScreenForOV: {},
} satisfies Feature;
