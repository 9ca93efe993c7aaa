import { fork } from 'node:child_process';
import { globSync, readFileSync, rmSync } from 'node:fs';
import { list, text } from '../src/api/read.ts';
import type { Acts, Start } from './life.ts';

/** The functions of a phone, called from another process. */
type Asked = { [Act in keyof Acts]: (...given: Parameters<Acts[Act]>) => Promise<Awaited<ReturnType<Acts[Act]>>> };
type Answer = { id: number; answer?: unknown; error?: string };
type Message = Answer | { fault: string };

/** Starts the app on a phone, in a process of its own that can be killed. */
async function live(start: Start, faults: Set<string>) {
  const app = fork('phone/life.ts', [JSON.stringify(start)], {
    execArgv: ['--no-warnings'],
    env: { ...process.env, TZ: 'Asia/Jakarta' },
    stdio: ['ignore', 'ignore', 'pipe', 'ipc'],
    serialization: 'advanced',
  });
  let said = '';
  app.stderr?.on('data', words => {
    said = (said + words).slice(-2000);
  });
  const waiting = new Map<number, (answer: Answer) => void>();
  app.on('message', (said: Message) => {
    if ('fault' in said) return faults.add(said.fault);
    waiting.get(said.id)?.(said);
    waiting.delete(said.id);
  });
  app.on('exit', () => {
    for (const [id, end] of waiting) end({ id, error: `The app has ended. ${said}` });
  });
  function answerTo(id: number): Promise<unknown> {
    // The error is made here, so that it names the line of the journey that asked.
    const failure = new Error();
    return new Promise((resolve, reject) => {
      waiting.set(id, ({ answer, error }) =>
        error === undefined ? resolve(answer) : reject(Object.assign(failure, { message: error })),
      );
    });
  }
  /** The first message: the names of the phone's functions. */
  const acts = list(await answerTo(0)).map(text);
  let asked = 0;
  return {
    acts,
    ask(act: string, given: unknown[]) {
      asked += 1;
      app.send({ id: asked, act, given });
      return answerTo(asked);
    },
    async end() {
      const gone = new Promise(resolve => app.once('exit', resolve));
      if (app.kill('SIGKILL')) await gone;
    },
  };
}

/** The content of a file; empty for a folder, and for a file that the app has just removed. */
function contentOf(file: string): string {
  try {
    return readFileSync(file, 'latin1');
  } catch {
    return '';
  }
}

type Wanted = Partial<Start> & Pick<Start, 'os' | 'services' | 'disk'>;

/** A new phone with the app open. The system can close the app, and the user opens it again. */
export async function newPhone(wanted: Wanted) {
  const start: Start = { width: 360, height: 640, lag: 30, failing: { entries: 0, secrets: 0 }, ...wanted };
  rmSync(start.disk, { recursive: true, force: true });
  const faults = new Set<string>();
  let app = await live(start, faults);
  const asking = app.acts.map(act => [act, (...given: unknown[]) => app.ask(act, given)] as const);
  return {
    ...(Object.fromEntries(asking) as Asked),
    /** All faults so far: in the app, and on the screen. */
    faults: () => [...faults],
    /** The phone's files that contain one of these words. */
    filesWith: (words: RegExp) => globSync(`${start.disk}/**/*`).filter(file => words.test(contentOf(file))),
    /** `failing`: the number of first readings that fail. */
    async restart(failing = start.failing) {
      await app.end();
      app = await live({ ...start, failing }, faults);
    },
    async end() {
      await app.end();
      rmSync(start.disk, { recursive: true, force: true });
    },
  };
}

export type SimulatedPhone = Awaited<ReturnType<typeof newPhone>>;
