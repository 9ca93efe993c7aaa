import { useState } from 'react';
import { ChatService } from '@/chat/ChatService';
import { useContactNames } from '@/chat/ContactNames';
import { react } from '@/chat/reactions';
import { replyOf, tellRefusal } from '@/components/organism/chat/tellRefusal';
import { type MenuEntry, MenuSheet } from '@/components/organism/MenuSheet';
import { useBusy } from '@/components/organism/useBusy';
import { AppDatabase } from '@/database/AppDatabase';
import { MessageStatus } from '@/database/messageShape';
import type { MessageRecord, SubscriptionRecord } from '@/database/tables';
import { copy } from '@/platform/clipboard';
import { alert } from '@/platform/notices';
import { replyInit } from '@/store/chat';
import { store, useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import type { ListActions } from './MessageFrame';
import { type SaidMessage, shownMessage } from './message';
import { type Asked, copiedText, type Deed, messageMenu, messageOptions } from './messageMenu';
import { ReactionPicker } from './ReactionPicker';

type Open = { as: 'sheet' | 'failed' | 'reactions'; message: MessageRecord };

/** What the server agreed to shows without waiting for its own copy. */
async function pin({ _id, pinned }: MessageRecord) {
  const order = pinned ? ChatService.unPinnedMessage : ChatService.pinnedMessage;
  await replyOf(order({ messageId: _id }));
  const changed = { pinned: !pinned, _updatedAt: new Date() };
  await AppDatabase.active.action(write => write.update('messages', { id: _id }, changed));
}

/** Whether the other one has blocked the room too is told by the server alone. */
async function block({ u, rid }: MessageRecord, isBlocker: boolean) {
  await ChatService.toggleBlockUser(rid, u?._id ?? '', !isBlocker);
  await AppDatabase.active.action(write => write.update('subscriptions', { id: rid }, { blocker: !isBlocker }));
}

/** A failed message was never sent, so nobody else has to forget it. One that turned out to have arrived stays. */
const dropFailed = ({ id }: MessageRecord) =>
  AppDatabase.active.action(write => write.remove('messages', { id, status: MessageStatus.ERROR }));

/** What can be done with the messages of a room, and what opens for it over the page. */
export function useMessageMenu({ room, t }: { room: SubscriptionRecord | undefined; t: string }) {
  const chat = useText('chatPage');
  const app = useText('app');
  const nameOf = useContactNames();
  const user = useAppSelector(({ userData }) => userData.user);
  const { busy } = useBusy();
  const [open, setOpen] = useState<Open>();
  const close = () => setOpen(undefined);
  const opens = (as: Open['as']) => (message: MessageRecord) => setOpen({ as, message });
  const isBlocker = room?.blocker === true;

  const deeds: Record<Deed, (message: MessageRecord, said: SaidMessage) => unknown> = {
    reply: ({ _id, rid }) => store.dispatch(replyInit({ _id, rid })),
    copy: async (_, said) => {
      await copy(copiedText(said));
      alert(chat('copiedToClipBoard'));
    },
    react: opens('reactions'),
    delete: ({ _id, rid }) => ChatService.deleteMessage({ _id, rid }),
    block: message => block(message, isBlocker),
    pin,
  };

  const entries = (message: MessageRecord, isSheet: boolean): MenuEntry[] => {
    const said = shownMessage(message, { user, nameOf });
    if (said.is !== 'said') return [];
    const asked: Asked = { said, t, isBlocker, mayWrite: !isBlocker && !room?.blocked };
    return (isSheet ? messageMenu : messageOptions)(asked).map(({ does, icon, label, plain }) => ({
      label: isSheet ? chat(label(asked)) : plain(asked),
      icon: icon(asked),
      run: async () => {
        try {
          await deeds[does](message, said);
        } catch (error) {
          tellRefusal(error);
        }
      },
    }));
  };

  const actions: ListActions<MessageRecord> = {
    optionsOf: message => entries(message, false),
    onMenu: opens('sheet'),
    onFailed: opens('failed'),
    // A second tap would take it back.
    onReact: (message, emoji) => void busy(() => react(message, emoji).catch(tellRefusal), `${message.id} ${emoji}`),
  };

  const failed = open?.as === 'failed' ? open.message : undefined;
  const menus = (
    <>
      <MenuSheet
        label={app('menu')}
        entries={open?.as === 'sheet' ? entries(open.message, true) : undefined}
        onClose={close}
      />
      <MenuSheet
        label={app('menu')}
        isFirm
        entries={
          failed && [
            { label: 'Resend Message', run: () => ChatService.resendMessage(failed) },
            { label: 'Delete Message', run: () => dropFailed(failed) },
            { label: 'Cancel', run: () => {} },
          ]
        }
        onClose={close}
      />
      <ReactionPicker
        isVisible={open?.as === 'reactions'}
        onDismiss={close}
        onChoose={emoji => {
          close();
          if (open) actions.onReact?.(open.message, emoji);
        }}
      />
    </>
  );
  return { actions, menus };
}
