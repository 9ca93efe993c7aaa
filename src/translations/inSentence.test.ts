/*
 * Covers the cut, the direction marks and the use inside a translated text. A 👩 takes two units,
 * so forty fill 80; the cut must count letters, or it would keep twenty.
 */
import { inSentence } from './inSentence.ts';
import { wordOf } from './words';

test.each([
  ['a usual name stays as it is', 'Siti Aminah', 'Siti Aminah'],
  ['a long one loses its end', '👩'.repeat(5000), `${'👩'.repeat(40)}…`],
  ['one of forty letters stays whole, however they are stored', '👩'.repeat(40), '👩'.repeat(40)],
  ['one from right to left keeps to itself', 'محمد', '\u200e\u2068محمد\u2069'],
  ['marks that would turn the rest are gone', 'Budi\u202e\u2069', 'Budi'],
])('%s', (_, name, wanted) => expect(inSentence(name)).toBe(wanted));

// Values put into a text get a higher limit: 80 letters, not 40.
test('so does what is put into a text', () => {
  const words = { none: { en: '{{who}} has none.', id: '{{who}} tidak punya.' } };
  expect(wordOf(words, 'none', { who: 'x'.repeat(5000) })).toBe(`${'x'.repeat(80)}… has none.`);
});
