/** The phone that the app runs on, for its native modules. */
export type Phone = {
  os: 'android' | 'ios';
  /** The folder with all of the phone's stored data. */
  disk: string;
  /** Sends an event to the app's JavaScript. */
  emit: (event: string, body?: unknown) => void;
  /** Adds something that the app has had the phone do to the log. */
  note: (line: string) => void;
  /** Notes a fault that a real phone or its user wouldn't accept. */
  fail: (line: string) => void;
  /** Ends all requests when the phone loses its line. Without a line it is aborted already. */
  line: AbortSignal;
  /** Shows one of the system's pickers over the app for that many milliseconds. */
  showPicker: (time: number) => void;
};
