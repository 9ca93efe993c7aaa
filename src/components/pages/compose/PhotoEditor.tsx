import { PhotoEditing } from '@/components/organism/photoEditor/PhotoEditing';
import { type ScreenProps, usePage } from '@/navigation/go';
import { dropLater } from './draft';

/** Lets the user change the one photo of a post before it gets its filter. */
export function PhotoEditor({ route }: ScreenProps<'PhotoEditor'>) {
  const page = usePage();
  const { selectedItem, from } = route.params;
  return (
    <PhotoEditing
      uri={selectedItem}
      onDone={edited => page.replace('Media', { image: edited ? dropLater(edited).uri : selectedItem, from })}
      onCancel={() => page.close()}
    />
  );
}
