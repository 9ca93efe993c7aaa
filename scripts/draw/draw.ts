/**
 * Draws all pictures and sounds of the app and of its sandbox that don't exist yet: `npm run draw`. A named group is
 * drawn again: `npm run draw -- logos`. The results are committed, so the fonts and programs are needed only to add or
 * change them; the script names those that are missing.
 *
 * A new edition needs a symbol in marks.ts and a row in editions.ts, under its `variant`; its colour comes from the
 * app's own table. That gives it logos and app icons.
 */
import { drawAppPictures } from './appPictures.ts';
import { drawFlags } from './flags.ts';
import { drawIcons } from './icons.ts';
import { drawAll, stop } from './kit.ts';
import { drawAppIcons, drawLogos } from './logos.ts';
import { drawClips } from './posts/clips.ts';
import { drawPostPictures } from './posts/pictures.ts';
import { drawPrayerSkies } from './prayerSkies.ts';
import { drawSandboxPictures } from './sandboxPictures.ts';
import { drawSounds } from './sounds.ts';

const groups = {
  logos: drawLogos,
  appIcons: drawAppIcons,
  icons: drawIcons,
  pictures: drawAppPictures,
  flags: drawFlags,
  prayerSkies: drawPrayerSkies,
  sandbox: drawSandboxPictures,
  posts: drawPostPictures,
  clips: drawClips,
  sounds: drawSounds,
};

const asked = process.argv.slice(2);
const unknown = asked.find(name => !Object.hasOwn(groups, name));
if (unknown) stop(`there is no group ${unknown}, only ${Object.keys(groups).join(', ')}`);
for (const [name, draw] of Object.entries(groups)) if (!asked.length || asked.includes(name)) await draw();
await drawAll(asked.length > 0);
