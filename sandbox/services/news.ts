/*
 * Serves news feeds, single items and their comments and likes from one fixed list of stories. The
 * first request for a source turns the stories into items with ids, times, likes and comments, and
 * these stay in the sandbox's state. Later calls therefore find the same objects. The feed and the
 * single item go through one record builder, and the response handlers look items up in the same
 * store.
 */
import { text } from '../../src/api/read.ts';
import { type Call, Refused } from '../calls.ts';
import { pictureAt, tileAt } from '../drawings.ts';
import { strangersAt } from '../hostNames.ts';
import { idFrom } from '../ids.ts';
import { filmLink } from '../pageSettings.ts';
import type { Sandbox } from '../sandbox.ts';
import { type Story, stories } from './newsStories.ts';
import { cardOf } from './social/cards.ts';
import { pageOf } from './social/fields.ts';
import { answerResponses, newComment, type Responses, responsesRecord } from './social/responses.ts';
import { postShapes, sizeOf } from './social/shapes.ts';

/**
 * `tagged` holds usernames where a user was found, while the story's own `tags` hold first names.
 */
type Item = Responses & { id: string; story: Story; createdAt: Date; tagged: string[] };

const HOUR = 3_600_000;

/** The news of all sources, with their comments and likes. */
export function news(sandbox: Sandbox) {
  const { users } = sandbox;
  /** Items by the name of their source. */
  const sources = sandbox.state(() => new Map<string, Item[]>());

  /** The items of a source, made when they are first needed. */
  function itemsOf(source: string): Item[] {
    // Known items are returned as they are. Building them again would give them new times and drop
    // what was changed on them.
    const known = sources().get(source);
    if (known) return known;
    const people = users.all().filter(({ profile }) => !['Siti', 'Budi', 'Dewi'].includes(profile.firstName));
    // Expects a lower-case first name. One that no user has is kept and serves as the username
    // itself.
    const named = (name: string) =>
      users.all().find(({ profile }) => profile.firstName.toLowerCase() === name)?.username ?? name;
    const items = stories.map((story, index): Item => {
      const id = `${source}-${index + 1}`;
      // Seven hours lie between neighbours: the first story is 2 hours old, the second 9, the
      // third 16.
      const createdAt = new Date(Date.now() - (index * 7 + 2) * HOUR);
      const after = (minutes: number) => new Date(createdAt.getTime() + minutes * 60_000);
      return {
        id,
        story,
        createdAt,
        tagged: (story.tags ?? []).map(named),
        likes: new Map(people.slice(0, story.likes).map(({ username }, n) => [username, after(n + 1)])),
        comments: (story.comments ?? []).map((line, n) => {
          // The capture group keeps everything after the first colon and space, so a later colon
          // stays in the comment. A line without that separator gives an empty text.
          const [who = '', said] = line.split(/: (.*)/);
          return newComment(named(who), said ?? '', after(10 * (n + 1)), idFrom(id, n));
        }),
        showComments: !story.closed,
      };
    });
    sources().set(source, items);
    return items;
  }

  function itemOf(id: string): Item {
    // The source is the id without its last number: `a-b-3` belongs to `a-b`. An item can thus be
    // opened before its feed was ever listed.
    const item = itemsOf(id.replace(/-\d+$/, '')).find(each => each.id === id);
    if (!item) throw new Refused('This news item no longer exists');
    return item;
  }

  function recordOf({ id, story, createdAt, tagged, ...responses }: Item, call: Call) {
    const { origin, user } = call;
    const logo = tileAt(origin, 'newspaper');
    // The article's address ends with the item's id, whose number tells the article page which
    // story to show.
    const article = story.film ? filmLink(story.film) : `${strangersAt(origin)}/pages/article/${id}`;
    return {
      postId: id,
      newsTitle: story.title,
      newsLogo: logo,
      newsDetails: article,
      caption: story.teaser,
      createdAt: createdAt.toISOString(),
      showComments: responses.showComments,
      location: '',
      username: 'kabar',
      user: { data: { name: story.source, profileImage: logo } },
      taggedUser: tagged.map(username => ({
        ...cardOf(users, origin, username),
        isFollowing: user?.follows.includes(username) ?? false,
      })),
      reactions: responsesRecord(users, call, responses),
      post_data: story.photos.map((photo, n) => ({
        _id: `${id}-media-${n + 1}`,
        name: story.source,
        url: pictureAt(origin, `${photo}.webp`),
        ...sizeOf(photo, postShapes),
        type: 'image',
        newsDetails: story.film ? article : `${article}?from=feed`,
      })),
    };
  }

  // The page is cut before the records are built, so only the items on it are converted.
  const list = (call: Call) => {
    const source = text(call.query.forApp);
    if (!source) throw new Refused('"forApp" is missing');
    return {
      newsFeeds: { success: true, feeds: pageOf(itemsOf(source), call.query).map(item => recordOf(item, call)) },
    };
  };
  sandbox.answer('social.news', list);
  sandbox.answer('social.openNews', list);
  sandbox.answer('social.singleNewsFeed', call => ({
    success: true,
    newsFeed: recordOf(itemOf(text(call.query.postId)), call),
  }));

  answerResponses(
    sandbox,
    {
      reaction: 'social.newsReaction',
      comment: 'social.newsComment',
      commentReaction: 'social.newsCommentLike',
      commentReport: 'social.newsCommentReport',
      allComments: 'social.allNewsComments',
      allLikes: 'social.allNewsLikes',
    },
    itemOf,
  );
}
