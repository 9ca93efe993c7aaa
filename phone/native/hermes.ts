/*
 * Turns Node's global scope into one like that of a phone's JavaScript engine. becomeHermes
 * deletes what neither the language nor the kept list names, then adds React Native's globals,
 * among them timers with numbers as handles. Timers and the clock are imported here because the
 * global ones get deleted. The change affects the whole process and isn't undone.
 */
import { performance } from 'node:perf_hooks';
import { clearTimeout, setInterval, setTimeout } from 'node:timers';
import { runInNewContext } from 'node:vm';

/** The globals that Hermes offers besides the language itself, and those that Node needs below the app. */
const kept = ['console', 'TextDecoder', 'TextEncoder', 'atob', 'btoa', 'process', 'Buffer'];

/** React Native's timers are numbers. */
function timers() {
  // Maps the numbers that the app holds to Node's timer objects, which are needed to stop them.
  const running = new Map<number, NodeJS.Timeout>();
  let last = 0;
  const begin =
    (start: (work: () => void, time: number) => NodeJS.Timeout, isOver: boolean) =>
    (work: (...given: unknown[]) => void, time = 0, ...given: unknown[]) => {
      last += 1;
      // Each timer needs its own copy, because last has moved on by the time the work runs.
      const own = last;
      const run = () => {
        // A timeout is forgotten before its work runs; an interval stays until it is cleared.
        if (isOver) running.delete(own);
        work(...given);
      };
      running.set(own, start(run, time));
      return own;
    };
  const end = (timer: number) => {
    // Node's clearTimeout stops intervals too, and ignores the undefined of an unknown number.
    clearTimeout(running.get(timer));
    running.delete(timer);
  };
  const once = begin(setTimeout, true);
  return {
    setTimeout: once,
    setInterval: begin(setInterval, false),
    clearTimeout: end,
    clearInterval: end,
    // 16 milliseconds make about 60 frames a second.
    requestAnimationFrame: (work: (now: number) => void) => once(() => work(performance.now()), 16),
    cancelAnimationFrame: end,
  };
}

/**
 * Leaves JavaScript only the globals that a phone has: the language and React Native's additions, but nothing of Node.
 */
export function becomeHermes(log: (line: string) => void) {
  const now = () => performance.now();
  const own = timers();
  // A fresh context holds the language's own globals and none of Node's, so the list fits the
  // running engine.
  const language: string[] = runInNewContext('Object.getOwnPropertyNames(globalThis)');
  const staying = new Set([...language, ...kept].filter(name => name !== 'WebAssembly'));
  for (const name of Object.getOwnPropertyNames(globalThis))
    if (!staying.has(name)) Reflect.deleteProperty(globalThis, name);
  const nothing = () => undefined;
  // Has to follow the deletion, which would otherwise remove these timers again.
  Object.assign(globalThis, own, {
    global: globalThis,
    HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker: nothing },
    nativeLoggingHook: log,
    nativePerformanceNow: now,
    nativeRuntimeScheduler: {
      // The priority is ignored: work runs in the order of the timers, and is never told that it
      // is late.
      unstable_scheduleCallback: (_: number, work: (isLate: boolean) => void) => ({
        id: own.setTimeout(() => work(false)),
      }),
      unstable_cancelCallback: (task?: { id: number }) => task && own.clearTimeout(task.id),
      // React is never asked to pause, so it finishes a task in one go.
      unstable_shouldYield: () => false,
      unstable_requestPaint: nothing,
      unstable_now: now,
      // Matches unstable_NormalPriority below.
      unstable_getCurrentPriorityLevel: () => 3,
      unstable_ImmediatePriority: 1,
      unstable_UserBlockingPriority: 2,
      unstable_NormalPriority: 3,
      unstable_LowPriority: 4,
      unstable_IdlePriority: 5,
    },
    RN$Bridgeless: true,
    RN$enableMicrotasksInReact: true,
  });
}
