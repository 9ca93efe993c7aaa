/*
 * Checks how message text is cleaned and split into words, links and mentions, and that long input
 * stays cheap. The tables pair a written text with its wanted reading. `marked` flattens the words
 * into one string, where a link that opens nothing ends in a bare `>`.
 */
import { cleanQuotedText, messageWords } from './messageText';

const nameOf = (userName: string) => ({ '62812': 'Ana' })[userName] ?? null;

test.each([
  ['[ ](https://chat/group/Arisan%20%28RT%2005%29?msg=abc)  Siap', 'Siap'],
  ['[ ](https://chat/group/Arisan (RT 05)?msg=abc)  Siap (besok)', 'Siap (besok)'],
  ['[Menu](https://a.b) besok', 'besok'],
  ['besok <https://a.b/c|di sini>', 'besok [di sini](https://a.b/c)'],
  ['besok &lt;https://a.b/c|di sini&gt;', 'besok [di sini](https://a.b/c)'],
])('%s reads "%s"', (written, wanted) => expect(cleanQuotedText(written)).toBe(wanted));

/** Shows links as `{word>address}` and mentions as `[name]`. */
const marked = (text: string) =>
  messageWords(text, nameOf)
    .map(({ text: shown, is, address = '' }) =>
      is === 'link' ? `{${shown}>${address}}` : is === 'mention' ? `[${shown}]` : shown,
    )
    .join('');

test.each([
  ['lihat toko.id/kue?a=1#b, ya', 'lihat {toko.id/kue?a=1#b,>https://toko.id/kue?a=1#b} ya'],
  ['HTTPS://A.id:8080/x', '{HTTPS://A.id:8080/x>HTTPS://A.id:8080/x}'],
  ['(https://a.id/Jakarta_(kota))', '{(https://a.id/Jakarta_(kota))>https://a.id/Jakarta_(kota)}'],
  ['10.0.0.1/x', '{10.0.0.1/x>https://10.0.0.1/x}'],
  ['http://localhost:8080/pages', '{http://localhost:8080/pages>http://localhost:8080/pages}'],
  ['harganya 150.000 atau 1.5jt, 1.000.000.000, 3.14', 'harganya 150.000 atau 1.5jt, 1.000.000.000, 3.14'],
  ['x.y ok... v1.2.3', 'x.y ok... v1.2.3'],
  ['siti@toko.id @team.lead', '{siti@toko.id>} {@team.lead>}'],
  ['https://bank.id@lain.id/masuk', '{https://bank.id@lain.id/masuk>}'],
  ['javascript:alert(1) ftp://a.id kavela://a.id', 'javascript:alert(1) ftp://a.id kavela://a.id'],
  ['baris\ntoko.id\nakhir', 'baris\n{toko.id>https://toko.id}\nakhir'],
  ['ya @all  besok, @62812, @abc1 @', 'ya [all]  besok, [Ana,] [abc1] @'],
])('%j is read as %j', (text, wanted) => expect(marked(text)).toBe(wanted));

test.each([
  '<http://',
  '<http://a|',
  '&lt;http://',
  '&lt;http://a|',
  '[ ](?msg=',
  'aa.bb/#',
  'a',
  'a.',
  '(',
  '!',
  '@',
  'a.id ',
  '@a ',
])('a long text of "%s" is read at once, and without a crowd of marks', part => {
  // `repeat` drops the fraction: a part of 11 characters goes in 9090 times.
  const text = part.repeat(100_000 / part.length);
  const start = performance.now();
  cleanQuotedText(text);
  // Marking stops once more than 400 words are collected: `a.id ` gives 201 links with 200 spaces
  // between them, and the rest becomes one plain word, 402 in all.
  expect(messageWords(text, nameOf).length).toBeLessThan(500);
  expect(performance.now() - start).toBeLessThan(2000);
});
