import { idFrom, newId } from '../../ids.ts';
import type { People } from '../../people.ts';
import { type FirstPost, firstPostRows, type Who } from './firstPostRows.ts';
import { type Media, ownFile, type Post } from './posts.ts';
import { type Comment, newComment } from './responses.ts';

const HOUR = 3_600_000;

/** The sizes of the sandbox's own pictures and clips, by their folder and by how their name begins. */
const shapes: Record<string, [width: number, height: number]> = {
  photos: [1000, 660],
};

function photo(file: string): Media {
  const [folder = ''] = file.split('/');
  const [width, height] = shapes[folder] ?? [1080, 1080];
  return { name: file.replace('/', '_'), url: ownFile(`pictures/${file}.jpg`), width, height, type: 'image' };
}

/** What people had posted before the sandbox started, newest first. */
export function firstPosts(users: People): Post[] {
  const names = new Map(users.all().map(({ username, profile }) => [profile.firstName.toLowerCase(), username]));
  const usernameOf = (who: Who) => {
    const username = names.get(who);
    if (!username) throw new Error(`The posts name ${who}, whom nobody knows`);
    return username;
  };
  /** Those who like posts by the dozen; the people one signs in as decide for themselves. */
  const crowd = [...names].filter(([who]) => !['siti', 'budi', 'dewi'].includes(who)).map(([, username]) => username);

  function make(row: FirstPost, index: number): Post {
    const { by, ago, photos = [], caption = '', likes = 0, likedBy = [], comments = [], tags = [] } = row;
    const createdAt = new Date(Date.now() - ago * HOUR);
    /** Moments between the post and now, the later the farther. */
    const after = (share: number) => new Date(createdAt.getTime() + ago * HOUR * share * 0.9);
    const author = usernameOf(by);
    const turned = [...crowd.slice((index * 7) % crowd.length), ...crowd].filter(username => username !== author);
    const fans = [...new Set([...turned.slice(0, likes), ...likedBy.map(usernameOf)])];
    const postId = idFrom('post', by, ago);
    const answer = (line: string, n: number): Comment => {
      const colon = line.indexOf(': ');
      const at = after((n + 1) / comments.length);
      const comment = newComment(usernameOf(line.slice(0, colon) as Who), line.slice(colon + 2), at, idFrom(postId, n));
      comment.likedBy = new Set(turned.slice(0, ((index + n) * 5) % 4));
      return comment;
    };
    return {
      postId,
      by: author,
      media: photos.map(photo),
      caption,
      createdAt,
      tagged: tags.map(usernameOf),
      location: row.place ?? '',
      postType: row.dua ? 'dua' : 'normal',
      likes: new Map(fans.map((username, n) => [username, after(n / fans.length)])),
      comments: comments.map(answer),
      showComments: !row.closed,
    };
  }

  return firstPostRows.map(make).sort((one, other) => Number(other.createdAt) - Number(one.createdAt));
}

/** So many more posts below the last one, of the same mixture; those of before lend their content. */
export function olderPosts(before: Post[], count: number): Post[] {
  const last = Number(before.at(-1)?.createdAt);
  const lent = Array.from({ length: Math.ceil(count / before.length) }, () => before).flat();
  return lent.slice(0, count).map((post, n) => ({
    ...structuredClone(post),
    postId: newId(),
    createdAt: new Date(last - (n + 1) * HOUR),
  }));
}
