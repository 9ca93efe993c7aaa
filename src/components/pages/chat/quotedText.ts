/** The text of a message as it is read: links as `[title](address)`, without the link to what it answers. */
export const cleanQuotedText = (text: string): string =>
  text
    .replace(/<(https?:\/\/[^|]+)\|(.+?)>/g, '[$2]($1)')
    .replace(/^\[[^\]]*\]\([^)]*\)/, '')
    .trim();
