/**
 * Draws every picture and sound of the app and of its sandbox: `node scripts/draw/draw.ts`, or `… draw.ts icons`
 * for one group. The results are committed, so only who changes them needs the fonts (Debian: fonts-manrope fonts-sora
 * fonts-inter fonts-quicksand fonts-league-spartan fonts-urw-base35) and, for the sounds, `lame`, for the clips, `ffmpeg`.
 *
 * A new edition needs a mark in marks.ts and a row in editions.ts, under its `variant`; its colour comes from the
 * app's own table. That gives it logos and app icons.
 */
import { drawAppPictures } from './appPictures.ts';
import { drawFlags } from './flags.ts';
import { drawIcons } from './icons.ts';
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
for (const [name, draw] of Object.entries(groups)) if (!asked.length || asked.includes(name)) await draw();
