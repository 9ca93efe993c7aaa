/** The phone that the app runs on, as its native modules know it. */
export type Phone = {
  os: 'android' | 'ios';
  /** The folder that holds all that the phone keeps: whoever looks for something looks there. */
  disk: string;
  /** Tells the app's JavaScript of something. */
  emit: (event: string, body?: unknown) => void;
  /** Notes what the app has had the phone do, in words. */
  note: (line: string) => void;
  /** Notes something that no phone or user would put up with. */
  fail: (line: string) => void;
  /** Ends all requests when the phone loses its line; without one, it has ended already. */
  line: AbortSignal;
  /** A picker of the system's lies over the app for so many milliseconds. */
  showPicker: (time: number) => void;
};
