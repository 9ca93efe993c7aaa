import { emitter } from '../emitter';

/** Links that are opened while the app runs. */
export const arrivingLinks = emitter<string>();

let waiting: string | undefined;

/** A deep link opens the app; when the app isn't ready yet, the link waits for it. */
export function openLink(url: string) {
  if (arrivingLinks.heard()) arrivingLinks.send(url);
  else waiting = url;
}

export function waitingLink(): string | undefined {
  const link = waiting;
  waiting = undefined;
  return link;
}
