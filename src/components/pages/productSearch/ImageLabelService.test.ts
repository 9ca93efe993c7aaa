/*
 * Checks how `wordsFor` turns the replies of two requests, recognition and translation, into a
 * list of words or a failure. The request function is mocked, so the parsing works on the bodies
 * that the table of cases supplies.
 */
import { request } from '@/api/request';
import { wordsFor } from './ImageLabelService';

jest.mock('@/api/request', () => ({ request: jest.fn() }));

const labelled = (...descriptions: string[]) => ({
  responses: [{ labelAnnotations: descriptions.map(description => ({ description })) }],
});
const translated = (translatedText: string) => ({
  success: true,
  translation: { data: { translations: [{ translatedText }] } },
});

test.each<[string, unknown, unknown, string[] | 'fails']>([
  ['labels', labelled('Food', 'Fruit'), translated('Makanan, Buah'), ['Makanan', 'Buah']],
  ['fewer words than labels', labelled('Food', 'Fruit'), translated('Makanan buah,'), ['Makanan buah']],
  ['nothing', { responses: [{}] }, undefined, []],
  ['an error', { responses: [{ error: { message: 'Bad image data' } }] }, undefined, 'fails'],
  ['no response', { error: { message: 'The key is not valid' } }, undefined, 'fails'],
  ['labels that nobody translates', labelled('Food'), { success: false }, 'fails'],
])('a photo with %s', async (_, seen, translation, words) => {
  const asked: string[] = [];
  // Only the recognition's address contains 'annotate', so one mock can answer both calls. The
  // status is 200 even for the failing cases: these must be told by their bodies.
  jest.mocked(request).mockImplementation(async ({ url }) => {
    asked.push(decodeURIComponent(url));
    return { status: 200, body: JSON.stringify(url.includes('annotate') ? seen : translation) };
  });
  expect(await wordsFor('photo').catch(() => 'fails')).toEqual(words);
  // Cases without a translation must end after the first request.
  if (translation) expect(asked[1]).toMatch(/text=Food(,Fruit)?&source=en&target=id$/);
  else expect(asked).toHaveLength(1);
});
