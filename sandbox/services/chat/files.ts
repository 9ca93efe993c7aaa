import { existsSync, readFileSync } from 'node:fs';
import { inPixels } from '../../pixels.ts';
import { inRange } from '../social/clips.ts';

export type Picture = { type: string; bytes: Uint8Array<ArrayBuffer> };
export type StoredFile = Picture & { name: string; rid: string };

const pictures = new URL('../../pictures/', import.meta.url);

/** A picture that came with the sandbox. */
export function ownPicture(folder: 'people' | 'photos', name: string): Picture | undefined {
  const file = new URL(`${folder}/${name}.webp`, pictures);
  return existsSync(file) ? { type: 'image/webp', bytes: new Uint8Array(readFileSync(file)) } : undefined;
}

export function portraitOf(name: string): Picture | undefined {
  return ownPicture('people', /^[a-z]+/.exec(name.toLowerCase())?.[0] ?? '');
}

/** Files that people have uploaded: portraits, group pictures and files in messages. */
export type Files = { portraits: Map<string, Picture>; uploads: Map<string, StoredFile> };

export const noFiles = (): Files => ({ portraits: new Map(), uploads: new Map() });

/**
 * Reads a picture that was sent as text: `data:image/png;base64,…`. Vector pictures aren't accepted, since they can
 * contain programs.
 */
export function readPicture(content: string): Picture | undefined {
  const [, type, data] = /^data:(image\/(?:png|jpeg|gif|webp));base64,([A-Za-z0-9+/=\s]+)$/.exec(content) ?? [];
  return type && data ? { type, bytes: new Uint8Array(Buffer.from(data, 'base64')) } : undefined;
}

const colours = ['#1B5279', '#2E7D6B', '#8A4F7D', '#B5562F', '#5B6C2F', '#4A5A9A', '#A23E48', '#3C7A89'];

const lettering = (letters: string) =>
  `<text x="50" y="52" fill="#fff" font-family="Helvetica, Arial, sans-serif" font-size="40" font-weight="600"
 text-anchor="middle" dominant-baseline="central">${letters}</text>`;
const person = '<circle cx="50" cy="39" r="16" fill="#fff"/><path d="M19 86a31 27 0 0 1 62 0z" fill="#fff"/>';

/** The first letters of a name on a coloured ground. A new user has only a number yet. */
function initials(name: string): string {
  const words = name.match(/[\p{L}\p{N}]+/gu) ?? ['?'];
  const letters = [words[0], words.length > 1 ? words.at(-1) : ''].map(word => word?.[0] ?? '').join('');
  const sum = [...name].reduce((total, letter) => total + letter.charCodeAt(0), 0);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="200" height="200">
<rect width="100" height="100" fill="${colours[sum % colours.length]}"/>
${/^\d+$/.test(name) ? person : lettering(letters.toUpperCase())}</svg>`;
}

/**
 * No browser may store a portrait: its address contains the owner's phone number, and so shows whom somebody wrote to.
 */
const caching = 'no-store';

export const toResponse = ({ type, bytes }: Picture) =>
  new Response(bytes, { headers: { 'Content-Type': type, 'Cache-Control': caching } });

export const initialsResponse = (name: string) => inPixels(initials(name), caching);

/** The kind of file that apps show in the chat; any other type is a document to download. */
const shownAs = (type: string) => /^(image|video|audio)\//.exec(type)?.[1];

/**
 * An uploaded file. It is private, so no browser may store it. It comes from a stranger, so it can be viewed but can't
 * run anything.
 */
export function sentFile({ type, bytes }: StoredFile, range?: string): Response {
  const answer = inRange(bytes, type, range);
  answer.headers.set('Cache-Control', 'no-store');
  answer.headers.set('Content-Security-Policy', 'sandbox');
  if (!shownAs(type)) answer.headers.set('Content-Disposition', 'attachment');
  return answer;
}

/** The attachment that shows an uploaded file in its message. */
export function attachmentOf(id: string, { name, type, bytes }: StoredFile, description: string) {
  const link = `/file-upload/${id}/${encodeURIComponent(name)}`;
  const kind = shownAs(type);
  return {
    type: 'file',
    title: name,
    title_link: link,
    title_link_download: true,
    description,
    ...(kind && { [`${kind}_url`]: link, [`${kind}_type`]: type, [`${kind}_size`]: bytes.length }),
  };
}

/** A tiny preview that is sent within the message itself; nothing for files that aren't pictures. */
export async function previewOf({ type, bytes }: StoredFile): Promise<{ image_preview?: string }> {
  if (!type.startsWith('image/')) return {};
  const { default: sharp } = await import('sharp');
  const small = await sharp(bytes)
    .resize(32, 32, { fit: 'inside' })
    .png()
    .toBuffer()
    .catch(() => undefined);
  return small ? { image_preview: small.toString('base64') } : {};
}
