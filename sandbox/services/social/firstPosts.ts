/*
 * Turns the short rows into the posts that the sandbox starts with, and copies posts to lengthen
 * the feed. Each row becomes a post first; then reposts take over data from their originals, which
 * may stand anywhere in the list. Sorting comes last, because the repost step pairs rows and posts
 * by index. Stored addresses begin with `here`, which `postRecord` later replaces with the
 * reader's address.
 */
import { tileAt } from '../../drawings.ts';
import { idFrom, newId } from '../../ids.ts';
import { filmLink } from '../../pageSettings.ts';
import type { People } from '../../people.ts';
import { type FirstPost, firstPostRows } from './firstPostRows.ts';
import { here, type Media, type Post } from './posts.ts';
import { type Comment, newComment } from './responses.ts';
import { clipShapes, postShapes, sizeOf } from './shapes.ts';

const HOUR = 3_600_000;

/**
 * `photos/harbour` gets the name `photos_harbour`, while its address keeps the slash.
 */
const photo = (file: string): Media => ({
  name: file.replace('/', '_'),
  url: `${here}/service/files/pictures/${file}.jpg`,
  ...sizeOf(file, postShapes),
  type: 'image',
});

const video = (name: string): Media => ({ name, url: '', ...sizeOf(name, clipShapes), type: 'video' });

/**
 * Absent values leave their keys out. A film's link replaces an article's if both are given. News
 * without a category gets an id from source and title, so the same news has the same id wherever
 * it is shared.
 */
const newsFields = ({ source, title, article, film, category }: NonNullable<FirstPost['news']>) => ({
  source,
  sourceIcon: tileAt(here, 'newspaper'),
  ...(title && { title }),
  ...(article && { newsDetails: `${here}/pages/article/${article}` }),
  ...(film && { newsDetails: filmLink(film) }),
  ...(category ? { category } : { newsPost: true, postId: idFrom('news', source, title ?? '') }),
});

/** All posts that exist when the sandbox starts, the newest first. */
export function firstPosts(users: People): Post[] {
  // Rows name people by first name, so these must differ: of two equal ones, the map keeps the
  // later user.
  const names = new Map(users.all().map(({ username, profile }) => [profile.firstName.toLowerCase(), username]));
  function usernameOf(who: string) {
    const username = names.get(who);
    if (!username) throw new Error(`The posts name ${who}, whom nobody knows`);
    return username;
  }
  /** People who like many posts. Those whom one signs in as choose their own likes. */
  const crowd = [...names].filter(([who]) => !['siti', 'budi', 'dewi'].includes(who)).map(([, username]) => username);

  function make(row: FirstPost, index: number): Post {
    const { by, ago, photos = [], caption = '', likes = 0, likedBy = [], comments = [], tags = [], news } = row;
    // An `ago` of 0.4 is 1,440,000 ms, so 24 minutes before now.
    const createdAt = new Date(Date.now() - ago * HOUR);
    /** A moment between the post and now; a larger share is later. */
    const after = (share: number) => new Date(createdAt.getTime() + ago * HOUR * share * 0.9);
    // Publishers of topic posts aren't users.
    const author = news?.category ? by : usernameOf(by);
    // Moves the first fan on by 7 for each row so that neighbouring posts are liked by different
    // people. With a crowd of 10, the first three rows start at 0, 7 and 4.
    const start = (index * 7) % crowd.length;
    const turned = [...crowd.slice(start), ...crowd.slice(0, start)].filter(username => username !== author);
    // `likes` can't exceed the crowd: `slice` gives what there is.
    const fans = [...turned.slice(0, likes), ...likedBy.map(usernameOf)];
    const postId = idFrom('post', by, ago);
    const answer = (line: string, n: number): Comment => {
      // Only the first colon with a space divides name from text, so the text may hold more of
      // them.
      const colon = line.indexOf(': ');
      // Spreads the comments in order over 90% of the post's age. Three comments on a post 2 hours
      // old come 36, 72 and 108 minutes after it.
      const at = after((n + 1) / comments.length);
      const comment = newComment(usernameOf(line.slice(0, colon)), line.slice(colon + 2), at, idFrom(postId, n));
      // Gives 0 to 3 likes: for index 1 and n 1, 10 % 4 = 2.
      comment.likedBy = new Set(turned.slice(0, ((index + n) * 5) % 4));
      return comment;
    };
    return {
      postId,
      by: author,
      media: row.clip ? [video(row.clip)] : photos.map(photo),
      caption,
      createdAt,
      tagged: tags.map(usernameOf),
      location: row.place ?? '',
      postType: row.dua ? 'dua' : 'normal',
      ...(news && { customFields: newsFields(news) }),
      likes: new Map(fans.map((username, n) => [username, after(n / fans.length)])),
      comments: comments.map(answer),
      showComments: !row.closed,
    };
  }

  const posts = firstPostRows.map(make);
  for (const [index, { repostOf }] of firstPostRows.entries()) {
    const repost = posts[index];
    // `repostOf` holds the original's `by` and `ago`, from which the same id is made again.
    const original = repostOf && posts.find(({ postId }) => postId === idFrom('post', ...repostOf));
    if (!repost || !original) continue;
    const isNews = original.customFields?.newsPost === true;
    repost.media = original.media;
    // Shared news carries the caption of the news; an ordinary repost keeps its own.
    if (isNews) repost.caption = original.caption;
    repost.customFields = {
      repost: true,
      ownerName: users.byName(original.by)?.profile.name,
      profileImage: `${here}/service/chat/avatar/${original.by}`,
      repostId: original.postId,
      username: original.by,
      ...(isNews && original.customFields),
    };
  }
  return posts.sort((one, other) => Number(other.createdAt) - Number(one.createdAt));
}

/** More posts below the last one, made from copies of the earlier ones. */
export function olderPosts(before: Post[], count: number): Post[] {
  // `before` needs at least one post and must be sorted, since the copies continue from the time
  // of its last.
  const last = Number(before.at(-1)?.createdAt);
  // Repeats the whole list often enough: 50 out of 20 posts takes 3 rounds, of which the last is
  // cut short.
  const lent = Array.from({ length: Math.ceil(count / before.length) }, () => before).flat();
  // Each copy is deep, with its own likes and comments; otherwise a like on a copy would also show
  // on the original. Every copy is an hour older than the one before, which keeps the newest
  // first.
  return lent.slice(0, count).map((post, n) => ({
    ...structuredClone(post),
    postId: newId(),
    createdAt: new Date(last - (n + 1) * HOUR),
  }));
}
