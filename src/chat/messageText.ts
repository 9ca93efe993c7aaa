import { inSentence } from '@/translations/inSentence';

/**
 * The link at the beginning of an answer, which leads to the answered message. Older apps put the group's name into it
 * without encoding, brackets too, so it is read up to the bracket behind the message's id.
 */
const answered = /^\[ *\]\(.*?\?msg=[^)?\s]*\)/;

const titledLink = /^(?:<|&lt;)(https?:\/\/[^|<>]+)\|([^<>\n]+?)(?:>|&gt;)/;

/** An answer's text alone, for when the message that it answers is gone. */
export const withoutAnswered = (text: string) => text.replace(answered, '').trimStart();

/** A message's text as people read it: links as `[title](address)`, and without the link to the answered message. */
export const cleanQuotedText = (text: string): string =>
  text
    // Split first, so that each part is read once: many unfinished links would otherwise take very long.
    .split(/(?=<|&lt;)/)
    .map(part => part.replace(titledLink, '[$2]($1)'))
    .join('')
    .replace(answered.test(text) ? answered : /^\[[^\]]*\]\([^)]*\)/, '')
    .trim();

/**
 * The text of an answer, which begins with a link to the answered message. Without a link it still belongs to its
 * thread.
 */
export const answerText = (permalink: string | null, text: string) => (permalink ? `[ ](${permalink})  ${text}` : text);

export type Word = {
  text: string;
  /** Plain text when absent. */
  is?: 'link' | 'mention';
  /** The address that a link opens. An e-mail address looks like a link and opens nothing. */
  address?: string;
};

/** No honest message has more links. Further ones stay plain text, so that a message can't slow down the phone. */
const MOST_MARKED = 200;

const LONGEST_HOST = 253;

const isByte = (part: string) => /^(0|[1-9]\d{0,2})$/.test(part) && Number(part) < 256;

/** Whether a name can be a host's. Its last part has only letters: "150.000" and "1.5jt" are amounts. */
function isHost(name: string): boolean {
  const parts = name.toLowerCase().split('.');
  if (parts.length === 4 && parts.every(isByte)) return true;
  const isNamed = parts.length > 1 && parts.every(part => /^[a-z\d-]{1,63}$/.test(part));
  return isNamed && /^([a-z]{2,}|xn--.+)$/.test(parts.at(-1) ?? '');
}

/** A word without the punctuation around it. A closing bracket stays if the word itself has the opening one. */
function bare(word: string): string {
  let start = 0;
  while (start < word.length && '(["\''.includes(word.charAt(start))) start += 1;
  const inner = word.slice(start);
  let end = inner.length;
  let unopened = inner.split(')').length - inner.split('(').length;
  for (; end > 0; end -= 1) {
    const isBracket = inner.charAt(end - 1) === ')';
    if (isBracket ? unopened <= 0 : !'?.!,;:\\"\']'.includes(inner.charAt(end - 1))) break;
    if (isBracket) unopened -= 1;
  }
  return inner.slice(0, end);
}

/** The host in an address, with all that stands before the path. */
const placeIn = (address: string) =>
  address
    .split(/[/\\?#]/, 1)
    .join()
    .replace(/:\d{1,5}$/, '');

/** Reads a word that contains a web address, in a time that grows only with its length. */
function linkIn(word: string): Word | undefined {
  const scheme = word.search(/https?:\/\//i);
  const address = bare(scheme < 0 ? word : word.slice(scheme));
  const place = placeIn(scheme < 0 ? address : address.slice(address.indexOf('//') + 2));
  const host = /[a-z\d.-]*$/i.exec(place.slice(-LONGEST_HOST))?.[0] ?? '';
  const link = { text: word, is: 'link' } as const;
  if (!isHost(host) && !(scheme >= 0 && /^[a-z\d-]+$/i.test(place))) return undefined;
  // An e-mail address, or a host that is disguised as another one.
  if (place.includes('@')) return link;
  if (scheme < 0) return { ...link, address: `https://${address.slice(place.length - host.length)}` };
  return host === place ? { ...link, address } : undefined;
}

/** The web address that came with a message; undefined for any other kind of address. */
export const webAddress = (address: unknown): string | undefined =>
  typeof address === 'string' && /^https?:\/\/[^/\s]/i.test(address) ? address : undefined;

/** Splits a text into plain words, links and mentions; `nameOf` gives the names that the reader knows. */
export function messageWords(text: string, nameOf: (userName: string) => string | null): Word[] {
  const words: Word[] = [];
  let plain = '';
  for (const part of text.split(/(\s+)/)) {
    const called = part.startsWith('@') ? bare(part.slice(1)) : '';
    const marked =
      words.length > 2 * MOST_MARKED
        ? undefined
        : (linkIn(part) ??
          (called
            ? { text: part.slice(1).replace(called, () => inSentence(nameOf(called) ?? called)), is: 'mention' }
            : undefined));
    if (!marked) {
      plain += part;
      continue;
    }
    if (plain) words.push({ text: plain });
    plain = '';
    words.push(marked);
  }
  return plain ? [...words, { text: plain }] : words;
}

export const plainText = (words: readonly Word[]): string => words.map(({ text }) => text).join('');
