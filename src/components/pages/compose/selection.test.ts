/*
 * Checks the choosing of photos up to the limit of four, and the text for a video's length.
 */
import type { GalleryItem } from '@/platform/photoLibrary';
import { durationText, withPhotoToggled } from './selection';

const photo = (name: string): GalleryItem => ({
  node: {
    type: 'image/jpeg',
    image: { uri: `ph://${name}`, filename: name, width: 4, height: 3, playableDuration: 0 },
  },
});

test.each([
  ['', 'a', 'a'],
  ['abc', 'b', 'ac'],
  ['abc', 'd', 'abcd'],
  ['abcd', 'd', 'abc'],
  ['abcd', 'e', undefined],
])('of the photos "%s" and "%s" are chosen: %s', (chosen, touched, next) => {
  const result = withPhotoToggled([...chosen].map(photo), photo(touched));
  expect(result?.map(({ node }) => node.image.filename).join('')).toBe(next);
});

// Parts aren't padded with zeros, and hours appear only from 3600 seconds on: 3725 is 3600 + 2 *
// 60 + 5, so "1:2:5".
test.each([
  [8, '0:8'],
  [65, '1:5'],
  [3725, '1:2:5'],
])('%d seconds read %s', (seconds, text) => {
  expect(durationText(seconds)).toBe(text);
});
