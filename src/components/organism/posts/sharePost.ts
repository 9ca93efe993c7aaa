import { ownName, unlessLeft } from '@/api/asker';
import { change } from '@/api/call';
import { once } from '@/api/once/once';
import type { AddRow, Late } from '@/api/once/row';
import { text } from '@/api/read';
import type { Watch } from '@/api/request';
import { emitter } from '@/platform/emitter';
import type { FormFile } from '@/platform/files';
import { store } from '@/store/store';
import { wordOf } from '@/translations/words';
import { personNow } from '../people/askPerson';
import { type FeedPost, isVideo, type MediaItem, readPosts } from './post';
import { tellPages } from './postEvents';
import { type PostType, type Sharing, sharePostForm } from './sharePostForm';
import { words } from './words';

type Size = Pick<MediaItem, 'width' | 'height'>;

/** The pictures of a post: photos, a new video, or a video that the service has already. */
export type PostMedia =
  | { photos: readonly (Size & Pick<MediaItem, 'url'>)[] }
  | { film: Omit<FormFile, 'name'> & Size }
  | { reposted: MediaItem };

/** A post before it is sent. Its photos and videos get their names when it is sent. */
export type NewPost = Omit<Sharing, 'media' | 'video'> & { shows: PostMedia };

/** Gives each photo and video a name that no other post has. A reposted video keeps its name. */
export function withNames({ shows, ...post }: NewPost, by: string, time: number): Sharing {
  if ('reposted' in shows) return { ...post, media: [shows.reposted] };
  if ('film' in shows) {
    const { width, height, ...file } = shows.film;
    const name = `${by}${time}`;
    return { ...post, media: [{ width, height, name, url: '', type: 'video' }], video: { ...file, name } };
  }
  const media = shows.photos.map(({ url, width, height }, index, { length }) => {
    const name = [by, time, ...(length > 1 ? [index] : [])].join('_');
    return { name, url, width, height, type: 'image' };
  });
  return { ...post, media };
}

type Said = {
  /** The draft in which the post was written, if there was one. */
  draft?: string;
  post: NewPost;
  /** The user name in the names of its pictures, as it was when the post was first sent. */
  by: string;
};
type Found = FeedPost & { id: string };

/** Older versions of the app didn't keep the user name. */
const named = ({ post, by = ownName() }: Said, mark: string) => withNames(post, by, Number(mark));

/** How many of the newest posts are looked at: nobody shares more before the app has looked. */
const MANY = 12;

/** The posts for which `isMeant` is true, among the user's newest. */
async function newest(isMeant: (post: FeedPost) => boolean): Promise<readonly Found[]> {
  const { feeds } = await personNow(ownName(), MANY);
  if (!Array.isArray(feeds)) throw new Error('The reply has no posts');
  return readPosts(feeds)
    .filter(isMeant)
    .map(found => ({ ...found, id: found.postId }));
}

/**
 * The parts by which its user would take one post for another: its text, and how many pictures of which kind it has.
 */
const looksOf = ({ caption, shows, customFields }: NewPost) =>
  JSON.stringify([caption?.trim(), 'photos' in shows ? shows.photos.length : 'video', customFields?.repostId]);

/** The same for all posts that one press can have made: a reposted video keeps the name of the first one. */
export const originOf = ({ post_data, customFields }: Pick<FeedPost, 'post_data' | 'customFields'>) =>
  JSON.stringify([post_data[0]?.name, customFields.repostId]);

const common = {
  what: ({ post: { caption = '' } }) => wordOf(words, caption ? 'ownWith' : 'own', { caption }),
  subject: ({ post }) => looksOf(post),
  async send(said, mark, watch) {
    const form = await sharePostForm(named(said, mark)).catch(unlessLeft);
    return form
      ? change('social.sharePost', { body: form, ...watch })
      : { is: 'refused', text: wordOf(words, 'videoLost'), reply: undefined };
  },
  async takeBack({ postId }) {
    const end = await change('social.deletePost', { body: { postId } });
    if (end.is === 'done') tellPages(postId, 'gone');
    return end;
  },
} satisfies Partial<AddRow<Said, Found>>;

const share = once<Said, Found>({
  ...common,
  name: 'post',
  repeat: 'marked',
  // A post that was written in no draft replaces nothing else.
  form: said => said.draft ?? JSON.stringify(said),
  async look(said, { mark }) {
    const { media } = named(said, mark);
    return newest(({ post_data }) => post_data[0]?.name === media[0]?.name);
  },
});

/** A repost of a video has no name of its own, so the service can't tell it from another one. */
const repostVideo = once<Said, Found>({
  ...common,
  name: 'repost',
  repeat: 'adds',
  look: ({ post }) => newest(({ customFields }) => customFields.repostId === post.customFields?.repostId),
});

/** Sent when a post has arrived after all, be it the user's own or a repost. */
const arrivedLate = emitter<Late<Said, Found>>();
share.arrivedLate.listen(arrivedLate.send);
repostVideo.arrivedLate.listen(arrivedLate.send);

function send(post: NewPost, watch: Watch, draft?: string) {
  const said = { draft, post, by: text(store.getState().userData.user.username) };
  // New pictures have names of their own, so nothing that was there before can be taken for them.
  return 'reposted' in post.shows ? repostVideo(said, watch) : share(said, { ...watch, before: [] });
}

/** Shares a post as its draft says now. An earlier version of the draft doesn't stay. */
export const sharePost = Object.assign((draft: string, post: NewPost, watch: Watch = {}) => send(post, watch, draft), {
  arrivedLate,
});

/** Shares a post that others have written. */
export const passOn = (post: NewPost) => send(post, {});

/** Called when the user has deleted a post. Copies of it that are still on their way don't stay either. */
export async function unsendPost(origin: string) {
  const isIt = (said: Said, mark: string) => {
    const { media, customFields = {} } = named(said, mark);
    return originOf({ post_data: [...media], customFields }) === origin;
  };
  await share.unsend(isIt).catch(unlessLeft);
  // Two reposts of one video can't be told apart. If its user wanted both, the other one stays.
  const reposts = (await repostVideo.onTheWay()).filter(said => isIt(said, ''));
  if (reposts.length === 1) await repostVideo.unsend(isIt).catch(unlessLeft);
}

/** Shares somebody's post as the user's own, and names its author. Shared news keep their source. */
export function repost({ postId, username, user, post_data, caption, customFields }: FeedPost, postType?: PostType) {
  const [first] = post_data;
  const { name: ownerName, profileImage } = user.data;
  const { newsPost } = customFields;
  const isOneVideo = first && post_data.length === 1 && isVideo(first);
  return passOn({
    shows: isOneVideo ? { reposted: { ...first, type: 'video' } } : { photos: post_data },
    caption: newsPost ? caption : '',
    customFields: { repost: true, ownerName, profileImage, repostId: postId, username, ...(newsPost && customFields) },
    postType,
  });
}
