export type WebPageProps = {
  url: string;
  /** Gets the texts that the page posts. */
  onMessage?: (text: string) => void;
  /** False: always fetched anew. */
  cache?: boolean;
  /** For pages of strangers: they get no camera, no microphone and no position, and open no other app. */
  isClosed?: boolean;
};

/** Only pages of the web are shown; anything else could reach into the app or the phone. */
export const isWebAddress = (url: string): boolean => /^https?:\/\/[^/]/i.test(url);
