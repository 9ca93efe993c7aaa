import type { SharedPost, SharedProduct } from '@/components/organism/chat/cards';
import type { Feature, Screen } from '../page.ts';

/** A chat room. Only `rid` is needed: the rest is also in the phone's own record of the room. */
type ChatPageParams = {
  rid: string;
  /** "d" for two people, "p" for a group, "c" for a channel. */
  roomType?: string;
  ProfileName?: string;
  /** The other person of a chat between two. */
  userName?: string;
  image?: string;
  sharedImage?: string | null;
  /** A text that is in the input field when the room opens. */
  preText?: string;
};

export const chatRoutes = {
  /** The sheet for sharing into chats. Most callers show it over their own page instead. */
  Contacts: {
    header: 'none',
    screen: async (): Screen<{ post?: SharedPost; product?: SharedProduct; productsFrom?: string }> =>
      (await import('@/components/pages/rooms/SharePage')).SharePage,
  },
  CreateGroup: {
    title: { key: 'createGroup' },
    screen: async (): Screen => (await import('@/components/pages/rooms/CreateGroup')).CreateGroup,
  },
  MembersList: {
    title: { param: 'title' },
    screen: async (): Screen<{ roomId: string; title: string }> =>
      (await import('@/components/pages/rooms/MembersList')).MembersList,
  },
  DetailedPinnedMessage: {
    title: { param: 'title' },
    screen: async (): Screen<{ rid: string; title: string }> =>
      (await import('@/components/pages/chat/DetailedPinnedMessage')).DetailedPinnedMessage,
  },
  /** `tmid` is the id of the message that the thread answers. */
  DetailedReplyMessage: {
    title: { param: 'title' },
    screen: async (): Screen<{ rid: string; tmid: string; title: string }> =>
      (await import('@/components/pages/chat/DetailedReplyMessage')).DetailedReplyMessage,
  },
  SelectUserView: {
    title: { param: 'title' },
    screen: async (): Screen<{ rid: string; title: string }> =>
      (await import('@/components/pages/rooms/SelectUserView')).SelectUserView,
  },
  DetailUser: {
    title: { key: 'contactInfo' },
    screen: async (): Screen<{ phone: string }> => (await import('@/components/pages/rooms/DetailUser')).DetailUser,
  },
  ChatPage: {
    header: 'none',
    oneFor: 'rid',
    screen: async (): Screen<ChatPageParams> => (await import('@/components/pages/chat/ChatPage')).ChatPage,
  },
  SearchUser: {
    title: 'Search User',
    background: '#5CB261',
    screen: async (): Screen => (await import('@/components/pages/rooms/SearchUser')).SearchUser,
  },
  /** From "MorvinHome" it offers the consultants in `redirectedItem`. */
  ChatListPage: {
    screen: async (): Screen<{ redirectedFrom?: string; redirectedItem?: readonly unknown[] } | undefined> =>
      (await import('@/components/pages/rooms/ChatListPage')).ChatListPage,
  },
} satisfies Feature;
