/**
 * What leads to the message that is answered. Older apps wrote the group's name into it as it is, brackets too, so it ends
 * behind the message's id.
 */
const answered = /^\[ *\]\(.*?\?msg=[^)?\s]*\)/;

/** The text of a message as it is read: links as `[title](address)`, without the link to what it answers. */
export const cleanQuotedText = (text: string): string =>
  text
    .replace(/<(https?:\/\/[^|<>]+)\|([^<>\n]+)>/g, '[$2]($1)')
    .replace(answered.test(text) ? answered : /^\[[^\]]*\]\([^)]*\)/, '')
    .trim();
