import { readFileSync } from 'node:fs';

/** The arguments of a method, read from the package's sources. */
type Method = { takes: { kind: string; canMiss: boolean }[]; isPromise: boolean };
export type NativeTypes = Record<string, Record<string, Method>>;
export type NativeModule = object;

export const nativeTypes = (file: string): NativeTypes => JSON.parse(readFileSync(file, 'utf8'));

/** Modules that no released app has: for developers, for other systems, older versions, and those that need keys. */
export const isAbsent = (name: string) =>
  /Dev(Launcher|Menu|Settings|Tools|LoadingView)|Observer|ViewTransition|FB|GoogleMobileAds|^(EASClient|Expo(AppMetrics|Blob|Fetch|Go|Observe)|FrameRateLogger|HeadlessJsTaskSupport|LogBox|NativeModulesProxy|NativeUnimoduleProxy|PlatformLocalStorage|RNAppModule|RNC_AsyncSQLiteDBStorage|RNEdgeToEdge|RedBox|SegmentFetcher|Timing|UIManager)$/.test(
    name,
  );

const kindOf = (value: unknown) => (Array.isArray(value) ? 'array' : typeof value);

/** The reason why the phone's own module would refuse these arguments. */
function objections(takes: Method['takes'], given: readonly unknown[]): string[] {
  if (given.length !== takes.length) return [`${given.length} arguments instead of ${takes.length}`];
  return takes.flatMap(({ kind, canMiss }, place) => {
    const value = given[place];
    // Only numbers and booleans can't be empty in the phone's language.
    if (value === undefined || value === null)
      return canMiss || !/number|boolean/.test(kind) ? [] : `argument ${place + 1} is missing`;
    return kind === 'any' || kindOf(value) === kind ? [] : `argument ${place + 1} is ${kindOf(value)}, not ${kind}`;
  });
}

/**
 * A module that refuses all calls that the phone's own would refuse. It does nothing in the others, unless its stand-in
 * does.
 */
export function strict(name: string, methods: Record<string, Method>, own: NativeModule): NativeModule {
  const made = Object.entries(methods).map(([method, { takes, isPromise }]) => {
    const work: unknown = Reflect.get(own, method);
    const call = (...given: unknown[]) => {
      const wrong = objections(takes, given);
      if (wrong.length > 0) throw new TypeError(`${name}.${method}: ${wrong.join(', ')}`);
      if (typeof work === 'function') return Reflect.apply(work, own, given);
      if (method === 'getConstants') return {};
      return isPromise ? Promise.resolve(null) : undefined;
    };
    return [method, call] as const;
  });
  return { ...own, ...Object.fromEntries(made) };
}
