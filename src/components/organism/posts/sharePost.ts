import { call, change, type Outcome } from '@/api/call';
import { onlyOnce } from '@/api/onlyOnce';
import { at, text } from '@/api/read';
import type { Watch } from '@/api/request';
import { edition } from '@/config/edition';
import { store } from '@/store/store';
import { type FeedPost, isVideo, type Media, readPosts } from './post';
import { type PostType, type Sharing, sharePostForm } from './sharePostForm';

const ownName = () => text(store.getState().userData.user.username);

/** Photos under names that no other post has. */
export const namedPhotos = (photos: readonly Pick<Media, 'url' | 'width' | 'height'>[], time: number): Media[] =>
  photos.map(({ url, width, height }, index) => {
    const name = [ownName(), time, ...(photos.length > 1 ? [index] : [])].join('_');
    return { name, url, width, height, type: 'image' };
  });

/** A new video under such a name. */
export const namedVideo = (size: Pick<Media, 'width' | 'height'>, time: number): Media => ({
  ...size,
  name: `${ownName()}${time}`,
  url: '',
  type: 'video',
});

/** A reposted video keeps the name that it has; everything else gets one of its own. */
const keepsName = ({ media: [first], video }: Sharing) => first?.type === 'video' && !video;

/** Which of the user's newest posts can be this one. */
async function alike(sharing: Sharing): Promise<string[]> {
  const query = { username: ownName(), page: 1, pageLimit: 12, appName: edition().variant };
  const feeds = at(await call('social.userDetails', { query }), 'user', 'feeds');
  if (!Array.isArray(feeds)) throw new Error('The reply has no posts');
  const isAlike = keepsName(sharing)
    ? ({ customFields }: FeedPost) => customFields.repostId === sharing.customFields?.repostId
    : ({ post_data }: FeedPost) => post_data[0]?.name === sharing.media[0]?.name;
  return readPosts(feeds)
    .filter(isAlike)
    .map(({ postId }) => postId);
}

/** `before` are posts that were alike already. */
type Attempt = { time: number; before: readonly string[] };

const shareOnce = onlyOnce<Attempt>();

/**
 * Shares a post, once. `subject` tells what is shared; `build` makes it, with names from the time of the first attempt.
 */
export async function sharePost(
  subject: string,
  build: (time: number) => Sharing,
  watch: Watch = {},
): Promise<Outcome> {
  const outcome = await shareOnce(`${ownName()} ${subject}`, {
    async begin() {
      const time = Date.now();
      const sharing = build(time);
      return { time, before: keepsName(sharing) ? await alike(sharing) : [] };
    },
    send: async ({ time }) => change('social.sharePost', { body: await sharePostForm(build(time)), ...watch }),
    find: async ({ time, before }) => (await alike(build(time))).find(postId => !before.includes(postId)),
  });
  return outcome.is === 'found' ? { is: 'done', reply: undefined } : outcome;
}

/** Shares somebody's post as the user's own, with a word about whose it is. Shared news stay whose they were. */
export function repost({ postId, username, user, post_data, caption, customFields }: FeedPost, postType?: PostType) {
  const [first] = post_data;
  const { name: ownerName, profileImage } = user.data;
  const { newsPost } = customFields;
  const isOneVideo = first && post_data.length === 1 && isVideo(first);
  return sharePost(postId, time => ({
    media: isOneVideo ? [{ ...first, type: 'video' }] : namedPhotos(post_data, time),
    caption: newsPost ? caption : '',
    customFields: { repost: true, ownerName, profileImage, repostId: postId, username, ...(newsPost && customFields) },
    postType,
  }));
}
