/*
 * Asks in an overlay whether to go on with a picked photo, either to upload it with a description
 * or to search with it. The caller owns `file`: setting it opens the box and clearing it closes
 * it. The inner `Question` is mounted only while there is a file and is keyed by its `uri`, so
 * another photo gets a new `Question`. Sending only calls `submit`; it doesn't close the box.
 */
import { StyleSheet, TextInput, useWindowDimensions, View } from 'react-native';
import { color, fieldFrame, noOutline, radius, space, type } from '@/config/theme';
import { useHeldText } from '@/platform/dialog';
import type { PickedFile } from '@/platform/documents';
import { useText } from '@/translations/useText';
import { Button } from './Button';
import { Overlay } from './Overlay';
import { Picture } from './Picture';
import { Text } from './Text';

/**
 * The picked file as it is handed on: the description is trimmed and may be empty, and a file
 * without a name is called 'Filename'.
 */
type ConfirmedPhoto = PickedFile & { description: string };

type Props = {
  /** The photo that was just picked; `undefined` closes the box. */
  file: PickedFile | undefined;
  /** The photo is uploaded, with a description; otherwise it is searched for. */
  isRegisteration?: boolean;
  submit: (photo: ConfirmedPhoto) => void;
  close: () => void;
};

/** Shows a photo and asks whether to go on with it. */
export function PhotoScanModal({ file, isRegisteration = false, submit, close }: Props) {
  const t = useText('uploadModal');
  // Serves as both the visible heading and the label of the dialog.
  const title = t(isRegisteration ? 'uploadPhoto' : 'scanPhoto');
  return (
    <Overlay isVisible={file !== undefined} label={title} fades onDismiss={close} style={styles.panel}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {file && <Question key={file.uri} {...{ file, isRegisteration, submit, close }} />}
    </Overlay>
  );
}

/**
 * The narrowed `file` type holds because the modal renders this only when there is a file.
 */
function Question({ file, isRegisteration, submit, close }: Props & { file: PickedFile }) {
  const t = useText('uploadModal');
  // The photo takes 45% of the window's height, so 360 of 800 points, and follows when the phone
  // is turned. Its `flexShrink` lets it give way when the keyboard leaves less room.
  const { height } = useWindowDimensions();
  const [description, setDescription] = useHeldText('description');
  return (
    <>
      <Picture
        source={{ uri: file.uri }}
        alt=""
        contentFit="contain"
        style={[styles.photo, { height: height * 0.45 }]}
      />
      {isRegisteration && (
        <TextInput
          value={description}
          onChangeText={setDescription}
          multiline
          placeholder={t('description')}
          aria-label={t('description')}
          placeholderTextColor={color.muted}
          style={styles.field}
        />
      )}
      <View style={styles.buttons}>
        <Button title={t('cancel')} look="outlined" onPress={close} style={styles.button} />
        <Button
          title={t('send')}
          onPress={() => submit({ ...file, name: file.name || 'Filename', description: description.trim() })}
          style={styles.button}
        />
      </View>
    </>
  );
}

/**
 * `panel` comes after the overlay's own box style and so overrides its limits: in 400 points of
 * width it is 368 wide, and in 1000 it stops at 480. `maxHeight` on `field` keeps a long
 * description from pushing the buttons out.
 */
const styles = StyleSheet.create({
  panel: { width: '92%', maxWidth: 480, maxHeight: '96%', padding: space.l, gap: space.m },
  title: { ...type.heading, color: color.text, textAlign: 'center' },
  photo: { width: '100%', flexShrink: 1, borderRadius: radius.s },
  field: {
    ...type.body,
    ...fieldFrame,
    maxHeight: 100,
    paddingVertical: space.m,
    color: color.text,
    textAlignVertical: 'center',
    ...noOutline,
  },
  buttons: { flexDirection: 'row', gap: space.m },
  button: { flex: 1 },
});
