/*
 * Lets users change their name and profile picture in one step. Confirming checks the fields,
 * saves the names and only then stores and publishes the picture, so a refused name leaves the old
 * picture in place. The same closing step also serves a save whose success arrives late.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { unlessLeft } from '@/api/asker';
import { avatarAddress } from '@/api/avatar';
import { messageOf } from '@/api/call';
import { isSame } from '@/api/once/same';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { text } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { ChatService } from '@/chat/ChatService';
import { ColouredFormPage } from '@/components/Layout/ColouredFormPage';
import { Button } from '@/components/organism/Button';
import { NameFields, nameChecks } from '@/components/organism/forms/NameFields';
import { useForm } from '@/components/organism/forms/useForm';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { ProfilePicture } from '@/components/organism/ProfilePicture';
import { saveName } from '@/components/organism/people/ownRecord';
import { choosePhoto, keepProfilePhoto, type ProfilePhoto, photoAddress } from '@/components/organism/profilePhoto';
import { useBusy } from '@/components/organism/useBusy';
import { color, radius, space } from '@/config/theme';
import { hasTrait } from '@/config/traits';
import { usePage } from '@/navigation/go';
import { toast, warn } from '@/platform/notices';
import { setProfileImage } from '@/store/preferences';
import { store, useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords, type Words } from '@/translations/words';
import { dayText } from './dayText';

/**
 * Both texts are for a saved name whose picture didn't get all the way: either the chat hasn't
 * taken it yet, or the phone couldn't store it.
 */
const words = {
  photoWaits: {
    en: 'Your name is saved. Others see your new photo as soon as the chat has a connection.',
    id: 'Nama Anda tersimpan. Orang lain akan melihat foto baru Anda begitu obrolan tersambung.',
  },
  photoNotKept: {
    en: 'Your name is saved, but your phone couldn’t store the new photo. It may be full.',
    id: 'Nama Anda tersimpan, tetapi ponsel tidak dapat menyimpan foto baru. Mungkin penyimpanannya penuh.',
  },
} satisfies Words;

export function ChangeName() {
  const w = useWords(words);
  const t = useText('firstBioDataPage');
  const { user, userDOB } = useAppSelector(state => state.userData);
  const profileImage = useAppSelector(state => state.stream.profileImage);
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const form = useForm(() => ({ firstName: text(user.firstName), lastName: text(user.lastName) }));
  const [fallback] = useState(() => avatarAddress(text(user.username)));
  /** The new picture. It is published only together with the names: if the user leaves before, the old one stays. */
  const [photo, setPhoto] = useState<ProfilePhoto>();
  // A newly chosen photo comes first, then the stored picture, then the address made from the
  // username. An empty stored picture also leads to the fallback, because of the ||.
  const imgProfile = photo ? photoAddress(photo) : profileImage || fallback;

  // Choosing nothing keeps the earlier choice.
  const changePhoto = async () => {
    const texts = { takePhoto: t('takePhoto'), chooseAlbum: t('chooseAlbum'), cancel: t('cancel') };
    const chosen = await choosePhoto(texts);
    if (chosen) setPhoto(chosen);
  };

  // Builds the record to save from the current fields: " Ani " and "Putri " give the name "Ani
  // Putri". The date of birth is added only with its trait; otherwise the spread of false adds no
  // key at all.
  const typed = () => {
    const { firstName, lastName } = form.values();
    const names = { firstName: firstName.trim(), lastName: lastName.trim() };
    return {
      name: `${names.firstName} ${names.lastName}`,
      ...names,
      version: 'v2',
      ...(hasTrait('dateOfBirth') && { dob: dayText(userDOB) }),
    };
  };
  const onSubmit = async () => {
    const end = await saveName(typed());
    if (end.is !== 'done') return tellFailure(end, 'Failed, please try again');
    await finish(messageOf(end.reply) || 'Name updated successfully');
  };
  // The late save is compared with what the fields say now. If the user has typed another name
  // since, the page stays open.
  useArrivedLate(saveName, said => {
    if (isSame(said, typed())) void finish();
  });
  // Stores the photo first, and calls the chat service only if that worked. Without a new photo
  // both flags are true, so just the given message appears, if there is one. With a photo that is
  // stored but not taken by the chat, isKept is true and isSeen false, which gives photoWaits. The
  // page closes in each of these cases.
  const finish = async (told = '') => {
    const isKept = !photo || (await keepProfilePhoto(photo));
    const isSeen = isKept && (!photo || (await ChatService.setAvatarFromService().then(() => true, unlessLeft)));
    if (isKept) store.dispatch(setProfileImage(imgProfile));
    if (!isSeen) toast(w(isKept ? 'photoWaits' : 'photoNotKept'), 'long');
    else if (told) toast(told, 'short');
    page.close();
  };

  // The check returns the arguments for warn, or nothing when the names are fine. Only then does
  // the save start.
  const onValidation = () => {
    const wrong = form.check(nameChecks);
    if (wrong) warn(...wrong);
    else void busy(onSubmit);
  };

  return (
    <ColouredFormPage onBack={() => page.close()} style={styles.page}>
      <ProfilePicture image={imgProfile} onEdit={() => void changePhoto()} />
      <View style={styles.card}>
        <NameFields form={form} />
        <Button title={t('confirm')} onPress={onValidation} />
      </View>
      <ModaLoading isVisible={isBusy} desc="loading..." />
    </ColouredFormPage>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: 88 },
  card: { gap: space.l, padding: space.l, borderRadius: radius.l, backgroundColor: color.surface },
});
