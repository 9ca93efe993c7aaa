import { asker } from './asker';

/** Work that runs once at a time: callers that come meanwhile share its result, but never that of another user. */
export function shared<Given extends unknown[], Result>(work: (...given: Given) => Promise<Result>) {
  let running: { by: string; end: Promise<Result> } | undefined;
  return (...given: Given): Promise<Result> => {
    if (running?.by === asker()) return running.end;
    const own = { by: asker(), end: work(...given) };
    running = own;
    const end = () => {
      if (running === own) running = undefined;
    };
    own.end.then(end, end);
    return own.end;
  };
}
