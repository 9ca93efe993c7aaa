import { AssetField, getPermissionsAsync, MediaType, presentPermissionsPicker, Query } from 'expo-media-library';
import { isInLibrary } from '@/platform/address';
import { type GalleryItem, LIBRARY_PAGE } from './item';

export { type CopiedItem, type GalleryItem, isVideoItem, LIBRARY_PAGE, type LibraryImage } from './item';
export { LibraryPicture } from './LibraryPicture';

/** A page of the phone's photos and videos, the newest first; pages count from 1. */
export async function libraryPage(page: number): Promise<GalleryItem[]> {
  const found = await new Query()
    .within(AssetField.MEDIA_TYPE, [MediaType.IMAGE, MediaType.VIDEO])
    .orderBy({ key: AssetField.CREATION_TIME, ascending: false })
    .limit(LIBRARY_PAGE)
    .offset((page - 1) * LIBRARY_PAGE)
    .exeForMetadata();
  return found.flatMap(({ id: uri, filename, mediaType, width, height, duration }) => {
    if (!isInLibrary(uri)) return [];
    const size = { width: width ?? 0, height: height ?? 0 };
    const image = { uri, filename: filename ?? '', ...size, playableDuration: (duration ?? 0) / 1000 };
    return [{ node: { type: mediaType === MediaType.VIDEO ? 'video/mp4' : 'image/jpeg', image } }];
  });
}

/** Whether the app may see only some of the user's photos; `chooseMore` lets the user add others. */
export const isLimited = async (): Promise<boolean> => (await getPermissionsAsync()).accessPrivileges === 'limited';
export const chooseMore = (): Promise<void> => presentPermissionsPicker();
