import type { sentRows } from '../../sentRows';
import type { Outcome } from '../outcome.ts';
import type { Watch } from '../request';
import type { Sent } from './attempts';

/** An app that was closed finds the row by it. */
type RowName = keyof typeof sentRows;

type AnyRow<Said, Found> = {
  name: RowName;
  /** What users call it, such as "Your comment". Without a name nothing is told of it, and nothing asked. */
  what?: (said: Said) => string;
  /** What is spoken of: the shop, the claim's policy, the receiver. On each subject one thing happens after the other. */
  subject: (said: Said) => string;
  /** `mark` stays the same however often this is sent; it is the time of the first try, in milliseconds. */
  send: (said: Said, mark: string, watch: Watch) => Promise<Outcome>;
  /** What was said is there: at once, or when that becomes known. If the app is closed meanwhile, or this fails, it comes again. */
  arrived?: (said: Said, found: Found | undefined) => unknown;
  /** Nobody knew whether it would come, and it didn't. */
  lost?: (said: Said) => unknown;
};

/** A second copy sets the same again. */
export type SetRow<Said, Found> = AnyRow<Said, Found> & {
  repeat: 'sets';
  /** How it is now; it fails when that can't be read. Without it only the user can know. */
  look?: (said: Said) => Promise<Found>;
  /** Whether it is as was said. Without it, `look` itself answers that. */
  says?: (now: Found, said: Said) => boolean;
  /** Nobody can ever say anything else of it, so it is sent until its service has heard. */
  isFinal?: true;
  /** Only its user sets this, so their last word counts: it is set again where an older copy comes later. */
  isOwn?: true;
};

/** A second copy is known to its service, or is there a second time. */
export type AddRow<Said, Found> = AnyRow<Said, Found> & {
  repeat: 'marked' | 'adds';
  /** All that there is on the subject; it fails when that can't be read. Without it only the user can know. */
  look?: (said: Said, sent: Sent) => Promise<readonly (Found & { id: string })[]>;
  /** Whether this is what was said. Without it, whatever has come since is. */
  says?: (found: Found, said: Said) => boolean;
  /** There can be only one, so nobody has to be asked whether they want both. */
  isOnly?: true;
  /** Undoes what its user has given up. Only for what nothing else can be taken for. */
  takeBack?: (found: Found) => Promise<Outcome>;
  /** The form it was written on. What that says next takes its place: the one before is taken back. */
  form?: (said: Said) => string;
};

export type Row<Said, Found> = SetRow<Said, Found> | AddRow<Said, Found>;

export type Options = Watch & {
  /** What the service has on the subject, where a page knows that: then nobody has to ask before it is sent. */
  before?: readonly string[];
};

export type End<Found> =
  | { is: 'done'; reply: unknown; found?: Found }
  /** The service said no, and nothing of the kind is there. */
  | { is: 'refused'; text: string; reply: unknown }
  /** It may still arrive. The user has been told, and will be when it is known. `isHeld`: they wait for that first. */
  | { is: 'unclear'; isTold: true; isHeld?: true };

export type Late<Said, Found> = { said: Said; found?: Found };
