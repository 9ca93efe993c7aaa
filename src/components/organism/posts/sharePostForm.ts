import { formOf } from '@/api/formOf';
import { edition } from '@/config/edition';
import type { FormFile } from '@/platform/files';
import { store } from '@/store/store';
import type { CustomFields, MediaItem } from './post';

export type PostType = 'normal' | 'dua';

/** The fields of a post that is shared. New posts, reposts and shared news have different ones. */
export type Sharing = {
  media: readonly MediaItem[];
  /** The file of a new video. The service already has a reposted one. */
  video?: FormFile;
  caption?: string;
  /** The ids of the people who are tagged. */
  taggedUser?: readonly string[];
  showComments?: boolean;
  location?: string;
  appName?: string;
  customFields?: CustomFields;
  postType?: PostType;
};

const mediaField = ({ name, height, width, type, url }: MediaItem) => ({ name, height, width, type, url });

/** The form with which every post is shared. */
export async function sharePostForm({ media, video, ...post }: Sharing): Promise<FormData> {
  const entries = media.map(mediaField);
  const isAlone = entries.length === 1;
  const location = { location: post.location };
  const fields = {
    caption: post.caption ?? '',
    taggedUser: JSON.stringify(post.taggedUser ?? []),
    ...(!isAlone && location),
    showComments: String(post.showComments ?? true),
    ...(isAlone && location),
    countryCode: store.getState().prefrences.language.country_code,
    appName: post.appName ?? edition().variant,
    customFields: post.customFields && JSON.stringify(post.customFields),
    postType: post.postType,
  };
  return formOf([
    ...(video ? [['attachments', video] as const] : []),
    ...(isAlone ? [entries] : entries).map(entry => ['postData', JSON.stringify(entry)] as const),
    ...Object.entries(fields).flatMap(([name, value]) => (value === undefined ? [] : [[name, value] as const])),
  ]);
}
