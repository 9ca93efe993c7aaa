/*
 * Takes a form with a new post, checks it and puts the post at the front of the shared list. The
 * handler reads the media first, then the other fields, then stores a video's bytes, and adds the
 * post last, so a refusal on the way leaves no post behind. Sending the same new post again yields
 * the id of the one already stored. Posts and videos live in the state that `Social` hands in,
 * which other parts of the service use too.
 */
import { isRecord, list, number, text } from '../../../src/api/read.ts';
import { type Call, Refused } from '../../calls.ts';
import { appNames } from '../../ebrixApps.ts';
import { newId } from '../../ids.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { choice, writing } from './fields.ts';
import { personId } from './people.ts';
import { isOwnFile, kept, type Media, postTypes, type Social } from './posts.ts';

const longestCaption = 2200;
/**
 * In bytes: 30 × 1,048,576 = 31,457,280. A file of exactly this size still passes.
 */
const largestVideo = 30 * 2 ** 20;

function parsed(content: string, name: string): unknown {
  try {
    return JSON.parse(content);
  } catch {
    throw new Refused(`"${name}" is not JSON`);
  }
}

function readMedia(entry: unknown): Media {
  if (!isRecord(entry)) throw new Refused('"postData" holds something that is no photo and no video');
  // A missing width or height becomes 0 here, which the check on sizes below refuses.
  const media = {
    name: text(entry.name),
    url: text(entry.url),
    width: number(entry.width) ?? 0,
    height: number(entry.height) ?? 0,
    type: choice(entry, 'type', { image: 'image', video: 'video' } as const),
  };
  // Letters, digits, underscores and hyphens only, and at least one of them. The name becomes part
  // of a file's address, so dots and slashes are kept out.
  if (!/^[\w-]+$/.test(media.name)) throw new Refused('A photo or video needs a name');
  if (!(media.width > 0 && media.height > 0)) throw new Refused('A photo or video needs its width and height');
  // The condition turns with the type: an image must have an address of the sandbox's own files, a
  // video must have an empty one.
  if (media.type === 'image' ? !isOwnFile(media.url) : media.url)
    throw new Refused('Photos must be uploaded first; a video has no address');
  return media;
}

/** New posts, reposts and shared news: all come with the same fields. */
export function sharing(sandbox: Sandbox, { posts, videos, tell }: Social) {
  /** The photos or the video of a form: a list in one field, or a field for each of several photos. */
  function mediaOf(form: FormData, origin: string): Media[] {
    // `flatMap` levels both forms: one field with `[a, b]` and two fields with `a` and `b` each
    // give two entries. Without the field the list is empty and the length check refuses it.
    const media = form
      .getAll('postData')
      .flatMap(field => parsed(text(field), 'postData'))
      .map(entry => readMedia(kept(entry, origin)));
    if (media.length < 1 || media.length > 4) throw new Refused('A post has a video or one to four photos');
    if (media.length > 1 && media.some(({ type }) => type === 'video')) throw new Refused('A video stands alone');
    return media;
  }

  /** Stores a new video; a reposted one is there already. */
  async function keepVideo({ name }: Media, file: unknown, me: User) {
    // Without a file this can only be a repost, so some post must already have the video. Looking
    // at `media[0]` is enough, because a video stands alone.
    if (!(file instanceof File)) {
      if (posts().all.some(({ media }) => media[0]?.name === name)) return;
      throw new Refused('The video is missing');
    }
    if (file.name !== name || !name.startsWith(me.username)) throw new Refused('The file is not named after its video');
    if (file.size > largestVideo) throw new Refused('This video is too large. 30 MB is the most.');
    const bytes = new Uint8Array(await file.arrayBuffer());
    // An MP4 file opens with a box: four bytes of length, then the type `ftyp`. A file that is too
    // short fails the comparison as well.
    if (Buffer.from(bytes.subarray(4, 8)).toString() !== 'ftyp') throw new Refused('This is no MP4 video');
    // The first bytes under a name stay; a repeated upload doesn't replace them.
    if (!videos().has(name)) videos().set(name, bytes);
  }

  // Turns the ids of people into usernames through a map built afresh from the current users. One
  // unknown id refuses the whole post; a repeated id stays repeated.
  function tagged(ids: unknown): string[] {
    const people = new Map(sandbox.users.all().map(({ username }) => [personId(username), username]));
    return list(ids).map(id => {
      const username = people.get(text(id));
      if (!username) throw new Refused('Somebody whom you tagged is no longer here');
      return username;
    });
  }

  sandbox.answer('social.sharePost', async ({ me, form = new FormData(), origin }: Call) => {
    // Keeps only the last value of a repeated field, which is why `mediaOf` reads `postData` from
    // the form itself.
    const fields = Object.fromEntries(form);
    // `||` rather than `??`, so that an empty field also gets the usual value instead of failing
    // as JSON.
    const json = (name: string, usual: string) => parsed(text(fields[name]) || usual, name);
    const media = mediaOf(form, origin);
    const custom = json('customFields', 'null');
    const post = {
      postId: newId(),
      by: me.username,
      media,
      caption: writing(fields, 'caption', longestCaption),
      createdAt: new Date(),
      tagged: tagged(json('taggedUser', '[]')),
      location: writing(fields, 'location', 300),
      postType: choice({ postType: 'normal', ...fields }, 'postType', postTypes),
      ...(isRecord(custom) && { customFields: kept(custom, origin) }),
      likes: new Map(),
      comments: [],
      showComments: choice(fields, 'showComments', { true: true, false: false }),
    };
    if (!text(fields.countryCode)) throw new Refused('"countryCode" is missing');
    if (!appNames.includes(text(fields.appName))) throw new Refused('"appName" names no app');

    const [first] = media;
    const file = form.get('attachments');
    // The only wait in this handler. From here on the search for a former post and the insertion
    // run without a pause, so two equal requests at once can't both add theirs.
    if (first?.type === 'video') await keepVideo(first, file, me);
    // A name belongs to one post, so a post that is repeated after a lost answer isn't added again. Only a reposted
    // video keeps its name.
    const isNamedAnew = first?.type === 'image' || file;
    // Compares the author and the name of the first photo or video. A repost without a file skips
    // the search, so it becomes a post of its own even where the author has shared that video
    // before.
    const former =
      isNamedAnew && posts().all.find(({ by, media: [own] }) => by === me.username && own?.name === first?.name);
    // On a repeat, the post built above is dropped with its fresh id, and the tagged people aren't
    // told again.
    if (!former) {
      posts().all.unshift(post);
      for (const username of post.tagged) tell(username, 'tagging', me, post.postId);
    }
    return { success: true, message: 'Shared', postId: (former || post).postId };
  });
}
