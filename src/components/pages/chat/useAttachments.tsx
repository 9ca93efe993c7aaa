/*
 * Lets the user pick a photo, document or video and sends it into one room as a file message.
 * Photos from the library or the camera wait in state until the preview modal submits them, while
 * documents and videos pass a yes/no question instead. Both ways end in `sendFile`, which runs
 * `send` through `busy` with the file's `uri` as its key. The caller gets a function that opens
 * the menu, and the element that it has to draw for the menu and the preview to appear.
 */
import { useState } from 'react';
import { ChatService } from '@/chat/ChatService';
import { playSound } from '@/chat/playSound';
import { type MenuEntry, MenuSheet } from '@/components/organism/MenuSheet';
import { PhotoScanModal } from '@/components/organism/PhotoScanModal';
import { useBusy } from '@/components/organism/useBusy';
import { usePage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { type PickedFile, pickDocument } from '@/platform/documents';
import { pickFilm, pickPhoto } from '@/platform/imagePicker';
import { toast } from '@/platform/notices';
import { store } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { textOf, useText } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { words } from './words';

/** Sends a picked file. From then on its row shows the progress, even if the page closes. */
async function send(rid: string, { uri, name, type }: PickedFile, description: string) {
  if (store.getState().userData.chatSound) playSound('msgsent.mp3');
  try {
    await ChatService.sendFileMessage(rid, { path: uri, name, type, description });
  } catch (error) {
    // `sendFile` drops the promise, so nobody further up could handle a rejection: the failure has
    // to become a toast here.
    console.warn('A file could not be kept', error);
    toast(wordOf(words, 'notKept'), 'long');
  }
}

/** Other apps show this text with documents and videos. */
const DESCRIPTION = 'description';

type Room = { rid: string; title: string };

/** Sends photos, documents and videos into a room. */
export function useAttachments({ rid, title }: Room) {
  const page = usePage();
  const chat = useText('chatPage');
  const [isOpen, setOpen] = useState(false);
  const [photo, setPhoto] = useState<PickedFile>();
  const { busy } = useBusy();
  /** Two quick taps send a file only once. */
  const sendFile = (file: PickedFile, description: string) => void busy(() => send(rid, file, description), file.uri);

  const choosePhoto = async (from: 'library' | 'camera') => {
    try {
      // Nothing is sent yet. The file only fills the preview, and its `submit` does the sending.
      setPhoto(await pickPhoto(from));
    } catch {
      toast(textOf('app', 'badPhoto'), 'long');
    }
  };

  /** Files without a preview are sent only after a question. */
  const chooseFile = async (pick: () => Promise<PickedFile | undefined>, event: string) => {
    // The handler returns undefined, so a failed pick leaves by the same return as a pick without
    // a file, only with a toast before it.
    const file = await pick().catch(() => void toast(wordOf(words, 'notKept'), 'long'));
    if (!file) return;
    const text = `Send ${inSentence(file.name)} to ${inSentence(title)}?`;
    if (!(await page.ask({ text, yes: 'YES', no: 'NO' }, { waits: true }))) return;
    // Reported after the question, so a file that the user declined isn't counted.
    reportEvent(event);
    // With a picture, the text would show as its caption.
    sendFile(file, file.type.startsWith('image/') ? '' : DESCRIPTION);
  };

  const entries: MenuEntry[] = [
    { label: chat('gallery'), icon: 'image', opens: () => choosePhoto('library') },
    { label: chat('document'), icon: 'file-document', opens: () => chooseFile(pickDocument, 'sent_doc_message') },
    { label: chat('video'), icon: 'video', opens: () => chooseFile(pickFilm, 'sent_video_message') },
    { label: chat('camera'), icon: 'camera', opens: () => choosePhoto('camera') },
  ];

  const menu = (
    <>
      <MenuSheet
        label={wordOf(words, 'attach')}
        entries={isOpen ? entries : undefined}
        isRow
        onClose={() => setOpen(false)}
      />
      <PhotoScanModal
        file={photo}
        isRegisteration
        close={() => setPhoto(undefined)}
        submit={({ description, ...confirmed }) => {
          // The preview closes at once. Sending doesn't depend on that state, because it works
          // with `confirmed`, the file as the modal handed it back.
          setPhoto(undefined);
          sendFile(confirmed, description);
        }}
      />
    </>
  );
  return { addAttachment: () => setOpen(true), attachments: menu };
}
