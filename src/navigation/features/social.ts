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
  AccountPrivacy: {
    title: { key: 'accountPrivacy' },
    screen: async (): Screen<{ isPrivate: boolean }> =>
      (await import('@/components/pages/settings/AccountPrivacy')).AccountPrivacy,
  },
  Search: {
    title: 'Search People',
    screen: async (): Screen => (await import('@/components/pages/profile/Search')).Search,
  },
  StreamProfilePage: {
    title: 'Profile',
    screen: async (): Screen => (await import('@/components/pages/profile/StreamProfilePage')).StreamProfilePage,
  },
  PeopleProfilePage: {
    title: { param: 'name' },
    screen: async (): Screen<{ username: string; name: string; sharedImage?: string }> =>
      (await import('@/components/pages/profile/PeopleProfilePage')).PeopleProfilePage,
  },
  AddPost: { title: 'Gallery' },
  UserPostsScreen: { title: { key: 'post' } },
  PhotoEditor: { header: 'none' },
  ViewMultiSelect: {},
  MultiplePhotosFilter: {},
  GLFilters: {},
  GLFiltersMultipleImages: {},
  /** `screen` names the list to begin with. */
  FollowersFollowing: {
    screen: async (): Screen<{ screen: 'Followers' | 'Following' } | undefined> =>
      (await import('../tabs/FollowersFollowing')).FollowersFollowing,
  },
  Followers: {
    place: 'tab',
    screen: async (): Screen => (await import('@/components/pages/profile/FollowList')).FollowersTab,
  },
  Following: {
    place: 'tab',
    screen: async (): Screen => (await import('@/components/pages/profile/FollowList')).FollowingTab,
  },
  TagPeople: { title: { key: 'tagPeople' } },
  NewPostScreen: { title: { key: 'newPost' } },
  TagLocation: { title: { key: 'tagLocation' } },
} satisfies Feature;
