/**
 * The file that ships for the sound of a notification, so that it rings while the app is closed. Android wants small
 * letters, and only one file of a name whatever its ending; so both systems get the same files.
 */
export const shippedName = (sound: string): string =>
  sound === 'default' ? sound : `${sound.replace(/^.*\/|(30)?\.\w+$/g, '').toLowerCase()}.wav`;
