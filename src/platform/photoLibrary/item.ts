/** A photo or video of the phone's library. A video lasts `playableDuration` seconds. */
export type LibraryImage = {
  uri: string;
  filename: string;
  width: number;
  height: number;
  playableDuration: number;
};

export type GalleryItem = { node: { type: string; image: LibraryImage } };

export const isVideoItem = ({ node }: GalleryItem): boolean => node.type.includes('video');

/** How many the library hands out at once. */
export const PAGE = 30;
