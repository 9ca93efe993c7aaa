import type { sentRows } from '../../sentRows';
import type { Outcome } from '../outcome.ts';
import type { Watch } from '../request';
import type { Sent } from './attempts';

type AnyRow<Said, Found> = {
  /** An app that starts finds the row's code by this name. */
  name: keyof typeof sentRows;
  /** The thing as users call it, such as "Your comment". A row without it tells and asks nothing. */
  what?: (said: Said) => string;
  /** The shop, the policy or the person concerned. Requests with the same subject wait for each other. */
  subject: (said: Said) => string;
  /** `mark` is the time of the first try in ms, and stays the same for all later ones. */
  send: (said: Said, mark: string, watch: Watch) => Promise<Outcome>;
  /** Called when the thing is there. Called again if this fails, or if the app is closed meanwhile. */
  arrived?: (said: Said, found: Found | undefined) => unknown;
  /** Called when an attempt without an answer didn't arrive. */
  lost?: (said: Said) => unknown;
};

/** For values: a second copy sets the same again. */
export type SetRow<Said, Found> = AnyRow<Said, Found> & {
  repeat: 'sets';
  /** Reads the value as it is now, and throws when it can't be read. A row without it can't be looked up. */
  look?: (said: Said) => Promise<Found>;
  /** Whether the value is the one that was sent. Without it, `look` returns that. */
  says?: (now: Found, said: Said) => boolean;
  /** Nothing can replace it later, so it is sent until its service has answered. */
  isFinal?: true;
  /** Only its user sets this value: their last one is set again if an older copy arrives after it. */
  isOwn?: true;
};

/** For things: the service knows a second copy by its mark (`marked`), or makes a second thing of it (`adds`). */
export type AddRow<Said, Found> = AnyRow<Said, Found> & {
  repeat: 'marked' | 'adds';
  /** Reads all things on the subject, and throws when they can't be read. A row without it can't be looked up. */
  look?: (said: Said, sent: Sent) => Promise<readonly (Found & { id: string })[]>;
  /** Whether a thing is the one that was sent. Without it, any new thing counts. */
  says?: (found: Found, said: Said) => boolean;
  /** The service takes only one, so the user isn't asked whether they want both. */
  isOnly?: true;
  /** Removes a thing that its user has given up. Only for things that can't be mistaken for others. */
  takeBack?: (found: Found) => Promise<Outcome>;
  /** The form that the thing was written on. Sent again with other words, it replaces the earlier thing. */
  form?: (said: Said) => string;
};

export type Row<Said, Found> = SetRow<Said, Found> | AddRow<Said, Found>;

export type Options = Watch & {
  /** The ids of the things on the subject, if the page knows them: that saves a look before sending. */
  before?: readonly string[];
};

export type End<Found> =
  | { is: 'done'; reply: unknown; found?: Found }
  /** The service said no, and the thing isn't there. */
  | { is: 'refused'; text: string; reply: unknown }
  /** It may still arrive. The user has been told so, and hears the end later. `isHeld`: they chose not to send now. */
  | { is: 'unclear'; isTold: true; isHeld?: true };

export type Late<Said, Found> = { said: Said; found?: Found };
