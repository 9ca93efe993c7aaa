/*
 * Lets users choose the app's language from a fixed list. A choice goes to the store and to the
 * platform's locale, and the picker shows what the store holds.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Choice } from '@/components/organism/Choice';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { reportEvent } from '@/platform/analytics';
import { setLanguage } from '@/platform/locale/language';
import { appLanguages } from '@/store/appLanguages';
import { setAppLanguage } from '@/store/preferences';
import { useAppDispatch, useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';

export function LanguageSettings() {
  const t = useText('signIn');
  const dispatch = useAppDispatch();
  // The iso code links the picker to the store: it is the value of each option and the key by
  // which choose finds the language.
  const { iso } = useAppSelector(state => state.prefrences.language);

  useEffect(() => reportEvent('open_language_setting'), []);

  // The picker passes back only a code, but the store takes the whole row, so it is looked up
  // first. A code that isn't in the list changes and reports nothing.
  const choose = (chosen: string) => {
    const language = appLanguages.find(row => row.iso === chosen);
    if (!language) return;
    dispatch(setAppLanguage(language));
    setLanguage(language.iso);
    reportEvent('change_app_language');
  };
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text style={styles.label}>{t('appLanguage')}</Text>
      <View style={styles.picker}>
        <Choice
          label={t('appLanguage')}
          placeholder="Select App Language"
          options={appLanguages.map(({ emoji, language, iso: value }) => ({ value, label: `${emoji}  ${language}` }))}
          value={iso}
          onChoose={choose}
        />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.l },
  label: { ...type.body, color: color.text, flexShrink: 1 },
  picker: { flex: 1, minWidth: 190 },
});
