import { change } from '@/api/call';
import { once } from '@/api/once/once';
import { isTyped } from '@/api/once/same';
import { at, text } from '@/api/read';
import type { Watch } from '@/api/request';
import type { FormFile } from '@/platform/files';
import { store } from '@/store/store';
import { wordOf } from '@/translations/words';
import { askPerson } from '../people/askPerson';
import { shortened } from '../scan/shortened';
import { type FeedPost, isVideo, type MediaItem, readPosts } from './post';
import { type PostType, type Sharing, sharePostForm } from './sharePostForm';
import { words } from './words';

type Size = Pick<MediaItem, 'width' | 'height'>;

/** What a post shows: photos, a new video, or a video that is with the service already. */
export type PostMedia =
  | { photos: readonly (Size & Pick<MediaItem, 'url'>)[] }
  | { film: Omit<FormFile, 'name'> & Size }
  | { reposted: MediaItem };

/** A post before it is sent. Only then its photos and videos get their names. */
export type NewPost = Omit<Sharing, 'media' | 'video'> & { shows: PostMedia };

const ownName = () => text(store.getState().userData.user.username);

/** Each post has names that no other one has; a reposted video keeps the one that it has. */
export function withNames({ shows, ...post }: NewPost, time: number): Sharing {
  if ('reposted' in shows) return { ...post, media: [shows.reposted] };
  if ('film' in shows) {
    const { width, height, ...file } = shows.film;
    const name = `${ownName()}${time}`;
    return { ...post, media: [{ width, height, name, url: '', type: 'video' }], video: { ...file, name } };
  }
  const media = shows.photos.map(({ url, width, height }, index, { length }) => {
    const name = [ownName(), time, ...(length > 1 ? [index] : [])].join('_');
    return { name, url, width, height, type: 'image' };
  });
  return { ...post, media };
}

/** The user's newest posts. */
async function newest(): Promise<readonly FeedPost[]> {
  const feeds = at(await askPerson(ownName()), 'user', 'feeds');
  if (!Array.isArray(feeds)) throw new Error('The reply has no posts');
  return readPosts(feeds);
}

type Said = {
  /** Tells what is shared, whatever is written with it. */
  subject: string;
  post: NewPost;
};
type Found = FeedPost & { id: string };

const share = once<Said, Found>({
  name: 'post',
  what: ({ post: { caption = '' } }) => wordOf(words, caption ? 'ownWith' : 'own', { caption: shortened(caption) }),
  subject: ({ subject }) => subject,
  isForm: true,
  repeat: 'marked',
  send: async ({ post }, mark, watch) =>
    change('social.sharePost', { body: await sharePostForm(withNames(post, Number(mark))), ...watch }),
  async look({ post }, { mark }) {
    const { media, customFields } = withNames(post, Number(mark));
    const isIt = ({ post_data, customFields: { repostId } }: FeedPost) =>
      'reposted' in post.shows ? repostId === customFields?.repostId : post_data[0]?.name === media[0]?.name;
    return (await newest()).filter(isIt).map(found => ({ ...found, id: found.postId }));
  },
  says: (found, { post: { caption = '', location = '', showComments = true, taggedUser = [] } }) =>
    isTyped(found.caption, caption) &&
    isTyped(found.location, location) &&
    found.showComments === showComments &&
    found.taggedUser.length === taggedUser.length,
  takeBack: ({ postId }) => change('social.deletePost', { body: { postId } }),
});

/** Shares a post, once, and as it was written last. `subject` tells what is shared. */
export const sharePost = Object.assign(
  (subject: string, post: NewPost, watch: Watch = {}) =>
    // Names tell new pictures from all that was there before.
    share({ subject, post }, { ...watch, before: 'reposted' in post.shows ? undefined : [] }),
  { arrivedLate: share.arrivedLate },
);

/** Shares somebody's post as the user's own, with a word about whose it is. Shared news stay whose they were. */
export function repost({ postId, username, user, post_data, caption, customFields }: FeedPost, postType?: PostType) {
  const [first] = post_data;
  const { name: ownerName, profileImage } = user.data;
  const { newsPost } = customFields;
  const isOneVideo = first && post_data.length === 1 && isVideo(first);
  return sharePost(postId, {
    shows: isOneVideo ? { reposted: { ...first, type: 'video' } } : { photos: post_data },
    caption: newsPost ? caption : '',
    customFields: { repost: true, ownerName, profileImage, repostId: postId, username, ...(newsPost && customFields) },
    postType,
  });
}
