// Nothing in a test may reach beyond this machine or wait for real minutes. The first drawing of a page does take its time
// on a fresh machine: only then React Native loads its parts, and they have yet to be compiled.
jest.setTimeout(60_000);
// As for the journeys: machines that others use too get a second try, and print what went wrong in the first.
if (process.env.CI) jest.retryTimes(1, { logErrorsBeforeRetry: true });

// The app is closed when its tests are over. What it would still look after, minutes later, holds up no process.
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
