// Makes the app's icon font, with only the glyphs that `src/config/glyphs.ts` lists out of a font of seven thousand.
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import subsetFont from 'subset-font';

const root = fileURLToPath(new URL('..', import.meta.url));
const fonts = 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts';
const file = join(root, 'src/resource/fonts/icons.ttf');

/** Takes some 50 ms, so whatever builds or runs the app's code has it made anew each time. */
export async function makeIconFont() {
  const codes = readFileSync(join(root, 'src/config/glyphs.ts'), 'utf8').match(/0x[\da-f]+/g) ?? [];
  const whole = readFileSync(join(root, fonts, 'MaterialCommunityIcons.ttf'));
  const font = await subsetFont(whole, String.fromCodePoint(...codes), { targetFormat: 'truetype' });
  if (existsSync(file) && readFileSync(file).equals(font)) return;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, font);
}
