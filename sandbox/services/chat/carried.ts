/*
 * Turns a short text, such as a file name or "product" with a name, into the attachments of a chat
 * message. The first word may pick a builder in `shared`, which makes a card from the text and
 * caption and stores nothing. Otherwise the ending after the last dot picks a loader in `uploads`,
 * and the file goes into the world's uploads before its attachment is built. Text that fits
 * neither way throws.
 */
import { readFileSync } from 'node:fs';
import { tileAt } from '../../drawings.ts';
import { idFrom } from '../../ids.ts';
import { pdf } from '../../pdf.ts';
import { productId } from '../market/products.ts';
import { stories } from '../newsStories.ts';
import { here } from '../social/posts.ts';
import { attachmentOf, ownPicture, type StoredFile } from './files.ts';
import type { Person, World } from './world.ts';

type Attachment = Record<string, unknown>;
type Given = { name: string; caption: string; whoIs: (who: string) => Person };

const fileOf = (path: string) => new Uint8Array(readFileSync(new URL(`../../../${path}`, import.meta.url)));

const paper = (name: string) =>
  pdf(name.replace(/-|\.pdf$/g, ' ').trim(), [
    'Iuran bulanan warga RT 05 dibayarkan paling lambat tanggal 10.',
    'Kebersihan Rp25.000, keamanan Rp30.000, kas Rp15.000.',
  ]);

/** Files that people upload into a room, by the ending of their name. */
const uploads: Record<string, { type: string; bytes: (name: string) => Uint8Array<ArrayBuffer> | undefined }> = {
  webp: { type: 'image/webp', bytes: name => ownPicture('photos', name.replace('.webp', ''))?.bytes },
  pdf: { type: 'application/pdf', bytes: paper },
  mp4: { type: 'video/mp4', bytes: name => fileOf(`sandbox/pictures/clips/${name}`) },
  mp3: { type: 'audio/mpeg', bytes: name => fileOf(`src/resource/sounds/${name}`) },
};

/** Things shared from elsewhere in the app, as its share sheet sends them. */
const shared: Record<string, (given: Given) => Attachment> = {
  post({ name, caption, whoIs }) {
    // The text holds three words: "siti 2 photos/kue" gives the writer `siti`, the number 2 and
    // the picture `photos/kue`. The writer and the number together make the post's id, so both
    // must match a post in the feed.
    const [by = '', ago = '', picture = ''] = name.split(' ');
    const author = whoIs(by);
    // A slash marks a picture path, which becomes a full address; a value without one is passed on
    // unchanged as the video.
    const isPicture = picture.includes('/');
    return {
      [isPicture ? 'postImageUrl' : 'postVideoUrl']: isPicture
        ? `${here}/service/files/pictures/${picture}.jpg`
        : picture,
      description: caption,
      profilePhoto: `${here}/service/chat/avatar/${author.username}`,
      name: author.name,
      data: { postId: idFrom('post', by, Number(ago)), username: author.username, caption },
    };
  },
  news({ name, caption }) {
    // The story is found by its exact title, so the caption must repeat that title letter by
    // letter. Ids count from 1: a story at index 2 under the feed `x` becomes `x-3`.
    const place = stories.findIndex(({ title }) => title === caption);
    return {
      postImageUrl: `${here}/service/files/pictures/${stories[place]?.photos[0]}.jpg`,
      description: stories[place]?.teaser,
      profilePhoto: tileAt(here, 'newspaper'),
      name: stories[place]?.source,
      data: { postId: `${name}-${place + 1}`, newsTitle: caption },
    };
  },
  product: ({ name, caption }) => ({
    productImage: `goods/${name}.jpg`,
    productTitle: caption,
    productDescription: `${caption}, masih baru`,
    productPrice: 185_000,
    productFrom: 'mall',
    data: { _id: productId('mall', caption), productsFrom: 'mall' },
  }),
};

/**
 * The attachments of a line with `carries`: a file by its name, "post" or "news" with the feed that contains it, or
 * "product" with its name.
 */
export function carriedBy(
  world: World,
  rid: string,
  { carries, ...given }: Omit<Given, 'name'> & { carries: string },
): Attachment[] {
  // The words after the first are joined with spaces again, so each builder receives them as one
  // `name` and splits it itself if it needs to.
  const [kind = '', ...which] = carries.split(' ');
  const share = shared[kind];
  if (share) return [share({ ...given, name: which.join(' ') })];
  const upload = uploads[carries.split('.').at(-1) ?? ''];
  const bytes = upload?.bytes(carries);
  if (!upload || !bytes) throw new Error(`Nobody knows what ${carries} is`);
  // The id is built from the room and the file name; storing under an id that is already in the
  // map replaces the earlier entry.
  const id = idFrom('file', rid, carries);
  const file: StoredFile = { type: upload.type, bytes, rid, name: carries };
  world.files.uploads.set(id, file);
  return [attachmentOf(id, file, given.caption)];
}
