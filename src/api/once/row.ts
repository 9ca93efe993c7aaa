import type { Outcome } from '../outcome.ts';
import type { Watch } from '../request';
import type { Attempt } from './attempts';

/** What is known of something that was sent: its mark, and what the service had on the subject before it. */
export type Sent = Pick<Attempt, 'mark' | 'before'>;

export type Row<Said, Found extends { id: string }> = {
  /** Tells the row from others, also after the app was closed. */
  name: string;
  /** What users call it, such as "Your comment". Without a name nothing is told of it, and nothing asked. */
  what?: (said: Said) => string;
  /** What is spoken of, without what can be corrected: the shop, the claim's policy, the receiver. */
  subject: (said: Said) => string;
  /**
   * `mark` stays the same however often this is sent; it is the time of the first try, in milliseconds. What is set again by
   * itself comes with what stands.
   */
  send: (said: Said, mark: string, watch: Watch, found?: Found) => Promise<Outcome>;
  /** Whether it is the former one again, perhaps corrected. Unless a row tells, all that is open on a subject is one. */
  isAgain?: (said: Said, former: Said) => boolean;
  /** The subject stands for one thing, such as what is written on a page: whatever is said later corrects it. */
  isOne?: true;
  /**
   * A second copy sets the same again, is known to its service by its mark, happens a second time, or is refused, since there
   * can be only one: the first that came.
   */
  repeat: 'sets' | 'marked' | 'adds' | 'refused';
  /** Nothing ever changes what was set, so it is sent until its service has heard. */
  isFinal?: true;
  /**
   * All that the service has on the subject, or under the mark; it fails when that can't be read. Without it only the user
   * can know.
   */
  look?: (said: Said, sent: Sent) => Promise<readonly Found[]>;
  /** The id of what was made, where the reply tells it. */
  idIn?: (reply: unknown) => string;
  /** Whether this is what was said. */
  says?: (found: Found, said: Said) => boolean;
  /** Whether its service shows one thing as it shows another: the points that somebody got, as those of somebody else. */
  looksLike?: (said: Said, other: Said) => boolean;
  /** Turns what stands into what was meant. */
  correct?: (found: Found, said: Said) => Promise<Outcome>;
  /** For what can only be there once: tells that one of these stands, which isn't what was said last, or may not be. */
  differs?: (could: readonly Said[]) => string;
  /** Undoes what came too often. */
  takeBack?: (found: Found) => Promise<unknown>;
  /** What was said is there: at once, or when that becomes known later. */
  arrived?: (said: Said, found: Found | undefined) => unknown;
  /** Nobody knew whether what was said would come, and it didn't. */
  lost?: (said: Said) => unknown;
};

export type Options = Watch & {
  /** What the service has on the subject, where a page knows that: then nobody has to ask before it is sent. */
  before?: readonly string[];
};

export type End<Found> =
  | { is: 'done'; reply: unknown; found?: Found }
  /** The service said no, and nothing of the kind is there. */
  | { is: 'refused'; text: string; reply: unknown }
  /** What was said may still arrive. The user has been told, and will be when it is known. `isHeld`: they wait for that first. */
  | { is: 'unclear'; isTold: true; isHeld?: true }
  /** An earlier form stands and can't be changed. The user has been told. */
  | { is: 'differs'; isTold: true; found: Found };

export type Late<Said, Found> = { said: Said; found?: Found };

/** How something is sent, and what is done about its copies. */
export type Way<Said, Found> = {
  send: (said: Said, options: Options) => Promise<End<Found>>;
  /** Looks at what may still arrive, and sees to it that it is there once, as it was said last. */
  keep: (open: readonly Attempt[], isOvertaken: () => boolean) => Promise<unknown>;
};
