import { useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { text } from '@/api/read';
import { IconButton } from '@/components/organism/IconButton';
import { type Setting, saveSetting } from '@/components/organism/people/ownRecord';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, noOutline, radius, space, type } from '@/config/theme';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { words } from './words';

type Props = Pick<TextInputProps, 'multiline' | 'maxLength' | 'placeholder' | 'autoCapitalize'> & {
  label: string;
  /** The text as the service has it. */
  value: string;
  /** Shown in place of an empty text. */
  hint?: string;
  /** Shown before the text. */
  sign?: string;
  clean?: (typed: string) => string;
  field: Setting['field'];
  onSaved: (text: string, reply: unknown) => void;
};

/** A text that users write about themselves, and can change right here. A changed text stays until it is saved. */
export function OwnText({ label, value, hint, sign = '', clean = typed => typed, field, onSaved, ...input }: Props) {
  const t = useText('kavelaProfile');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const { isBusy, busy } = useBusy();
  const [draft, setDraft] = useState<string>();
  const isEditing = draft !== undefined;

  const finish = (saved: string, reply?: unknown) => {
    onSaved(saved, reply);
    // If the user has typed on since, the new text is still to be saved.
    setDraft(now => (now === saved ? undefined : now));
  };
  const save = async () => {
    if (draft === undefined || draft === value) return setDraft(undefined);
    const end = await saveSetting({ field, value: draft });
    if (end.is === 'refused') alert(end.text ? '' : t('error'), end.text || t('errorMsg'));
    if (end.is !== 'done') return;
    finish(draft, end.reply);
  };
  useArrivedLate(saveSetting, late => {
    if (late.field === field) finish(text(late.value));
  });

  const button = (
    <IconButton
      icon={isEditing ? 'check' : 'pencil'}
      label={`${w(isEditing ? 'save' : 'edit')}: ${label}`}
      size={18}
      color={isEditing ? themeColor : color.muted}
      disabled={isBusy}
      onPress={() => (isEditing ? void busy(save) : setDraft(value))}
      style={styles.button}
    />
  );
  const content = isEditing ? (
    <TextInput
      {...input}
      autoFocus
      autoCorrect={false}
      aria-label={label}
      placeholderTextColor={color.muted}
      value={draft}
      onChangeText={typed => setDraft(clean(typed))}
      style={[styles.text, styles.field, input.multiline && styles.high, { borderColor: themeColor }]}
    />
  ) : (
    <Text style={[styles.text, !value && styles.hint]}>{value || hint}</Text>
  );
  if (!input.multiline) {
    return (
      <View style={styles.row}>
        {sign !== '' && <Text style={styles.text}>{sign}</Text>}
        {content}
        {button}
      </View>
    );
  }
  return (
    <>
      <View style={styles.row}>
        <Text style={styles.label}>{label}</Text>
        {button}
      </View>
      {content}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { ...type.label, fontWeight: '600', color: color.muted },
  text: { ...type.body, color: color.text, flexShrink: 1 },
  hint: { color: color.muted },
  field: { ...noOutline, flexGrow: 1, padding: space.s, borderWidth: 1, borderRadius: radius.s },
  high: { minHeight: 66, textAlignVertical: 'top' },
  button: { height: 36 },
});
