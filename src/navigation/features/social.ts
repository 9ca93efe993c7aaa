import type { Feature, Screen } from '../page.ts';

export const social = {
  CommentsDetails: { title: { key: 'commentsDetails' } },
  /** `from`: "dua" shows prayer requests. */
  Feed: {
    screen: async (): Screen<{ from?: string } | undefined> => (await import('@/components/pages/feed/Feed')).Feed,
  },
  Media: { title: { key: 'sharePost' } },
  LikesDetails: { title: 'Likes' },
  Bookmark: {
    title: 'Saved Posts',
    screen: async (): Screen => (await import('@/components/pages/profile/Bookmark')).Bookmark,
  },
  AccountPrivacy: { title: { key: 'accountPrivacy' } },
  Search: { title: 'Search People' },
  StreamProfilePage: { title: 'Profile' },
  PeopleProfilePage: { title: { param: 'name' } },
  AddPost: { title: 'Gallery' },
  UserPostsScreen: { title: { key: 'post' } },
  PhotoEditor: { header: 'none' },
  ViewMultiSelect: {},
  MultiplePhotosFilter: {},
  GLFilters: {},
  GLFiltersMultipleImages: {},
  FollowersFollowing: {},
  TagPeople: { title: { key: 'tagPeople' } },
  NewPostScreen: { title: { key: 'newPost' } },
  TagLocation: { title: { key: 'tagLocation' } },
} satisfies Feature;
