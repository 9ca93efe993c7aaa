import { ChatService } from '@/chat/ChatService';
import { takeBackFailed } from '@/components/organism/chat/chatChanges';
import { tellRefusal } from '@/components/organism/chat/tellRefusal';
import { MenuSheet } from '@/components/organism/MenuSheet';
import { useBusy } from '@/components/organism/useBusy';
import { useText } from '@/translations/useText';
import type { Message } from './message';

/** Deletes a failed message. Its writer no longer sees it, whatever may still be on its way. */
async function drop({ _id: id, rid }: Message) {
  await ChatService.dropFailed(id);
  await takeBackFailed({ id, rid });
}

type Props = {
  /** `undefined` closes the menu. */
  message: Message | undefined;
  onClose: () => void;
};

/** The menu of a message that couldn't be sent. */
export function FailedMenu({ message, onClose }: Props) {
  const t = useText('app');
  const { busy } = useBusy();
  const entries = message && [
    {
      label: 'Resend Message',
      does: () => ChatService.resendMessage({ ...message, id: message._id }).catch(tellRefusal),
    },
    { label: 'Delete Message', does: () => busy(() => drop(message), message._id) },
    { label: 'Cancel', does: () => {} },
  ];
  return <MenuSheet label={t('menu')} isFirm entries={entries} onClose={onClose} />;
}
