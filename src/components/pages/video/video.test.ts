/*
 * Checks which address a film is played from, that an address can't end the markup around it, and
 * up to which build television is shown.
 */
import { lastBuildWithTv } from '@/components/organism/featureSwitches';
import { pageAround } from '@/platform/webPage/page';
import { filmPage } from './filmPage';

const site = 'http://127.0.0.1:8080/video.html?videoId=';

test.each([
  ['a page that can stand in ours, before all others', { url: 'https://v/e/1', id: '2' }, 'https://v/e/1?autoplay=1'],
  ['a hosted film', { url: '', id: '2', webUrl: null }, `${site}2`],
  ['any other page', { url: '', id: null, webUrl: 'https://tv/1' }, 'https://tv/1'],
  ['nothing', {}, ''],
])('a film is played by %s', (_by, known, start) => {
  expect(filmPage({ name: '', ...known }).url.startsWith(start)).toBe(true);
});

test('no address breaks out of the page that we write around it', () => {
  expect(pageAround('https://v/"><script>alert(1)</script>')).not.toMatch(/"><|<script/);
});

// The third value tells whether the switches are settled. Without a version, glomer gets 1000 once
// they are and undefined before, which the gate shows as waiting; novaren gets 1000 either way and
// ignores the 120.
test.each([
  ['glomer', { glomerTv: { version: 120 } }, true, 120],
  ['glomer', {}, true, 1000],
  ['glomer', undefined, false, undefined],
  ['novaren', { glomerTv: { version: 120 } }, false, 1000],
])('%s shows television up to the build that it is told', (variant, keys, isSettled, last) => {
  expect(lastBuildWithTv(keys, isSettled, { build: variant, variant })).toBe(last);
});
