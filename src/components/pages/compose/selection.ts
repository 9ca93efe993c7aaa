import type { CopiedItem, GalleryItem } from '@/platform/photoLibrary';
import type { Photo } from '@/platform/photos';

/** The most photos of a post. */
export const MOST = 4;

export const isSameItem = (one: GalleryItem, other: GalleryItem | undefined) =>
  one.node.image.uri === other?.node.image.uri;

/** Adds a photo to the chosen ones, or takes it out again; `undefined` if there is no room for it. */
export function withPhotoToggled(chosen: readonly GalleryItem[], photo: GalleryItem): GalleryItem[] | undefined {
  const others = chosen.filter(each => !isSameItem(each, photo));
  if (others.length < chosen.length) return others;
  return chosen.length < MOST ? [...chosen, photo] : undefined;
}

/** The length of a video, in plain numbers: 65 seconds are "1:5". */
export function durationText(seconds: number): string {
  const hours = Math.floor(seconds / 3600);
  const rest = [Math.floor((seconds % 3600) / 60), Math.floor(seconds % 60)];
  return (hours > 0 ? [hours, ...rest] : rest).join(':');
}

/** The item with another photo in it, such as a copy or an edited one. */
export const withOtherPhoto = ({ node }: GalleryItem | CopiedItem, photo: Photo): CopiedItem => ({
  node: { ...node, image: { ...node.image, ...photo } },
});
