/*
 * Runs each edition's colours through `readable` and measures the results with a separate
 * luminance function, so a mistake in the one `readable` uses can show.
 */
import { editions } from './editions';
import { readable } from './ink';

/** The brightness of a colour, from 0 to 1. */
function luminance(colour: string): number {
  // The pattern skips the `#`: '#f4f4f4' gives 'f4' three times.
  const [red = 0, green = 0, blue = 0] = (colour.match(/\w\w/g) ?? []).map(part => {
    const value = Number.parseInt(part, 16) / 255;
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

test.each(Object.values(editions))(
  'the colours of $appName can be read on light grounds, as white can on them',
  ({ themeColor, lightGradientColor, statusBarColor }) => {
    const theme = readable(themeColor);
    // The gradient colour is darkened towards the theme colour, not black; this ends readable only
    // because `theme` already is.
    for (const colour of [theme, readable(lightGradientColor, theme), readable(statusBarColor)]) {
      // White is brighter than #f4f4f4, so whatever passes here contrasts even more with white.
      expect((luminance('#f4f4f4') + 0.05) / (luminance(colour) + 0.05)).toBeGreaterThanOrEqual(4.5);
    }
  },
);
