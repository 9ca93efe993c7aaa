import type {} from 'react-native-blob-util';

/** What the package has, but not its own types. */
declare module 'react-native-blob-util' {
  interface StatefulPromise<T> {
    taskId: string;
    /** Tells status and headers as soon as they are there, and those of all other downloads too. */
    stateChange(callback: (state: ReactNativeBlobUtilResponseInfo) => void): StatefulPromise<T>;
  }
}
