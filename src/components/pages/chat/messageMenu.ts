import { plainText } from '@/chat/messageText';
import type { IconName } from '@/components/organism/Icon';
import type { TextKey } from '@/translations/useText';
import type { MessageTarget, SaidMessage } from './message';

/** What can be done with a message. */
export type MessageAction = 'reply' | 'copy' | 'react' | 'delete' | 'block' | 'pin';

/** The message that is asked about, and the room that it stands in. */
export type Asked = { said: SaidMessage; t: string; isBlocker: boolean; mayWrite: boolean };

type Entry = {
  does: MessageAction;
  icon: (asked: Asked) => IconName;
  label: (asked: Asked) => TextKey<'chatPage'>;
  /** In the menu for those who can't hold a finger down; that is English. */
  plain: (asked: Asked) => string;
  when?: (asked: Asked) => boolean;
};

/** What a finger can press inside a text: the message that it answers, where that is shown, and each address. */
export function waysOf({ kind, target, quote, words, link }: SaidMessage, showsQuote = true): MessageTarget[] {
  if (kind !== 'text') return [];
  const addresses = [...words.map(({ address }) => address), link?.url].filter(address => address !== undefined);
  return [
    ...(showsQuote && quote && target ? [target] : []),
    ...[...new Set(addresses)].map(address => ({ to: 'page', address }) as const),
  ];
}

/** What is read in a message; a picture's words are its caption. */
export const copiedText = ({ kind, words, caption }: SaidMessage) =>
  (kind === 'text' ? plainText(words) : caption).trim();

/** One that is still on its way can only be copied. */
const isThere = ({ said }: Asked) => said.state !== 'sending';

const entries: Entry[] = [
  {
    does: 'reply',
    icon: () => 'reply',
    label: () => 'replyConversation',
    plain: () => 'Reply',
    when: asked => isThere(asked) && asked.mayWrite,
  },
  {
    does: 'copy',
    icon: () => 'content-copy',
    label: () => 'copyConversation',
    plain: () => 'Copy',
    when: ({ said }) => copiedText(said) !== '',
  },
  {
    does: 'react',
    icon: () => 'emoticon-happy-outline',
    label: () => 'addReaction',
    plain: () => 'Add Reaction',
    when: isThere,
  },
  {
    does: 'delete',
    icon: () => 'delete-outline',
    label: () => 'deleteCoversation',
    plain: () => 'Delete message',
    when: asked => asked.said.isOwn && isThere(asked),
  },
  {
    does: 'block',
    icon: ({ isBlocker }) => (isBlocker ? 'account-check-outline' : 'account-cancel-outline'),
    label: ({ isBlocker }) => (isBlocker ? 'unblockSender' : 'blockSender'),
    plain: ({ isBlocker }) => (isBlocker ? 'Unblock user' : 'Block user'),
    when: ({ said, t }) => !said.isOwn && t !== 'p',
  },
  {
    does: 'pin',
    icon: ({ said }) => (said.isPinned ? 'pin-off-outline' : 'pin-outline'),
    label: ({ said }) => (said.isPinned ? 'unpinMessage' : 'pinMessage'),
    plain: ({ said }) => (said.isPinned ? 'Unpin message' : 'Pin message'),
    when: isThere,
  },
];

export const messageMenu = (asked: Asked) => entries.filter(({ when }) => when?.(asked) ?? true);

const inOptions: readonly MessageAction[] = ['delete', 'copy', 'reply', 'react', 'block', 'pin'];

/** The same in the order of the other menu. */
export const messageOptions = (asked: Asked) =>
  messageMenu(asked).sort((one, other) => inOptions.indexOf(one.does) - inOptions.indexOf(other.does));
