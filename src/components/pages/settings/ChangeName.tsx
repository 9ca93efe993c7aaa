import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { avatarAddress } from '@/api/avatar';
import { change, messageOf } from '@/api/call';
import { at, text } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { ChatService } from '@/chat/ChatService';
import { ColouredFormPage } from '@/components/Layout/ColouredFormPage';
import { Button } from '@/components/organism/Button';
import { NameFields, nameChecks } from '@/components/organism/forms/NameFields';
import { useForm } from '@/components/organism/forms/useForm';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { ProfilePicture } from '@/components/organism/ProfilePicture';
import { choosePhoto, keepProfilePhoto, type ProfilePhoto, photoAddress } from '@/components/organism/profilePhoto';
import { useBusy } from '@/components/organism/useBusy';
import { color, radius, space } from '@/config/theme';
import { has } from '@/config/traits';
import { usePage } from '@/navigation/go';
import { toast, warn } from '@/platform/notices';
import { setProfileImage } from '@/store/preferences';
import { store, useAppSelector } from '@/store/store';
import { saveUser } from '@/store/user';
import { useText } from '@/translations/useText';
import { dayText } from './dayText';

export function ChangeName() {
  const t = useText('firstBioDataPage');
  const { user, userDOB } = useAppSelector(state => state.userData);
  const profileImage = useAppSelector(state => state.stream.profileImage);
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const form = useForm(() => ({ firstName: text(user.firstName), lastName: text(user.lastName) }));
  const [fallback] = useState(() => avatarAddress(text(user.username)));
  /** Published only with the names: whoever leaves without confirming keeps the picture they had. */
  const [photo, setPhoto] = useState<ProfilePhoto>();
  const imgProfile = photo ? photoAddress(photo) : profileImage || fallback;

  const changePhoto = async () => {
    const texts = { takePhoto: t('takePhoto'), chooseAlbum: t('chooseAlbum'), cancel: t('cancel') };
    const chosen = await choosePhoto(texts);
    if (chosen) setPhoto(chosen);
  };

  const onSubmit = async () => {
    const { firstName, lastName } = form.values();
    const names = { firstName: firstName.trim(), lastName: lastName.trim() };
    const body = {
      name: `${names.firstName} ${names.lastName}`,
      ...names,
      version: 'v2',
      ...(has('dateOfBirth') && { dob: dayText(userDOB) }),
    };
    const outcome = await change('chat.setName', { body });
    if (outcome.is !== 'done') return tellFailure(outcome, 'Failed, please try again');
    const { reply } = outcome;
    toast(messageOf(reply) || 'Name updated successfully', 'short');
    const saved = (field: 'name' | 'firstName' | 'lastName') => text(at(reply, 'user', field)) || body[field];
    const { user: before } = store.getState().userData;
    store.dispatch(
      saveUser({ ...before, name: saved('name'), firstName: saved('firstName'), lastName: saved('lastName') }),
    );
    if (photo) {
      await keepProfilePhoto(photo);
      void Promise.resolve(ChatService.setAvatarFromService()).catch(() => undefined);
    }
    store.dispatch(setProfileImage(imgProfile));
    page.close();
  };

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
