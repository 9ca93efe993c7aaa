import { Image } from 'react-native';
import { type Edition, useEdition } from '@/config/edition';

/** Where the logo stands decides its size; some editions' marks are drawn smaller or larger. */
const sizes = {
  header: ({ variant }: Edition) => ({ width: 200, height: variant === 'ebrix' || variant === 'duveverov' ? 20 : 30 }),
  pdf: ({ variant }: Edition) => ({ width: 150, height: variant === 'duveverov' ? 20 : 40 }),
  web: ({ variant }: Edition) => ({
    width: variant === 'qelt' || variant === 'duveverov' ? 150 : 100,
    height: variant === 'ebrix' || variant === 'duveverov' ? 20 : variant === 'qelt' ? 60 : 40,
  }),
  success: () => ({ width: 200, height: 30 }),
};

export type LogoPlace = keyof typeof sizes;

export function EditionLogo({ place }: { place: LogoPlace }) {
  const edition = useEdition();
  if (!edition.logoImage) return null;
  return <Image source={edition.logoImage} style={sizes[place](edition)} resizeMode="contain" alt={edition.appName} />;
}
