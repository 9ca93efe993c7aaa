/*
 * Lets the user take or choose a photo of an identity card, cut it, and keep it as the form's
 * document entry. A picked address opens the editor dialog; finishing there makes a smaller copy,
 * hands it to the draft's files and puts the result in the form. When the page opens, it also asks
 * for a photo already picked for this draft and goes on with that one. The busy state blocks the
 * box while a photo is being picked or stored.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { addressToShow, dropFile, takeFile } from '@/components/organism/drafts/files';
import { pickedFor, picking } from '@/components/organism/drafts/picking';
import { FieldLabel } from '@/components/organism/FieldLabel';
import type { Form } from '@/components/organism/forms/Form';
import { Marked } from '@/components/organism/forms/Marked';
import { useEntry } from '@/components/organism/forms/useForm';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { useReply } from '@/components/organism/loading/useReply';
import { PhotoEditing } from '@/components/organism/photoEditor/PhotoEditing';
import { useBusy } from '@/components/organism/useBusy';
import { color, radius } from '@/config/theme';
import type { FileAddress } from '@/platform/address';
import { Dialog } from '@/platform/dialog';
import { pickPhoto } from '@/platform/imagePicker';
import { alert, toast } from '@/platform/notices';
import { copyPhoto, dropPhoto, type Photo } from '@/platform/photos';
import { textOf, useText } from '@/translations/useText';
import type { SellerEntries } from './entries';

type Props = { form: Form<SellerEntries>; draft: string; isLocked: boolean };

const tellBad = () => void toast(textOf('app', 'badPhoto'), 'long');

/** The photo of the identity card, which the user has cut. */
export function IdentityPhoto({ form, draft, isLocked }: Props) {
  const t = useText('sellerOptions');
  const { value: photo, mark } = useEntry(form, 'document');
  // The address is looked up again when the kept value of the photo changes. Without a photo it is
  // empty, and the box shows the plus icon.
  const { data: address } = useReply(async () => (photo ? addressToShow(photo) : ''), photo?.kept);
  const [picked, setPicked] = useState<FileAddress>();
  const { isBusy, busy } = useBusy();

  const pick = (from: 'camera' | 'library') => () =>
    busy(async () => {
      // A failed pick shows the notice and yields undefined, just as a missing result does, so the
      // dialog stays closed in either case.
      setPicked((await picking(draft, () => pickPhoto(from)).catch(tellBad))?.uri);
    });
  // The editor gets a copy because take passes the address it was given to dropPhoto at the end.
  // That way the copy is dropped, not the file that pickedFor returned.
  const goOn = useEffectEvent(async () => {
    const { photo: taken } = await pickedFor(draft);
    if (taken) setPicked((await copyPhoto(taken.uri)).uri);
  });
  // The empty list makes this run on mounting only, while the effect event still reads the current
  // draft.
  useEffect(() => void goOn().catch(tellBad), []);
  const choose = () =>
    alert('', 'Please select an option.', [
      { text: 'Camera', onPress: () => void pick('camera')() },
      { text: 'Gallery', onPress: () => void pick('library')() },
    ]);
  const take = (whole: FileAddress, cut?: Photo) =>
    busy(async () => {
      // Clearing the picked address first closes the dialog before the slower copying starts.
      setPicked(undefined);
      // Without a cut, the whole photo is used.
      const { uri } = await copyPhoto(cut?.uri ?? whole, { quality: 0.4 });
      const file = await takeFile(draft, { uri, type: 'image/jpeg', name: 'image.JPEG' });
      // The earlier file goes only after the new one has been taken in. If copying or taking
      // fails, the entry still points to a file that was not dropped.
      if (photo) await dropFile(photo);
      form.put('document', file);
      // The temporary pictures come last, since the copy above is made from one of them. Nothing
      // waits for their removal.
      for (const old of [whole, cut?.uri]) if (old) void dropPhoto(old);
    }).catch(tellBad);

  return (
    <Marked mark={mark}>
      <FieldLabel label={t('uploadPhoto')} />
      <Pressable
        role="button"
        aria-label={t('uploadPhoto')}
        aria-busy={isBusy}
        disabled={isLocked || isBusy}
        onPress={choose}
        style={[styles.box, mark > 0 && styles.wrong]}
      >
        {address ? (
          <Image source={{ uri: address }} style={styles.photo} resizeMode="cover" alt="" />
        ) : (
          <Icon name="plus" size={56} color={color.faint} />
        )}
      </Pressable>
      <Dialog isVisible={picked !== undefined} label={t('uploadPhoto')} onDismiss={() => setPicked(undefined)}>
        {picked && (
          <PhotoEditing
            uri={picked}
            onlyCuts={{ done: 'Select', cancel: 'Cancel It' }}
            onDone={cut => void take(picked, cut)}
            onCancel={() => setPicked(undefined)}
          />
        )}
      </Dialog>
    </Marked>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 150,
    marginTop: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.m,
    overflow: 'hidden',
  },
  wrong: { borderColor: color.danger },
  photo: { width: '100%', height: '100%' },
});
