import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Waiting } from '@/components/Layout/Waiting';
import { color, space } from '@/config/theme';
import type { FileAddress } from '@/platform/address';
import { prepareDrawing } from '@/platform/drawing';
import type { Photo } from '@/platform/photos';
import { useText } from '@/translations/useText';
import { IconButton } from '../IconButton';
import { LoadFailure } from '../LoadFailure';
import { useReply } from '../loading/useReply';
import type { CutWords } from './PhotoBoard';

type Props = {
  uri: FileAddress;
  /** The photo can only be cut, and the buttons have these texts. */
  onlyCuts?: CutWords;
  /** Called without a photo if nothing was changed. */
  onDone: (edited?: Photo) => void;
  onCancel: () => void;
};

async function open(uri: FileAddress) {
  await prepareDrawing();
  const [{ PhotoBoard }, { openPhoto }] = await Promise.all([import('./PhotoBoard'), import('./drawn')]);
  return { PhotoBoard, photo: await openPhoto(uri) };
}

/** The editor of one photo, over the whole screen. Its drawing code loads when it is first opened. */
export function PhotoEditing({ uri, onlyCuts, onDone, onCancel }: Props) {
  const t = useText('app');
  const { top } = useSafeAreaInsets();
  const { data, hasFailed, reload } = useReply(() => open(uri), uri);
  if (data) return <data.PhotoBoard photo={data.photo} {...{ onlyCuts, onDone, onCancel }} />;
  return (
    <View style={[styles.page, { paddingTop: top + space.xs }]}>
      <IconButton icon="close" label={t('close')} color={color.white} onPress={onCancel} />
      {hasFailed ? <LoadFailure onRetry={reload} /> : <Waiting />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, paddingHorizontal: space.xs, backgroundColor: '#111111' } });
