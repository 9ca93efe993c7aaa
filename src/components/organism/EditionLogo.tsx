import { Image, type ImageProps } from 'react-native';
import { type Edition, useEdition } from '@/config/edition';

type Boxes = Record<string, readonly [width: number, height: number]>;

/** Over the tabs: each has the same boxes for the tall marks, and some a smaller one for a wide mark. */
const overTab =
  (wideMarks: Boxes) =>
  ({ variant }: Edition) => {
    const boxes: Boxes = { vodadada: [150, 45], silvane: [100, 40], qelt: [150, 60], ...wideMarks };
    const [width, height] = boxes[variant] ?? [150, 30];
    return { width, height };
  };

/** Where the logo stands decides its size; some editions' marks are drawn smaller or larger. */
const sizes = {
  header: ({ variant }: Edition) => ({ width: 200, height: variant === 'ebrix' || variant === 'duveverov' ? 20 : 30 }),
  pdf: ({ variant }: Edition) => ({ width: 150, height: variant === 'duveverov' ? 20 : 40 }),
  web: ({ variant }: Edition) => ({
    width: variant === 'qelt' || variant === 'duveverov' ? 150 : 100,
    height: variant === 'ebrix' || variant === 'duveverov' ? 20 : variant === 'qelt' ? 60 : 40,
  }),
  signIn: ({ variant }: Edition) => ({ width: variant === 'ebrix' ? 100 : 200, height: 100 }),
  success: () => ({ width: 200, height: 30 }),
  social: overTab({ ebrix: [150, 20] }),
  tracing: overTab({ ebrix: [150, 20], duveverov: [100, 20] }),
  wallet: overTab({ duveverov: [150, 20] }),
  market: overTab({ ebrix: [150, 20], duveverov: [150, 20] }),
  tall: () => ({ width: 150, height: 40 }),
};

export type LogoPlace = keyof typeof sizes;

type Props = {
  place: LogoPlace;
  /** In place of the edition's usual mark. */
  mark?: Edition['logoImage'];
  tint?: ImageProps['tintColor'];
};

export function EditionLogo({ place, mark, tint }: Props) {
  const edition = useEdition();
  const source = mark || edition.logoImage;
  if (!source) return null;
  return (
    <Image source={source} style={sizes[place](edition)} tintColor={tint} resizeMode="contain" alt={edition.appName} />
  );
}
