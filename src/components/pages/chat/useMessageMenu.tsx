/*
 * Builds the actions that a list offers on its messages, and the menu sheet and emoji picker that
 * belong to them. The state `open` holds which of the two is shown and for which message, so they
 * can't both be open. `entries` turns a message into menu entries, and choosing one runs its
 * handler through `busy`. It serves both the sheet and the list's `optionsOf`, with different
 * choices and labels. A chosen emoji takes another way: it goes to `onReact`, which reports
 * failures by `tellReaction`.
 */
import { useState } from 'react';
import { AskerLeft } from '@/api/asker';
import { tellFailure } from '@/api/tellFailure';
import { useContactNames } from '@/chat/ContactNames';
import { toggleReaction } from '@/chat/reactions';
import { blockUser, deleteMessage, pinMessage } from '@/components/organism/chat/chatChanges';
import { isChatRefusal, tellRefusal } from '@/components/organism/chat/tellRefusal';
import { type MenuEntry, MenuSheet } from '@/components/organism/MenuSheet';
import { useBusy } from '@/components/organism/useBusy';
import type { MessageRecord, SubscriptionRecord } from '@/database/tables';
import { copy } from '@/platform/clipboard';
import { alert, toast } from '@/platform/notices';
import { replyInit } from '@/store/chat';
import { store, useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import type { ListActions } from './MessageFrame';
import { type SaidMessage, shownMessage } from './message';
import { type Asked, copiedText, type MessageAction, messageMenu, messageOptions } from './messageMenu';
import { ReactionPicker } from './ReactionPicker';
import { words } from './words';

type Open = { as: 'sheet' | 'reactions'; message: MessageRecord };

/**
 * Tells the user about a failed reaction. If no answer came, it may still arrive, and sending it again would take it
 * back.
 */
function tellReaction(error: unknown) {
  // `AskerLeft` is passed over in silence; a refusal and an unknown outcome each get their own
  // message.
  if (isChatRefusal(error)) tellRefusal(error);
  else if (!(error instanceof AskerLeft)) toast(wordOf(words, 'reactionIsOpen'), 'long');
}

type Of = {
  room: SubscriptionRecord | undefined;
  t: string;
  /** Moves the user to the text field. */
  write: () => void;
};

/** The menu for the messages of a room, and the sheets that it opens over the page. */
export function useMessageMenu({ room, t, write }: Of) {
  const chat = useText('chatPage');
  const app = useText('app');
  const nameOf = useContactNames();
  const user = useAppSelector(({ userData }) => userData.user);
  const { isBusy, busy } = useBusy();
  const [open, setOpen] = useState<Open>();
  const close = () => setOpen(undefined);
  // Called with the kind first, this gives a function that takes just the message, which fits both
  // `handlers` and `onMenu`.
  const opens = (as: Open['as']) => (message: MessageRecord) => setOpen({ as, message });
  // While the room's record is unknown this is false, so the `block` handler would then ask to
  // block, not to unblock.
  const isBlocker = room?.blocker === true;

  const handlers: Record<MessageAction, (message: MessageRecord, said: SaidMessage) => unknown> = {
    reply: ({ _id, rid }) => store.dispatch(replyInit({ _id, rid })),
    copy: async (_, said) => {
      await copy(copiedText(said));
      alert(chat('copiedToClipBoard'));
    },
    react: opens('reactions'),
    delete: async ({ id, rid }) => tellFailure(await deleteMessage({ id, rid })),
    block: async ({ u, rid }, { author }) =>
      tellFailure(await blockUser({ rid, userId: u?._id ?? '', name: author, isBlocked: !isBlocker })),
    // The flag is turned round: a pinned message is sent with `isPinned: false`, and one whose
    // `pinned` is unset with `isPinned: true`.
    pin: async ({ id, rid, pinned }) => tellFailure(await pinMessage({ id, rid, isPinned: !pinned })),
  };

  const entries = (message: MessageRecord, isSheet: boolean): MenuEntry[] => {
    const said = shownMessage(message, { user, nameOf });
    // Only messages that somebody said have entries. This check also narrows the type for the
    // handlers below.
    if (said.is !== 'said') return [];
    // A block from either side takes away `mayWrite`. Without a room record it stays true.
    const asked: Asked = { said, t, isBlocker, mayWrite: !isBlocker && !room?.blocked };
    return (isSheet ? messageMenu : messageOptions)(asked).map(({ does, icon, label, plain }) => {
      // The key joins message and action, such as `abc pin`, so copying the same message or
      // pinning another one runs under a different key.
      const run = () => busy(async () => handlers[does](message, said), `${message.id} ${does}`);
      return {
        label: isSheet ? chat(label(asked)) : plain(asked),
        icon: icon(asked),
        // The emojis open when the menu has closed. An answer is begun before that: a quick user may already be
        // sending.
        ...(does === 'react' ? { opens: run } : { does: run, ...(does === 'reply' && { opens: write }) }),
      };
    });
  };

  const actions: ListActions<MessageRecord> = {
    optionsOf: message => entries(message, false),
    onMenu: opens('sheet'),
    onReact: (message, emoji) => void toggleReaction(message, emoji).catch(tellReaction),
  };

  const menus = (
    <>
      <MenuSheet
        label={app('menu')}
        entries={open?.as === 'sheet' ? entries(open.message, true) : undefined}
        onClose={close}
      />
      <ReactionPicker
        isVisible={open?.as === 'reactions'}
        onDismiss={close}
        onChoose={emoji => {
          // Closing doesn't change `open` within this call: it still holds the message from the
          // last drawing, so the reaction reaches the right one.
          close();
          if (open) actions.onReact?.(open.message, emoji);
        }}
      />
    </>
  );
  return { actions, isBusy, menus };
}
