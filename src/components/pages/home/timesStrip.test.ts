/*
 * Checks that white text has a contrast of at least 4.5 on the strip colours of each edition, once
 * NEXT_SHADE darkens them.
 */
import { editions } from '@/config/editions';
import { homeOf } from './homes';
import { NEXT_SHADE } from './TimesStrip';

/** The brightness of a colour under a shade of black, from 0 to 1. */
function luminance(colour: string, shade: number): number {
  // "#E62129" gives E6, 21 and 29, that is 230, 33 and 41.
  const [red = 0, green = 0, blue = 0] = (colour.match(/\w\w/g) ?? []).map(part => {
    const value = (Number.parseInt(part, 16) / 255) * (1 - shade);
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

test.each(Object.values(editions))('the coming prayer can be read in $appName', ({ build, lightGradientColor }) => {
  for (const ground of homeOf(build).strip) {
    const colour = ground === 'light' ? lightGradientColor : ground;
    // White has the luminance 1, hence 1 + 0.05 above the line.
    expect(1.05 / (luminance(colour, NEXT_SHADE) + 0.05)).toBeGreaterThanOrEqual(4.5);
  }
});
