/** The parts of the phone that a page can be allowed to use. */
export type Device = 'camera' | 'position';

/**
 * A page of another site. It can use only the devices in `uses`, opens no other app, and the app ignores its messages.
 * While it is covered, it is silent.
 */
export type WebPageProps = {
  url: string;
  uses?: readonly Device[];
  /** Whether the page plays a film without waiting for a tap; of all such pages only the newest one is there. */
  plays?: boolean;
  /** The film's site checks which page contains it. */
  isEmbedded?: boolean;
  /** The page's content, for screen readers; its host by default. */
  title?: string;
  /** The text for when the site has no such page, or can't show it now. */
  refusal?: string;
};

/** A page of the wallet or of a payment, which tells the app how it has ended. */
export type ServicePageProps = {
  url: string;
  uses?: readonly Device[];
  /** Gets the page's messages, and the address that sent them: the page may have led on to another site. */
  onMessage: (text: string, from: string) => void;
  /** Asked before a failed page is loaded again. */
  mayLoadAgain?: () => Promise<boolean>;
  /** With false, the page is always loaded anew. */
  cache?: boolean;
};

/** Whether an address is on the web; any other kind could reach into the app or the phone. */
export const isWebAddress = (url: string): boolean => /^https?:\/\/[^/]/i.test(url);

export type PageState = 'loading' | 'shown' | 'failed' | 'asking';

export async function loadAgain(become: (state: PageState) => void, mayLoadAgain: ServicePageProps['mayLoadAgain']) {
  if (mayLoadAgain) become('asking');
  const may = !mayLoadAgain || (await mayLoadAgain().catch(() => false));
  become(may ? 'loading' : 'failed');
}

/** Whether a status means that there is no page. Other errors, such as a request to sign in, are pages too. */
export const isMissingPage = (status: number): boolean => status === 404 || status === 410 || status >= 500;

const escaped = (text: string) => text.replace(/[&"<>]/g, sign => `&#${sign.charCodeAt(0)};`);

/** A page of our own that contains only another one. */
export const pageAround = (url: string): string => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<style>html, body, iframe { width: 100%; height: 100%; margin: 0; border: 0; overflow: hidden; background: #000 }</style>
<iframe src="${escaped(url)}" allow="autoplay; fullscreen" allowfullscreen></iframe>`;
