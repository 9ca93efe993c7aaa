import { drawIcons } from './icons.ts';
import { drawAppIcons, drawLogos } from './logos.ts';
import { drawPrayerSkies } from './prayerSkies.ts';
import { drawSandboxPictures } from './sandboxPictures.ts';

const tasks = {
  logos: drawLogos,
  icons: drawIcons,
  appIcons: drawAppIcons,
  prayerSkies: drawPrayerSkies,
  sandbox: drawSandboxPictures,
};

// `draw.ts icons` draws that group alone.
const only = process.argv.slice(2);
for (const [name, task] of Object.entries(tasks)) if (!only.length || only.includes(name)) await task();
