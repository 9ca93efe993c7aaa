/*
 * Turns every named scene, in each of three shapes, into a WebP photograph and hands it to write
 * with its path and fontsOf(scene).
 */
import { postShapes } from '../../../sandbox/services/social/shapes.ts';
import { fontsOf, write } from '../kit.ts';
import { photograph } from './light.ts';
import { portraits } from './portraits.ts';
import { scenes } from './scenes.ts';
import { tables } from './tables.ts';
import { views } from './views.ts';

/** The photos that the sandbox's people post. */
export function drawPostPictures(): void {
  for (const shape of ['upright', 'square', 'wide'] as const) {
    // Where sets share a name within a shape, the later one wins, so portraits replace the others.
    const all = { ...tables[shape], ...views[shape], ...scenes[shape], ...portraits[shape] };
    for (const [name, scene] of Object.entries(all)) {
      const photo = () => photograph(scene, postShapes[shape]).webp({ quality: 78, effort: 6, smartSubsample: true });
      write(`sandbox/pictures/${shape}/${name}.webp`, () => photo().toBuffer(), fontsOf(scene));
    }
  }
}
