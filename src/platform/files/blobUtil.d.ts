import type {} from 'react-native-blob-util';

/** A function that the package has but its types leave out. */
declare module 'react-native-blob-util' {
  interface StatefulPromise<T> {
    taskId: string;
    /** Tells status and headers as soon as they are there, for all running downloads. */
    stateChange(callback: (state: ReactNativeBlobUtilResponseInfo) => void): StatefulPromise<T>;
  }
}
