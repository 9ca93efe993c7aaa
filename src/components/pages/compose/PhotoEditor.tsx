import { PhotoEditing } from '@/components/organism/photoEditor/PhotoEditing';
import type { ScreenProps } from '@/navigation/go';
import { dropLater } from './draft';

/** Lets the user change the one photo of a post before it gets its filter. */
export const PhotoEditor = ({ navigation, route }: ScreenProps<'PhotoEditor'>) => {
  const { selectedItem, from } = route.params;
  return (
    <PhotoEditing
      uri={selectedItem}
      onDone={edited => navigation.replace('Media', { image: edited ? dropLater(edited).uri : selectedItem, from })}
      onCancel={navigation.goBack}
    />
  );
};
