/*
 * Keeps a working copy of the photos from the route, each with its filterImages and its
 * selectedImage. The pager and the strip share currentItem: turning a page swaps the strip's
 * filters, and a choice changes only the photo in sight. The whole copy goes on to NewPostScreen.
 */
import { useState } from 'react';
import { navigate, type ScreenProps } from '@/navigation/go';
import { ComposeStep } from './ComposeStep';
import { FilterStrip } from './FilterStrip';
import { EditedPhotos } from './PhotoPager';

/** A filter for each of several photos. */
export function MultiplePhotosFilter({ route }: ScreenProps<'MultiplePhotosFilter'>) {
  const { from } = route.params;
  const [data, setData] = useState(route.params.data);
  const [currentItem, setCurrentItem] = useState(0);
  const { filterImages = [], selectedImage } = data[currentItem] ?? {};

  const choose = (place: number) => {
    const chosen = filterImages[place];
    // Copies the array and the one changed photo, so the route's own data stays as it was. A place
    // without a filter changes nothing.
    if (chosen)
      setData(data.map((photo, index) => (index === currentItem ? { ...photo, selectedImage: chosen } : photo)));
  };
  return (
    <ComposeStep onNext={() => navigate('NewPostScreen', { data, multipleScreen: true, from })}>
      <EditedPhotos photos={data.map(photo => photo.selectedImage.image)} shown={currentItem} onTurn={setCurrentItem} />
      <FilterStrip
        filters={filterImages}
        chosen={filterImages.findIndex(({ image }) => image === selectedImage?.image)}
        onChoose={choose}
      />
    </ComposeStep>
  );
}
