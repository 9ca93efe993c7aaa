/*
 * Offers the actions of a room in a popup menu and carries them out. The kind of room decides
 * which table of entries is used, and `actions` maps each entry to a page, a change of the room or
 * a further sheet. The state `open` shows at most one of menu, rename popup and icon sheet.
 * Renaming and changing the icon take two steps: the entry opens the second sheet, and the choice
 * made there goes through `run` again under the same key.
 */
import { useState } from 'react';
import { tellRefusal } from '@/components/organism/chat/tellRefusal';
import type { IconName } from '@/components/organism/Icon';
import { type MenuEntry, MenuSheet } from '@/components/organism/MenuSheet';
import { PopupMenu } from '@/components/organism/PopupMenu';
import { useBusy } from '@/components/organism/useBusy';
import type { SubscriptionRecord } from '@/database/tables';
import { navigate, usePage } from '@/navigation/go';
import { type TextKey, useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { RenameGroupPopup } from './RenameGroupPopup';
import { changeIcon, cleanHistory, customFieldsOf, leaveGroup, mayRun, renameGroup } from './roomActions';
import { words } from './words';

type RoomAction = 'add' | 'leave' | 'members' | 'rename' | 'icon' | 'clean' | 'pins';

type Entry = {
  does: RoomAction;
  label: TextKey<'chatPage'>;
  icon: IconName;
  /** The label names the kind of room: a group or a discussion. */
  isNamed?: true;
};

const inGroups: Entry[] = [
  { does: 'add', label: 'addMember', icon: 'account-plus-outline' },
  { does: 'leave', label: 'leaveGroup', icon: 'logout', isNamed: true },
  { does: 'members', label: 'member', icon: 'account-multiple-outline' },
  { does: 'rename', label: 'changeName', icon: 'pencil', isNamed: true },
  { does: 'icon', label: 'changeIcon', icon: 'image-edit-outline', isNamed: true },
  { does: 'clean', label: 'cleanHistory', icon: 'broom' },
  { does: 'pins', label: 'pinedMessages', icon: 'pin-outline' },
];

const inOthers: Entry[] = [
  { does: 'pins', label: 'pinedMessages', icon: 'pin-outline' },
  { does: 'clean', label: 'cleanHistory', icon: 'broom' },
];

type Props = { room: SubscriptionRecord | undefined; title: string };

/** The menu of a room, and the sheets that it opens over the page. */
export function useRoomMenu({ room, title }: Props) {
  const chat = useText('chatPage');
  const w = useWords(words);
  const [open, setOpen] = useState<'menu' | 'rename' | 'icon'>();
  const { isBusy, busy, busyWith } = useBusy();
  const page = usePage();
  const close = () => setOpen(undefined);

  const actions: Record<RoomAction, (room: SubscriptionRecord) => unknown> = {
    // The page opens only if `mayRun` agrees; `rename` asks the same before its popup appears.
    add: async room => (await mayRun(room)) && page.open('SelectUserView', { rid: room.rid, title: chat('addMember') }),
    leave: room => leaveGroup({ room, title, page }),
    members: ({ rid }) => navigate('MembersList', { roomId: rid, title: chat('member') }),
    rename: async room => (await mayRun(room)) && setOpen('rename'),
    icon: () => setOpen('icon'),
    clean: room => cleanHistory({ room, title, page }),
    pins: ({ rid }) => navigate('DetailedPinnedMessage', { rid, title: chat('pinMessage') }),
  };

  const run = (does: RoomAction, action: () => unknown) =>
    busy(async () => {
      // Awaiting inside the `try` brings errors from plain and async actions alike to
      // `tellRefusal`. Without the `await`, a rejected promise would slip past the `catch`.
      try {
        await action();
      } catch (error) {
        tellRefusal(error);
      }
    }, does);

  // Added only to labels marked `isNamed`. The space in front belongs to it: a label "Leave" would
  // become "Leave Topic" if the custom fields have a `type`, and "Leave Group" if not.
  const suffix = customFieldsOf(room).type ? ' Topic' : ' Group';
  // Only rooms with `t` equal to `p` get the group entries; all others get the short list. Without
  // a record there are no entries, so the actions can rely on a room.
  const entries: MenuEntry[] | undefined =
    room &&
    (room.t === 'p' ? inGroups : inOthers).map(({ does, label, icon, isNamed }) => ({
      label: chat(label) + (isNamed ? suffix : ''),
      icon,
      isBusy: busyWith.includes(does),
      // The action's name is the key for `busy` and also what `isBusy` looks for, so an entry
      // shows as busy during its own action.
      opens: () => run(does, () => actions[does](room)),
    }));
  // The first call fixes the source and the second, on the tap, starts the change. Without a room
  // the tap does nothing.
  const iconFrom = (from: 'library' | 'camera') => () => room && run('icon', () => changeIcon({ room, title }, from));

  const roomMenu = (
    <>
      <PopupMenu label={w('more')} entries={open === 'menu' ? entries : undefined} onClose={close} />
      <MenuSheet
        label={chat('changeIcon')}
        isRow
        entries={
          open === 'icon'
            ? [
                { label: chat('gallery'), icon: 'image', opens: iconFrom('library') },
                { label: chat('camera'), icon: 'camera', opens: iconFrom('camera') },
              ]
            : undefined
        }
        onClose={close}
      />
      <RenameGroupPopup
        isVisible={open === 'rename'}
        headLine={chat('changeGroup')}
        placeholder={chat('changeGroup')}
        value={title}
        onPress={name => {
          // The popup closes before the renaming starts, so it doesn't stay open for a failure;
          // `run` reports that.
          close();
          if (room) void run('rename', () => renameGroup(room, name));
        }}
        close={close}
      />
    </>
  );
  // Undefined until the room is known, so the caller can tell that there is no menu to open yet.
  return { onPressMore: room && (() => setOpen('menu')), isBusy, roomMenu };
}
