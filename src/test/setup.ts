// Tests must not reach beyond this machine, nor wait for real minutes. The long limit is for the first drawing of a
// page on a fresh machine: only then does React Native load its parts, which have yet to be compiled.
jest.setTimeout(60_000);
// In CI the machines are shared, so a failed test gets a second try, and prints the error of the first.
if (process.env.CI) jest.retryTimes(1, { logErrorsBeforeRetry: true });

// The app is closed when its tests are over: timers that are still waiting must not keep the process alive.
const { setTimeout: begin } = globalThis;
const begun: NodeJS.Timeout[] = [];
let isClosed = false;
globalThis.setTimeout = Object.assign((...args: Parameters<typeof begin>) => {
  const timer = begin(...args);
  if (isClosed) timer.unref();
  else begun.push(timer);
  return timer;
}, begin);
afterAll(() => {
  isClosed = true;
  for (const timer of begun) timer.unref();
});
