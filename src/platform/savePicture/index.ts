import ReactNativeBlobUtil from 'react-native-blob-util';
import { download, mimeOf, remove, safeName } from '@/platform/files';
import { isIOS } from '@/platform/os';

const { fs, MediaCollection } = ReactNativeBlobUtil;

/** Puts a picture where the user finds it: into the Download folder, or among an iPhone's photos. */
export async function savePicture(url: string, name: string): Promise<void> {
  const file = safeName(name);
  const path = `${fs.dirs.CacheDir}/${file}`;
  try {
    await download({ url, to: path });
    if (isIOS) {
      const { Asset, requestPermissionsAsync } = await import('expo-media-library');
      if (!(await requestPermissionsAsync(true)).granted) throw new Error('The user keeps their photos closed');
      await Asset.create(`file://${path}`);
    } else {
      // The system numbers a name that is taken.
      await MediaCollection.copyToMediaStore(
        { name: file, parentFolder: '', mimeType: mimeOf(file) },
        'Download',
        path,
      );
    }
  } finally {
    await remove(path);
  }
}
