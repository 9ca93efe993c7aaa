import { emitter } from '../emitter';

/** Links that are opened while the app runs. */
export const arrivingLinks = emitter<string>();

let waiting: string | undefined;

/** A deep link opens the app; it waits until the app is ready for it. */
export function openLink(url: string) {
  if (arrivingLinks.heard()) arrivingLinks.send(url);
  else waiting = url;
}

export function waitingLink(): string | undefined {
  const link = waiting;
  waiting = undefined;
  return link;
}
