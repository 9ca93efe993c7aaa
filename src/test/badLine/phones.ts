import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** The phones' output, shown to find out why a run has failed. */
const said = process.env.VERBOSE ? 'inherit' : 'ignore';
const LAST_WORDS = 2000;

/** A phone whose app, a file that Node runs, can be killed and started again, on the same storage. */
export function killablePhone(file: string, environment: Record<string, string>) {
  const folder = mkdtempSync(join(tmpdir(), 'kavela-phone-'));
  let app: ChildProcess;
  let ended: Promise<unknown>;
  let errors = '';
  const start = () => {
    errors = '';
    app = spawn(process.execPath, ['--no-warnings', file], {
      env: { ...process.env, ...environment, DATABASES: folder },
      stdio: ['ignore', said, 'pipe', 'ipc'],
    });
    ended = once(app, 'exit');
    app.stderr?.on('data', words => {
      errors = (errors + words).slice(-LAST_WORDS);
    });
  };
  const check = () => {
    if (app.exitCode !== null) throw new Error(`The app has ended by itself: ${errors}`);
  };
  const kill = async () => {
    app.kill('SIGKILL');
    await ended;
  };
  start();
  return {
    folder,
    async restart() {
      check();
      await kill();
      start();
    },
    /** Sends a message to the app, and waits for its next answer. */
    async ask(what: string): Promise<unknown> {
      check();
      app.send(what);
      const answer = once(app, 'message').then(([said]) => said);
      await Promise.race([answer, ended]);
      check();
      return answer;
    },
    async close() {
      await kill();
      rmSync(folder, { recursive: true });
    },
  };
}
