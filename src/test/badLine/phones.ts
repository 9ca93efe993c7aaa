import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** What the phones say helps when a run has failed. */
const said = process.env.VERBOSE ? 'inherit' : 'ignore';

/** A phone whose app, a file that Node runs, can be killed and started again, on the same storage. */
export function killablePhone(file: string, environment: Record<string, string>) {
  const folder = mkdtempSync(join(tmpdir(), 'kavela-phone-'));
  let app: ChildProcess;
  const start = () => {
    app = spawn(process.execPath, ['--no-warnings', file], {
      env: { ...process.env, ...environment, DATABASES: folder },
      stdio: ['ignore', said, said, 'ipc'],
    });
  };
  const kill = async () => {
    app.kill('SIGKILL');
    await once(app, 'exit');
  };
  start();
  return {
    folder,
    async restart() {
      await kill();
      start();
    },
    /** Says something to the app, and waits for its next answer. */
    async ask(what: string): Promise<unknown> {
      app.send(what);
      const [answer] = await once(app, 'message');
      return answer;
    },
    async close() {
      await kill();
      rmSync(folder, { recursive: true });
    },
  };
}
