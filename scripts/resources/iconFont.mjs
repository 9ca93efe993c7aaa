// Makes the app's icon font: from a font with seven thousand icons, it takes those in `src/config/glyphs.ts`.
import { readFileSync } from 'node:fs';
import subsetFont from 'subset-font';
import { inProject, keep } from './project.mjs';

const fonts = 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts';

export async function makeIconFont() {
  const codes = readFileSync(inProject('src/config/glyphs.ts'), 'utf8').match(/0x[\da-f]+/g) ?? [];
  const whole = readFileSync(inProject(`${fonts}/MaterialCommunityIcons.ttf`));
  const font = await subsetFont(whole, String.fromCodePoint(...codes), { targetFormat: 'truetype' });
  keep('fonts/icons.ttf', font);
}
