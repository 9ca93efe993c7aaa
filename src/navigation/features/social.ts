/*
 * Holds the routes for the feed, profiles and the making of a post, with pages imported when
 * `screen` is called. A new post moves from `AddPost` through the photo pages to `NewPostScreen`,
 * and `from` travels along in the params. The photo pages come in pairs, one for a single picture
 * and one for several, with different param types. `Followers` and `Following` are tab rows, and
 * `FollowersFollowing` is the screen from `../tabs` that can start on either.
 */
import type { FeedPost } from '@/components/organism/posts/post';
import type { NewPostParams, UploadedPhoto } from '@/components/pages/compose/postMedia';
import type { FileAddress } from '@/platform/address';
import type { CopiedItem, GalleryItem } from '@/platform/photoLibrary';
import type { Feature, Screen } from '../page.ts';

export const socialRoutes = {
  CommentsDetails: {
    title: { key: 'commentsDetails' },
    // `LikesDetails` comes from the same module and takes the same `activity`, so a change to
    // `FeedPost` touches both pages.
    screen: async (): Screen<{ activity: FeedPost }> =>
      (await import('@/components/pages/post/PostTalk')).CommentsDetails,
  },
  /** `from`: "dua" shows prayer requests. */
  Feed: {
    screen: async (): Screen<{ from?: string } | undefined> => (await import('@/components/pages/feed/Feed')).Feed,
  },
  Media: {
    title: { key: 'sharePost' },
    // The fields are optional but the object is not: a caller with nothing to pass still has to
    // give `{}`.
    screen: async (): Screen<{ image?: FileAddress; selectedItem?: GalleryItem; from?: string }> =>
      (await import('@/components/pages/compose/Media')).Media,
  },
  LikesDetails: {
    title: 'Likes',
    screen: async (): Screen<{ activity: FeedPost }> => (await import('@/components/pages/post/PostTalk')).LikesDetails,
  },
  Bookmark: {
    title: 'Saved Posts',
    screen: async (): Screen => (await import('@/components/pages/profile/Bookmark')).Bookmark,
  },
  AccountPrivacy: {
    title: { key: 'accountPrivacy' },
    // The present setting is handed in and required, so the caller must know it before it opens
    // the page.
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
    // `name` is the text in the header, and `username` is passed beside it; both are required, so
    // neither has to stand in for the other.
    screen: async (): Screen<{ username: string; name: string; sharedImage?: string }> =>
      (await import('@/components/pages/profile/PeopleProfilePage')).PeopleProfilePage,
  },
  /** `from` is passed on until the post is shared: "dua" makes it a prayer request. */
  AddPost: {
    title: 'Gallery',
    screen: async (): Screen<{ from?: string } | undefined> =>
      (await import('@/components/pages/compose/AddPost')).AddPost,
  },
  /** `fromChat`: opened from a chat with the author, whose name then opens nothing. */
  UserPostsScreen: {
    title: { key: 'post' },
    screen: async (): Screen<{ postId: string; fromChat?: boolean; bookmark?: boolean }> =>
      (await import('@/components/pages/post/UserPostsScreen')).UserPostsScreen,
  },
  PhotoEditor: {
    header: 'none',
    fills: true,
    // `selectedItem` is a `FileAddress` here but a `GalleryItem` in `Media`, so the same key can't
    // be passed on unchanged between the two. `from` must be handed on as well: if "dua" is
    // dropped at this step, the post no longer becomes a prayer request.
    screen: async (): Screen<{ selectedItem: FileAddress; from?: string }> =>
      (await import('@/components/pages/compose/PhotoEditor')).PhotoEditor,
  },
  ViewMultiSelect: {
    screen: async (): Screen<{ selectedItems: CopiedItem[]; from?: string }> =>
      (await import('@/components/pages/compose/ViewMultiSelect')).ViewMultiSelect,
  },
  MultiplePhotosFilter: {
    // Takes `UploadedPhoto` entries under `data`, whereas `ViewMultiSelect` and
    // `GLFiltersMultipleImages` take `CopiedItem` entries under `selectedItems`.
    screen: async (): Screen<{ data: UploadedPhoto[]; from?: string }> =>
      (await import('@/components/pages/compose/MultiplePhotosFilter')).MultiplePhotosFilter,
  },
  GLFilters: {
    screen: async (): Screen<{ image: FileAddress; from?: string }> =>
      (await import('@/components/pages/compose/GLFilters')).GLFilters,
  },
  GLFiltersMultipleImages: {
    // Has the same params as `ViewMultiSelect`, so a list of copied items and its `from` can go to
    // either page as they are.
    screen: async (): Screen<{ selectedItems: CopiedItem[]; from?: string }> =>
      (await import('@/components/pages/compose/GLFiltersMultipleImages')).GLFiltersMultipleImages,
  },
  /** `screen` is the list that is shown first. */
  FollowersFollowing: {
    // The two allowed values are also the names of the tab rows below, so renaming one of those
    // routes means changing this type too.
    screen: async (): Screen<{ screen: 'Followers' | 'Following' } | undefined> =>
      (await import('../tabs/FollowersFollowing')).FollowersFollowing,
  },
  Followers: {
    place: 'tab',
    screen: async (): Screen => (await import('@/components/pages/profile/FollowList')).FollowersTab,
  },
  Following: {
    place: 'tab',
    // `FollowersTab` and `FollowingTab` share a module, so loading one tab loads the code of the
    // other.
    screen: async (): Screen => (await import('@/components/pages/profile/FollowList')).FollowingTab,
  },
  TagPeople: {
    title: { key: 'tagPeople' },
    // Takes no params, so unlike `TakePhoto` it gets no callback through which to hand its result
    // back.
    screen: async (): Screen => (await import('@/components/pages/compose/TagPeople')).TagPeople,
  },
  NewPostScreen: {
    title: { key: 'newPost' },
    screen: async (): Screen<NewPostParams> => (await import('@/components/pages/compose/NewPostScreen')).NewPostScreen,
  },
  TagLocation: {
    title: { key: 'tagLocation' },
    screen: async (): Screen => (await import('@/components/pages/compose/TagLocation')).TagLocation,
  },
} satisfies Feature;
