import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { color } from '@/config/theme';
import { Overlay } from '../Overlay';
import { Picture } from '../Picture';

type Props = {
  /** The person whose picture is shown; `undefined` closes it. */
  person: { name: string; profileImage: string } | undefined;
  onDismiss: () => void;
};

/** Somebody's picture, enlarged over the page. A tap beside it closes it. */
export function ImagePreviewModal({ person, onDismiss }: Props) {
  // The picture stays in the dialog while it fades.
  const [shown, setShown] = useState(person);
  if (person && person !== shown) setShown(person);
  return (
    <Overlay isVisible={person !== undefined} fades label={shown?.name} onDismiss={onDismiss} style={styles.square}>
      {shown && <Picture source={shown.profileImage} alt={shown.name} contentFit="cover" style={styles.picture} />}
    </Overlay>
  );
}

const styles = StyleSheet.create({
  square: { width: '80%', maxWidth: 480, aspectRatio: 1, overflow: 'hidden', backgroundColor: color.line },
  picture: { flex: 1 },
});
