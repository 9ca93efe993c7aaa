/*
 * Draws the edition's logo, or another mark, in a box whose size depends on the place and the
 * edition's variant. Screen readers hear the app's name.
 */
import type { ImageProps } from 'react-native';
import { type Edition, useEdition } from '@/config/edition';
import { type LogoPlace, logoBox } from '@/config/logoBoxes';
import { Image } from './Image';

type Props = {
  place: LogoPlace;
  /** In place of the edition's usual mark. */
  mark?: Edition['logoImage'];
  tint?: ImageProps['tintColor'];
};

export function EditionLogo({ place, mark, tint }: Props) {
  const edition = useEdition();
  const source = mark || edition.logoImage;
  // An edition without a logo leaves no empty box behind.
  if (!source) return null;
  return (
    <Image
      source={source}
      style={[logoBox(place, edition.variant), { maxWidth: '100%' }]}
      tintColor={tint}
      resizeMode="contain"
      alt={edition.appName}
    />
  );
}
