import { postShapes } from '../../../sandbox/services/social/shapes.ts';
import { svg, writeWebp } from '../kit.ts';
import { finish } from './light.ts';
import { portraits } from './portraits.ts';
import { scenes } from './scenes.ts';
import { tables } from './tables.ts';
import { views } from './views.ts';

/** The photos that the sandbox's people post. */
export async function drawPostPictures(): Promise<void> {
  for (const shape of ['upright', 'square', 'wide'] as const) {
    const [width, height] = postShapes[shape];
    const all = { ...tables[shape], ...views[shape], ...scenes[shape], ...portraits[shape] };
    for (const [name, scene] of Object.entries(all))
      await writeWebp(
        `sandbox/pictures/${shape}/${name}.webp`,
        svg({ width, height }, scene + finish(width, height)),
        78,
      );
  }
}
