// The app's icon font: only the glyphs that `src/config/glyphs.ts` lists, out of a font of seven thousand.
import { readFileSync, writeFileSync } from 'node:fs';
import subsetFont from 'subset-font';
import { glyphs } from '../../src/config/glyphs.ts';

const whole = 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialCommunityIcons.ttf';

export async function drawIconFont() {
  const text = String.fromCodePoint(...Object.values(glyphs));
  writeFileSync(
    'src/resource/fonts/icons.ttf',
    await subsetFont(readFileSync(whole), text, { targetFormat: 'truetype' }),
  );
}
