import { navigate, type ScreenProps } from '@/navigation/go';
import { PhoneFilters } from './PhoneFilters';

/** The phone's own filters for the one photo of a post. */
export function GLFilters({ route }: ScreenProps<'GLFilters'>) {
  const { image, from } = route.params;
  return <PhoneFilters uris={[image]} onNext={([photo]) => navigate('NewPostScreen', { image: photo?.uri, from })} />;
}
