import { phone } from '@/platform/device/phone';
import { type GalleryItem, LIBRARY_PAGE } from './item';

export { type CopiedItem, type GalleryItem, isVideoItem, LIBRARY_PAGE, type LibraryImage } from './item';
export { LibraryPicture } from './LibraryPicture';

/** A page of the simulated phone's photos and videos, the newest first; pages count from 1. */
export const libraryPage = async (page: number): Promise<GalleryItem[]> =>
  phone.gallery
    .get()
    .slice((page - 1) * LIBRARY_PAGE, page * LIBRARY_PAGE)
    .map(({ type, ...image }) => ({ node: { type, image } }));

/** The simulated phone shows an app all of its photos, or none. */
export const isLimited = async (): Promise<boolean> => false;
export const chooseMore = async (): Promise<void> => {};
