import { Asset } from 'expo-asset';

/** A browser fetches the font when an icon is drawn, and shows nothing in its place until then. */
if (typeof FontFace !== 'undefined') {
  const { uri } = Asset.fromModule(require('@/resource/fonts/icons.ttf'));
  document.fonts.add(new FontFace('icons', `url("${uri}")`, { display: 'block' }));
}

export const iconFont: Promise<void> = Promise.resolve();
