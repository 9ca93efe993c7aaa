export type WebPageProps = {
  url: string;
  /** Gets the texts that the page posts, and the address that they come from. */
  onMessage?: (text: string, from: string) => void;
  /** A page that failed is loaded again only if this says yes. */
  mayLoadAgain?: () => Promise<boolean>;
  /** False: always fetched anew. */
  cache?: boolean;
  /** For pages of strangers: they get no camera, no microphone and no position, and open no other app. */
  isClosed?: boolean;
};

/** Only pages of the web are shown; anything else could reach into the app or the phone. */
export const isWebAddress = (url: string): boolean => /^https?:\/\/[^/]/i.test(url);

export type PageState = 'loading' | 'shown' | 'failed' | 'asking';

export async function loadAgain(become: (state: PageState) => void, mayLoadAgain: WebPageProps['mayLoadAgain']) {
  if (mayLoadAgain) become('asking');
  const may = !mayLoadAgain || (await mayLoadAgain().catch(() => false));
  become(may ? 'loading' : 'failed');
}
