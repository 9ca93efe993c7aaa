/*
 * Gathers the app's settings on one page: social switches for logged-in users, the language, and
 * prayer settings. Language and account privacy have pages of their own, opened from rows here,
 * while the switches act at once.
 */
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { ListRow } from '@/components/organism/ListRow';
import { space } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { openPage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useAppDispatch, useAppSelector } from '@/store/store';
import { toogleChatSound } from '@/store/user';
import { useText } from '@/translations/useText';
import { PrayerSettings } from './PrayerSettings';
import { SectionTitle, SwitchRow } from './SettingsParts';
import { useSocialSettings } from './useSocialSettings';

export function KavelaSetting() {
  const t = useText('notification');
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const { language } = useAppSelector(state => state.prefrences.language);
  // The trait is negated: prayer settings appear only where the social part isn't the home.
  const hasPrayers = !useTrait('socialIsHome');

  // The empty dependency list reports the opening once per mount, not on each render.
  useEffect(() => reportEvent('open_kavela_setting'), []);

  return (
    <ScrollView contentContainerStyle={{ paddingBottom: space.xl }}>
      {isLoggedIn && <SocialSettings />}
      <SectionTitle title={t('languageSetting')} />
      <ListRow title={t('appLanguage')} value={language} onPress={() => openPage('LanguageSettings')} />
      {hasPrayers && <PrayerSettings />}
    </ScrollView>
  );
}

/**
 * Being a component of its own keeps its hooks, among them useSocialSettings, from running while
 * nobody is logged in.
 */
function SocialSettings() {
  const t = useText('notification');
  const dispatch = useAppDispatch();
  const chatSound = useAppSelector(state => state.userData.chatSound);
  const { notification, privatePost, flip } = useSocialSettings();

  // Unlike the topics, which go through flip, the chat sound is changed by a dispatch to the
  // store.
  const changeChatSound = (on: boolean) => {
    reportEvent('change_chat_sound', { chatSound: on });
    dispatch(toogleChatSound(on));
  };
  // The literal types from as const let topic index the notification record. Until that record is
  // there, its switches show off.
  const topics = [
    { topic: 'like', title: t('likeNotification') },
    { topic: 'comment', title: t('commentNotification') },
    { topic: 'follow', title: t('followNotification') },
  ] as const;
  return (
    <>
      <SectionTitle title={t('kavelaSetting')} />
      {topics.map(({ topic, title }) => (
        <SwitchRow
          key={topic}
          title={title}
          value={notification?.[topic] ?? false}
          onChange={on => void flip(topic, on)}
        />
      ))}
      <ListRow
        title={t('accountPrivacy')}
        value={t(privatePost ? 'private' : 'public')}
        onPress={() => openPage('AccountPrivacy', { isPrivate: privatePost })}
      />
      <SwitchRow title={t('chatSound')} value={chatSound} onChange={changeChatSound} />
    </>
  );
}
