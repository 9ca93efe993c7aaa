import type {} from 'react-native-blob-util';

declare module 'react-native-blob-util' {
  interface StatefulPromise<T> {
    /** Missing in the package's own types: tells status and headers as soon as they are there. */
    stateChange(callback: (state: ReactNativeBlobUtilResponseInfo) => void): StatefulPromise<T>;
  }
}
