import type { Watch } from '@/api/request';
import type { PostMedia } from '@/components/organism/posts/sharePost';
import { fileAt } from '@/platform/address';
import type { GalleryItem } from '@/platform/photoLibrary';
import { type Photo, sizeOf } from '@/platform/photos';
import { shrinkVideo, WIDTH } from '@/platform/videoFiles';
import { wordOf } from '@/translations/words';
import { dropLater } from './draft';
import type { FilterVariant } from './FilterStrip';
import { type Uploaded, uploadPhotos } from './uploads';
import { words } from './words';

/** One of several photos, with the filters that the service made for it and the chosen one. */
export type UploadedPhoto = Photo & { filterImages: readonly FilterVariant[]; selectedImage: FilterVariant };

/** The contents of a new post: one photo, one video, or several photos. */
export type NewPostParams = {
  image?: string;
  selectedItem?: GalleryItem;
  data?: readonly Pick<UploadedPhoto, 'width' | 'height' | 'selectedImage'>[];
  multipleScreen?: boolean;
  from?: string;
};

async function videoOf({ node }: GalleryItem, watch: Required<Watch>): Promise<Uploaded<PostMedia>> {
  const { uri, width, height } = node.image;
  try {
    const file = dropLater({ uri: await shrinkVideo(uri, watch) });
    const size = { width: WIDTH, height: WIDTH / (width / height || 1) };
    return { is: 'done', found: { film: { ...size, ...file, type: node.type } } };
  } catch {
    return { is: 'refused', text: watch.signal.aborted ? '' : wordOf(words, 'badVideo'), reply: undefined };
  }
}

const isOnThisPhone = ({ url }: { url: string }) => !/^https?:/.test(url);

/** Prepares the pictures of a post. Photos that were filtered on this phone are sent to the service first. */
export async function prepareMedia(
  { selectedItem, image = '', data, multipleScreen }: NewPostParams,
  watch: Required<Watch>,
): Promise<Uploaded<PostMedia>> {
  if (selectedItem) return videoOf(selectedItem, watch);
  const several = multipleScreen && data?.map(({ selectedImage, ...size }) => ({ ...size, url: selectedImage.image }));
  const photos =
    several ||
    (await sizeOf(image).then(
      size => [{ ...size, url: image }],
      () => undefined,
    ));
  if (!photos) return { is: 'unclear' };
  if (!photos.some(isOnThisPhone)) return { is: 'done', found: { photos } };

  const files = photos.map(({ url }) => ({ uri: fileAt(url), filename: 'photo.jpg' }));
  const uploaded = await uploadPhotos(files, watch);
  if (uploaded.is !== 'done') return uploaded;
  // The first of the returned versions is the photo as it was sent.
  const sent = photos.map((photo, place) => ({ ...photo, url: uploaded.found[place]?.[0]?.image ?? '' }));
  return { is: 'done', found: { photos: sent } };
}
