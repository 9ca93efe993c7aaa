import { asker } from './asker';

/** Work that runs once at a time: who asks meanwhile shares it, but nobody shares what a user before them has begun. */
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
