// Tests the code for phones. All other tests use that for the browser.
import type { Path } from '@/platform/address';
import { appendFile, download, mimeOf } from './index';

/**
 * The real React Native form, whose `getParts` shows the headers of each part.
 */
const { default: PhoneForm } = jest.requireActual('react-native/Libraries/Network/FormData');

/**
 * Path to content, one character standing for a byte. Jest lifts `jest.mock` above the imports and
 * lets its factory name outer variables only if they begin with `mock`; the map is touched only
 * inside functions, so it exists by then.
 */
const mockDisk = new Map<string, string>();
jest.mock('./onDisk', () => {
  const read = (path: string) => mockDisk.get(path) ?? '';
  const copy = async (from: string, to: string) => void mockDisk.set(to, read(from));
  return {
    folder: () => '/phone',
    fs: {
      // Folders are never entries here, so `download` finds each one absent and calls the empty
      // `mkdir`.
      exists: async (path: string) => mockDisk.has(path),
      stat: async (path: string) => ({ size: read(path).length }),
      ls: async () => [],
      mkdir: async () => undefined,
      unlink: async (path: string) => void mockDisk.delete(path),
      writeFile: async (path: string, content: string) => void mockDisk.set(path, content),
      appendFile: async (path: string, other: string) => void mockDisk.set(path, read(path) + read(other)),
      cp: copy,
      mv: (from: string, to: string) => copy(from, to).then(() => mockDisk.delete(from)),
    },
  };
});

type State = { taskId: string; status: number; headers: Record<string, string> };
const mockListeners = new Set<(state: State) => void>();
const mockFetch = jest.fn();
// Replaces only the native side, so the package's own JavaScript runs, with its tasks and their
// state events.
jest.mock('react-native-blob-util/utils/nativeModule', () => {
  const native = {
    fetchBlob: (...asked: unknown[]) => mockFetch(...asked),
    fetchBlobForm() {},
    enableProgressReport() {},
    getConstants: () => ({}),
  };
  const addListener = (event: string, listener: (state: State) => void) => {
    // Other listeners are dropped, so no progress is reported in these tests.
    if (event === 'ReactNativeBlobUtilState') mockListeners.add(listener);
    return { remove: () => mockListeners.delete(listener) };
  };
  return {
    getNativeModule: () => native,
    requireNativeModule: () => native,
    getEventEmitter: () => ({ addListener }),
  };
});

// Name, given type, sent name, expected type. `image` has no slash, so the ending `.jpg` decides;
// in the last row the quote, `\r`, `\n` and slash each become `_`.
test.each([
  ['Laporan akhir é.pdf', '', 'Laporan akhir é.pdf', 'application/pdf'],
  ['100% #1 😀.jpg', 'image', '100% #1 😀.jpg', 'image/jpeg'],
  ['no ending', '', 'no ending', 'application/octet-stream'],
  ['slides.PPTX', 'application/octet-stream', 'slides.PPTX', mimeOf('a.pptx')],
  ['a"b\r\nc/d.txt', 'text/csv', 'a_b__c_d.txt', 'text/csv'],
])('a form sends %j under its own name, and with a type', async (name, type, sent, as) => {
  // `appendFile` only asks whether the path exists, so empty content will do.
  mockDisk.set('/a b', '');
  const form = new PhoneForm();
  await appendFile(form, 'file', { uri: 'file:///a%20b', type, name });
  const headers = { 'content-disposition': `form-data; name="file"; filename="${sent}"`, 'content-type': as };
  expect(form.getParts()).toMatchObject([{ uri: 'file:///a%20b', headers }]);
});

test('a file that has gone is in no form: an iPhone would wait for ever', async () => {
  const file = { uri: 'file:///gone.jpg', type: 'image/jpeg', name: 'gone.jpg' } as const;
  await expect(appendFile(new PhoneForm(), 'file', file)).rejects.toThrow();
});

// The first request stores `abcdef` and breaks; after a pause of 500 ms the second asks for
// `bytes=6-` and adds `ghij`.
test('a download whose line breaks goes on, whatever becomes of another one', async () => {
  const film = 'abcdefghij';
  mockFetch.mockImplementation(async ({ path }, taskId, _method, _url, { Range = 'bytes=0-' }, _body, done) => {
    // Gives `request` time to attach its state listener; an earlier event would be missed and the
    // status stay 0.
    await undefined;
    const from = Number(/\d+/.exec(Range));
    const tell = (state: State) => mockListeners.forEach(listener => void listener(state));
    // Both answers name their first byte and the size 10; `store` appends a part only if it starts
    // where the held bytes end.
    const headers = { 'Content-Type': 'video/mp4', 'Content-Range': `bytes ${from}-9/10` };
    tell({ taskId, status: 206, headers });
    mockDisk.set(path, film.slice(from, from + 6));
    // Comes after the task's own state: if `request` didn't compare task ids, this 404 would
    // replace the 206 and the first answer would count as refused.
    tell({ taskId: 'another', status: 404, headers: {} });
    // Only the request from byte 0 ends with an error, which makes `isWhole` false but keeps the
    // bytes that came.
    done(from ? null : 'Download interrupted.', 'path', path, {});
  });
  const to: Path = '/phone/film.mp4';
  await download({ url: 'https://kavela.test/film.mp4', to });
  expect(mockDisk.get(to)).toBe(film);
});
