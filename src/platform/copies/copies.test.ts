/*
 * Runs `clearCopies` on a real temporary folder, with the phone's file package replaced by Node's
 * file functions. Each case points the mocked folders into a new root, fills them with files and
 * compares what is left. The mocks are shared by the cases, so each one sets the system and
 * `SDCardDir` anew.
 */
import { existsSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { clearCopies } from './index';

jest.mock('@/platform/os', () => ({ isIOS: false }));
jest.mock('react-native-blob-util', () => {
  const { readdirSync, rmSync, statSync } = jest.requireActual<typeof import('node:fs')>('node:fs');
  return {
    fs: {
      dirs: {},
      ls: async (path: string) => readdirSync(path),
      isDir: async (path: string) => statSync(path).isDirectory(),
      // Without `recursive` a folder such as ImagePicker would fail to go, and `clearCopies`
      // swallows that error.
      unlink: async (path: string) => rmSync(path, { recursive: true }),
    },
  };
});
const { dirs } = jest.requireMock('react-native-blob-util').fs;

const copies = ['cache/ImagePicker/photo.jpg', 'cache/DocumentPicker/a.pdf', 'cache/b.pdf', 'cache/trimmedVideo_1.mp4'];
const needed = ['files/outbox/c.jpg', 'cache/ExponentAsset-1.ttf', 'cache/downloads/1.copy'];

it.each([
  ['Android', false, ['external/image-1.jpg'], { SDCardDir: 'external' }],
  ['Android without its shared folder', false, [], { SDCardDir: '' }],
  ['an iPhone', true, ['tmp/WKWebFileUpload/d.jpg'], { LibraryDir: 'Library', SDCardDir: '' }],
])('on %s copies of the user’s files go, and nothing else', async (_system, isIOS, more, folders) => {
  const root = mkdtempSync(join(tmpdir(), 'copies-'));
  Object.assign(jest.requireMock('@/platform/os'), { isIOS });
  // An empty name stays empty here, since joining it would yield the root itself.
  for (const [name, at] of Object.entries({ CacheDir: 'cache', ...folders })) dirs[name] = at && join(root, at);
  // `Library/own` makes the Library folder exist, through which the path `Library/../tmp` leads.
  for (const file of ['Library/own', ...copies, ...needed, ...more]) {
    mkdirSync(dirname(join(root, file)), { recursive: true });
    writeFileSync(join(root, file), '');
  }
  await clearCopies();
  const left = [...copies, ...needed, ...more].filter(file => existsSync(join(root, file)));
  rmSync(root, { recursive: true });
  expect(left).toEqual(needed);
});
