import type { FileAddress, LibraryAddress } from '@/platform/address';

/** A photo or video of the phone's library. A video lasts `playableDuration` seconds. */
export type LibraryImage<Address = LibraryAddress> = {
  uri: Address;
  filename: string;
  width: number;
  height: number;
  playableDuration: number;
};

export type GalleryItem<Address = LibraryAddress> = { node: { type: string; image: LibraryImage<Address> } };

/** An item that shows the app's own copy of its photo. */
export type CopiedItem = GalleryItem<FileAddress>;

export const isVideoItem = ({ node }: GalleryItem): boolean => node.type.includes('video');

/** The number of items on a page of the library. */
export const LIBRARY_PAGE = 30;
