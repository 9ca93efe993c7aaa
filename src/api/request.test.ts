import { request } from './request';

/** A request whose events the test sends itself. */
class Line {
  status = 200;
  responseText = 'all of it';
  upload: { onprogress?: (event: object) => void } = {};
  onload = () => {};
  onprogress = () => {};
  open() {}
  setRequestHeader() {}
  send() {
    line = this;
  }
  abort() {}
}
let line: Line;

const own = globalThis.XMLHttpRequest;
beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, { XMLHttpRequest: Line });
});
afterEach(() => {
  Object.assign(globalThis, { XMLHttpRequest: own });
  jest.useRealTimers();
});

const start = (options: Partial<Parameters<typeof request>[0]> = {}) => {
  const end = request({ url: '', method: 'POST', headers: {}, ...options }).then(({ body }) => body, String);
  const wait = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);
  return { end, wait };
};

test('an answer that flows may take its time; silence ends the call', async () => {
  const slow = start();
  for (let part = 0; part < 10; part += 1) {
    slow.wait(15);
    line.onprogress();
  }
  line.onload();
  expect(await slow.end).toBe('all of it');

  const silent = start();
  silent.wait(15);
  line.onprogress();
  silent.wait(20);
  expect(await silent.end).toBe('NoAnswer: No answer: timeout');
});

test.each([
  ['a form', new FormData()],
  ['a photo as text', JSON.stringify({ binaryImage: 'x'.repeat(100_000) })],
])('%s counts as an upload', async (_what, body) => {
  const parts: number[] = [];
  const upload = start({ body, onProgress: part => parts.push(part) });
  upload.wait(50);
  line.upload.onprogress?.({ lengthComputable: true, loaded: 1, total: 2 });
  upload.wait(50);
  line.onload();
  expect(await upload.end).toBe('all of it');
  expect(parts).toEqual([0.5]);
});

test('a caller can end the call', async () => {
  const ending = new AbortController();
  const left = start({ signal: ending.signal });
  ending.abort();
  expect(await left.end).toBe('NoAnswer: No answer: aborted');
  expect(await start({ signal: ending.signal }).end).toBe('NoAnswer: No answer: aborted');
});
