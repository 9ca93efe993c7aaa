import type { Path } from '@/platform/address';
import type { FileAnswer, FileRequest } from './fetching';
import { fetchWhole } from './fetching';
import { STALLED } from './file';

type Reply = { status?: number; type?: string; content?: string; from?: number; size?: number; breaksAfter?: number };

const film = 'abcdefghij';
const goesOn = (from: number, size = film.length): Reply => ({ status: 206, content: film.slice(from), from, size });

/** Fetches a film from a service that gives these replies in turn; hands back the kept bytes and the requests. */
async function fetched(replies: Reply[], method: 'GET' | 'POST' = 'GET', signal?: AbortSignal, to: Path = '/film.mp4') {
  let kept = '';
  const asked: string[] = [];
  const request = async ({ method: way, headers }: FileRequest): Promise<FileAnswer> => {
    asked.push([way, headers.Range].join(' ').trim());
    const reply = replies.shift() ?? { status: 0 };
    const { status = 200, type = 'video/mp4', content = film, from, size, breaksAfter = content.length } = reply;
    const came = content.slice(0, breaksAfter);
    const told: Record<string, string> = {
      'content-type': type,
      'content-length': String(content.length),
      'content-range': from === undefined ? '' : `bytes ${from}-${from + content.length - 1}/${size}`,
    };
    const keep = async (isBehind: boolean) => {
      kept = isBehind ? kept + came : came;
    };
    return { status, header: name => told[name] ?? '', size: came.length, isWhole: came === content, keep };
  };
  const ending = fetchWhole({ method, to, signal }, request).then(
    () => 'whole',
    () => 'failed',
  );
  await jest.advanceTimersByTimeAsync(2 * STALLED);
  return { ended: await ending, kept, asked };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, Reply[], string[]]>([
  ['goes on with the last byte', [{ breaksAfter: 6 }, goesOn(6)], ['GET', 'GET bytes=6-']],
  [
    'goes on however often it breaks',
    [{ breaksAfter: 3 }, { status: 0 }, { ...goesOn(3), breaksAfter: 2 }, { status: 502 }, goesOn(5)],
    ['GET', 'GET bytes=3-', 'GET bytes=3-', 'GET bytes=5-', 'GET bytes=5-'],
  ],
  ['begins anew where parts aren’t known', [{ breaksAfter: 6 }, {}], ['GET', 'GET bytes=6-']],
  [
    'begins anew when the file is another one by now',
    [{ breaksAfter: 6, content: 'an older one' }, goesOn(6), {}],
    ['GET', 'GET bytes=6-', 'GET'],
  ],
])('a download %s', async (_how, replies, asked) => {
  expect(await fetched(replies)).toEqual({ ended: 'whole', kept: film, asked });
});

test('a service that refuses POST is asked with GET', async () => {
  expect(await fetched([{ status: 405 }, {}], 'POST')).toEqual({ ended: 'whole', kept: film, asked: ['POST', 'GET'] });
});

test.each<[string, Reply]>([
  ['an error', { status: 500 }],
  ['a page in place of the film', { type: 'text/html; charset=utf-8' }],
  ['a message in place of the film', { type: 'application/json' }],
  ['no answer', { status: 0 }],
])('%s is no film', async (_what, reply) => {
  expect(await fetched([reply])).toMatchObject({ ended: 'failed', kept: '' });
});

test.each<[Path, string]>([
  ['/invitation.html', 'text/html; charset=utf-8'],
  ['/data.json', 'application/json'],
])('%s may be a page or a message', async (to, type) => {
  expect(await fetched([{ type }], 'GET', undefined, to)).toMatchObject({ ended: 'whole', kept: film });
});

test('a line that stays broken ends the download, and so does its user', async () => {
  expect(await fetched([{ breaksAfter: 6 }])).toMatchObject({ ended: 'failed' });
  expect(await fetched([{ breaksAfter: 6 }], 'GET', AbortSignal.abort())).toEqual({
    ended: 'failed',
    kept: '',
    asked: ['GET'],
  });
});
