import { inSentence } from '@/translations/inSentence';

/**
 * What leads to the message that is answered. Older apps wrote the group's name into it as it is, brackets too, so it ends
 * behind the message's id.
 */
const answered = /^\[ *\]\(.*?\?msg=[^)?\s]*\)/;

const titledLink = /^(?:<|&lt;)(https?:\/\/[^|<>]+)\|([^<>\n]+?)(?:>|&gt;)/;

/** An answer's text alone, for a message that answers nothing any more. */
export const withoutAnswered = (text: string) => text.replace(answered, '').trimStart();

/** The text of a message as it is read: links as `[title](address)`, without the link to what it answers. */
export const cleanQuotedText = (text: string): string =>
  text
    // Each part is read once: a crowd of beginnings without an end would hold up the phone.
    .split(/(?=<|&lt;)/)
    .map(part => part.replace(titledLink, '[$2]($1)'))
    .join('')
    .replace(answered.test(text) ? answered : /^\[[^\]]*\]\([^)]*\)/, '')
    .trim();

/** An answer begins with a link to the message; without one it still belongs to its thread. */
export const answerText = (permalink: string | null, text: string) => (permalink ? `[ ](${permalink})  ${text}` : text);

export type Word = {
  text: string;
  /** Plain when absent. */
  is?: 'link' | 'mention';
  /** Where a link leads. An e-mail address looks like one and leads nowhere. */
  address?: string;
};

/** Nobody writes more links into one message: what comes behind them is there to hold up the phone. */
const MOST_MARKED = 200;

const LONGEST_HOST = 253;

const isByte = (part: string) => /^(0|[1-9]\d{0,2})$/.test(part) && Number(part) < 256;

/** Whether a name can be a host's. The last part has letters only: "150.000" and "1.5jt" are amounts. */
function isHost(name: string): boolean {
  const parts = name.toLowerCase().split('.');
  if (parts.length === 4 && parts.every(isByte)) return true;
  const isNamed = parts.length > 1 && parts.every(part => /^[a-z\d-]{1,63}$/.test(part));
  return isNamed && /^([a-z]{2,}|xn--.+)$/.test(parts.at(-1) ?? '');
}

/** A word without the marks of the sentence around it. A bracket stays where it closes one of the word's own. */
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

/** The place that an address names, up to its path. */
const placeIn = (address: string) =>
  address
    .split(/[/\\?#]/, 1)
    .join()
    .replace(/:\d{1,5}$/, '');

/** Reads a word with a web address in it, in a time that grows with its length only. */
function linkIn(word: string): Word | undefined {
  const scheme = word.search(/https?:\/\//i);
  const address = bare(scheme < 0 ? word : word.slice(scheme));
  const place = placeIn(scheme < 0 ? address : address.slice(address.indexOf('//') + 2));
  const host = /[a-z\d.-]*$/i.exec(place.slice(-LONGEST_HOST))?.[0] ?? '';
  const link = { text: word, is: 'link' } as const;
  if (!isHost(host) && !(scheme >= 0 && /^[a-z\d-]+$/i.test(place))) return undefined;
  // An e-mail address, or a host that hides behind the name of another one.
  if (place.includes('@')) return link;
  if (scheme < 0) return { ...link, address: `https://${address.slice(place.length - host.length)}` };
  return host === place ? { ...link, address } : undefined;
}

/** An address that came with a message; undefined for one that isn't the web's. */
export const webAddress = (address: unknown): string | undefined =>
  typeof address === 'string' && /^https?:\/\/[^/\s]/i.test(address) ? address : undefined;

/** A text with its links and the people that it calls; `nameOf` knows how the reader calls them. */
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
