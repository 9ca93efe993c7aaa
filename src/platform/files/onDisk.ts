import ReactNativeBlobUtil from 'react-native-blob-util';
import type { Path } from '@/platform/address';

/** The package's functions, typed for plain paths: it takes nothing else, but its own types let any text pass. */
type ByPath = {
  fs: {
    exists(path: Path): Promise<boolean>;
    isDir(path: Path): Promise<boolean>;
    stat(path: Path): Promise<{ size: number }>;
    hash(path: Path, algorithm: 'md5'): Promise<string>;
    ls(folder: Path): Promise<string[]>;
    mkdir(folder: Path): Promise<void>;
    mv(from: Path, to: Path): Promise<unknown>;
    cp(from: Path, to: Path): Promise<unknown>;
    unlink(path: Path): Promise<void>;
    readFile(path: Path, encoding: 'utf8'): Promise<string>;
    writeFile(path: Path, content: string, encoding: 'utf8' | 'base64'): Promise<void>;
    appendFile(path: Path, other: Path, encoding: 'uri'): Promise<unknown>;
  };
  MediaCollection: {
    copyToMediaStore(
      file: { name: string; parentFolder: string; mimeType: string },
      kind: 'Image' | 'Download',
      path: Path,
    ): Promise<string>;
  };
  android: { actionViewIntent(path: Path, type: string): Promise<unknown> };
  ios: { openDocument(path: Path): Promise<void> };
};

export const { fs, MediaCollection, android, ios }: ByPath = ReactNativeBlobUtil;

const { dirs } = ReactNativeBlobUtil.fs;

type Folder = 'CacheDir' | 'DocumentDir' | 'LibraryDir' | 'LegacyDownloadDir' | 'MainBundleDir' | 'SDCardDir';

export const folder = (name: Folder): Path => `/${dirs[name].slice(1)}`;

/** Whether the phone has this folder: some have no shared ones. */
export const hasFolder = (name: Folder): boolean => dirs[name] !== '';
