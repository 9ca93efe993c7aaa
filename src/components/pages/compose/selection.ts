import type { CopiedItem, GalleryItem } from '@/platform/photoLibrary';
import type { Photo } from '@/platform/photos';

/** No post has more photos. */
export const MOST = 4;

export const isSameItem = (one: GalleryItem, other: GalleryItem | undefined) =>
  one.node.image.uri === other?.node.image.uri;

/** The chosen photos with one more, or without one that was chosen; nothing when there is no room for it. */
export function withPhotoToggled(chosen: readonly GalleryItem[], photo: GalleryItem): GalleryItem[] | undefined {
  const others = chosen.filter(each => !isSameItem(each, photo));
  if (others.length < chosen.length) return others;
  return chosen.length < MOST ? [...chosen, photo] : undefined;
}

/** How long a video plays, as numbers side by side: 65 seconds read 1:5. */
export function durationText(seconds: number): string {
  const hours = Math.floor(seconds / 3600);
  const rest = [Math.floor((seconds % 3600) / 60), Math.floor(seconds % 60)];
  return (hours > 0 ? [hours, ...rest] : rest).join(':');
}

/** The item with another photo in its place, such as a copy or what the editor made of it. */
export const withOtherPhoto = ({ node }: GalleryItem | CopiedItem, photo: Photo): CopiedItem => ({
  node: { ...node, image: { ...node.image, ...photo } },
});
