import { plainText } from '@/chat/messageText';
import type { IconName } from '@/components/organism/Icon';
import type { TextKey } from '@/translations/useText';
import type { MessageTarget, SaidMessage } from './message';

export type MessageAction = 'reply' | 'copy' | 'react' | 'delete' | 'block' | 'pin';

/** The message of the menu, and its room. */
export type Asked = { said: SaidMessage; t: string; isBlocker: boolean; mayWrite: boolean };

type Entry = {
  does: MessageAction;
  icon: (asked: Asked) => IconName;
  label: (asked: Asked) => TextKey<'chatPage'>;
  /** The label in the menu for mouse, keys and screen readers, which is in English. */
  plain: (asked: Asked) => string;
  when?: (asked: Asked) => boolean;
};

/** The parts of a text that a finger can press: the quoted message, where it is shown, and each link. */
export function waysOf({ kind, target, quote, words, link }: SaidMessage, showsQuote = true): MessageTarget[] {
  if (kind !== 'text') return [];
  const addresses = [...words.map(({ address }) => address), link?.url].filter(address => address !== undefined);
  return [
    ...(showsQuote && quote && target ? [target] : []),
    ...[...new Set(addresses)].map(address => ({ to: 'page', address }) as const),
  ];
}

/** The text that is copied from a message; for a picture, its caption. */
export const copiedText = ({ kind, words, caption }: SaidMessage) =>
  (kind === 'text' ? plainText(words) : caption).trim();

/** Whether the message has been sent. Until then it can only be copied. */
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

/** The same actions, in the order of the other menu. */
export const messageOptions = (asked: Asked) =>
  messageMenu(asked).sort((one, other) => inOptions.indexOf(one.does) - inOptions.indexOf(other.does));
