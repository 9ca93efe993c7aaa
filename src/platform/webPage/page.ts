/** What a page can be given of the phone. */
export type Device = 'camera' | 'position';

/**
 * A page of somebody else's site. It gets nothing of the phone but what it is opened for, opens no other app, and
 * nobody listens to what it says. While it is covered it waits in silence.
 */
export type WebPageProps = {
  url: string;
  uses?: readonly Device[];
  /** Whether the page plays a film, without waiting for a tap; of all films only the newest one is there. */
  plays?: boolean;
  /** The site of the film wants to know in whose page it stands. */
  isEmbedded?: boolean;
  /** What is on it; its host when left out. */
  title?: string;
  /** What is said when the site has no such page, or can't show it now. */
  refusal?: string;
};

/** A page of the wallet or of a payment, which tells the app how it ended. */
export type ServicePageProps = {
  url: string;
  uses?: readonly Device[];
  /** Gets the texts that the page posts, and the address that they come from: it may have led on to others. */
  onMessage: (text: string, from: string) => void;
  /** A page that failed is loaded again only if this says yes. */
  mayLoadAgain?: () => Promise<boolean>;
  /** False: always fetched anew. */
  cache?: boolean;
};

/** Only pages of the web are shown; anything else could reach into the app or the phone. */
export const isWebAddress = (url: string): boolean => /^https?:\/\/[^/]/i.test(url);

export type PageState = 'loading' | 'shown' | 'failed' | 'asking';

export async function loadAgain(become: (state: PageState) => void, mayLoadAgain: ServicePageProps['mayLoadAgain']) {
  if (mayLoadAgain) become('asking');
  const may = !mayLoadAgain || (await mayLoadAgain().catch(() => false));
  become(may ? 'loading' : 'failed');
}

/** Whether a site says that there is no page. Others, such as a request to sign in, are pages too. */
export const isMissingPage = (status: number): boolean => status === 404 || status === 410 || status >= 500;

const escaped = (text: string) => text.replace(/[&"<>]/g, sign => `&#${sign.charCodeAt(0)};`);

/** A page of our own with nothing in it but another one. */
export const pageAround = (url: string): string => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<style>html, body, iframe { width: 100%; height: 100%; margin: 0; border: 0; overflow: hidden; background: #000 }</style>
<iframe src="${escaped(url)}" allow="autoplay; fullscreen" allowfullscreen></iframe>`;
