/*
 * Sends the photos of the route through the phone's filters and hands the results on to the new
 * post.
 */
import { navigate, type ScreenProps } from '@/navigation/go';
import { PhoneFilters } from './PhoneFilters';

/** The phone's own filters for the photos of a post with several. */
export function GLFiltersMultipleImages({ route }: ScreenProps<'GLFiltersMultipleImages'>) {
  const { selectedItems, from } = route.params;
  return (
    <PhoneFilters
      uris={selectedItems.map(({ node }) => node.image.uri)}
      onNext={photos => {
        // The filtered photo is nested in `selectedImage` with an empty name, while its size stays
        // beside it.
        const data = photos.map(({ uri, width, height }) => ({
          width,
          height,
          selectedImage: { image: uri, name: '' },
        }));
        navigate('NewPostScreen', { data, multipleScreen: true, from });
      }}
    />
  );
}
