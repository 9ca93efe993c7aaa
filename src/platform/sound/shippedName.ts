/**
 * The name of a notification's sound file in the app, so that it rings while the app is closed. Android allows only
 * small letters, and no two files that differ only in their ending; both systems get the same files.
 */
export const shippedName = (sound: string): string =>
  sound === 'default' ? sound : `${sound.replace(/^.*\/|(30)?\.\w+$/g, '').toLowerCase()}.wav`;
