const uri: string = require('@/resource/fonts/icons.ttf');

/** A browser fetches the font when an icon is drawn, and shows nothing in its place until then. */
if (typeof FontFace !== 'undefined') {
  document.fonts.add(new FontFace('icons', `url("${uri}")`, { display: 'block' }));
}

export const iconFont: Promise<void> = Promise.resolve();
