/*
 * Collects a title, an email address and a description and sends them as a letter, together with
 * the user's name, phone number and id. Title and description have a maximum length that is
 * enforced while typing. The form empties after a successful send.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, type } from '@/config/theme';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { sendLetter } from './letters';

/**
 * Serves as the start value and again as the emptied form, and the type of the entries is derived
 * from it.
 */
const blank = { title: '', email: '', description: '' };
type Entries = typeof blank;

/**
 * The keys are the fields that enter accepts. The email has no entry here and so sets its value
 * directly.
 */
const limits = {
  title: { longest: 30, error: 'Title can not be more than 30 characters.' },
  description: { longest: 150, error: 'Description can not be more than 150 characters.' },
};

/**
 * Spread into all three fields; as const keeps 'none' a literal type instead of a plain string.
 */
const written = { autoCapitalize: 'none', autoCorrect: false } as const;

export function Feedback() {
  const t = useText('feedback');
  const { themeColor, variant } = useEdition();
  const { user, phoneNumber, ovraId } = useAppSelector(state => state.userData);
  const { isBusy, busy } = useBusy();
  const [entries, setEntries] = useState<Entries>(blank);
  const [error, setError] = useState('');

  /** A text that is too long isn't accepted at all, so that nothing is cut off unseen. */
  const enter = (field: keyof typeof limits) => (typed: string) => {
    // A title of 30 characters is accepted, while one of 31 shows the error and the field keeps
    // its earlier text. A paste that is too long is therefore refused as a whole.
    const { longest, error: tooLong } = limits[field];
    if (typed.length > longest) {
      setError(tooLong);
      return;
    }
    // Makes a new object for each accepted change, which submit relies on to notice typing during
    // a send. The next accepted text in either limited field also clears the error.
    setEntries({ ...entries, [field]: typed });
    setError('');
  };

  // The entries are those of the render in which the button was pressed. Comparing them by
  // identity with the current ones tells whether anything was typed while the letter was on its
  // way.
  const submit = async () => {
    const { title, description, email } = entries;
    const body = {
      title,
      description,
      email,
      name: text(user.name),
      phoneNo: phoneNumber,
      ovraId: text(ovraId),
      appName: variant,
    };
    const end = await sendLetter({ to: 'social.feedback', body });
    if (end.is === 'refused') alert(t('failed'), end.text);
    // Anything but success leaves the entries in place, so they can be sent again.
    if (end.is !== 'done') return;
    // If the user has typed on since, the new text stays.
    setEntries(now => (now === entries ? blank : now));
    setError('');
    alert(t('success'), t('successMsg'));
  };

  return (
    <FormPage>
      {isBusy && <ActivityIndicator size="small" color={themeColor} style={styles.busy} />}
      <Text role="heading" style={[styles.heading, { color: themeColor }]}>
        {t('title')}
      </Text>
      {error ? (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      ) : null}
      <TextField
        {...written}
        label="Title:"
        placeholder={t('enterTitle')}
        value={entries.title}
        onChangeText={enter('title')}
      />
      <TextField
        {...written}
        label="Email:"
        placeholder={t('enterEmail')}
        keyboardType="email-address"
        autoComplete="email"
        value={entries.email}
        onChangeText={email => setEntries({ ...entries, email })}
      />
      <TextField
        {...written}
        label="Description:"
        placeholder={t('enterDescription')}
        multiline
        value={entries.description}
        onChangeText={enter('description')}
      />
      <Button title={t('submit')} busy={isBusy} onPress={() => void busy(submit)} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  busy: { position: 'absolute', top: 4, alignSelf: 'center' },
  heading: { ...type.heading },
  error: { ...type.label, color: color.danger },
});
