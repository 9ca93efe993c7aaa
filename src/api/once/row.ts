import type { sentRows } from '../../sentRows';
import type { Outcome } from '../outcome.ts';
import type { Watch } from '../request';
import type { Attempt } from './attempts';

/** An app that was closed finds the row by it. */
type RowName = keyof typeof sentRows;

/** What is known of something that was sent: its mark, and what the service had on the subject before it. */
export type Sent = Pick<Attempt, 'mark' | 'before'>;

/** What every kind of thing says that is sent once. `Said` is what its user said, `Found` how its service shows it. */
type AnyRow<Said, Found> = {
  /** Tells the row from others, also after the app was closed. */
  name: RowName;
  /** What users call it, such as "Your comment". Without a name nothing is told of it, and nothing asked. */
  what?: (said: Said) => string;
  /**
   * What is spoken of, without what can be corrected: the shop, the claim's policy, the receiver. On each subject one thing
   * happens after the other.
   */
  subject: (said: Said) => string;
  /**
   * `mark` stays the same however often this is sent; it is the time of the first try, in milliseconds. What is set again by
   * itself comes with what stands.
   */
  send: (said: Said, mark: string, watch: Watch, found?: Found) => Promise<Outcome>;
  /** What was said is there: at once, or when that becomes known later. If the app is closed meanwhile, this comes twice. */
  arrived?: (said: Said, found: Found | undefined) => unknown;
};

/** A second copy sets the same again. */
export type SetRow<Said, Found> = AnyRow<Said, Found> & {
  repeat: 'sets';
  /** How it is now; it fails when that can't be read. Without it only the user can know. */
  look?: (said: Said) => Promise<Found>;
  /** Whether it is as was said. Without it, `look` itself answers that. */
  says?: (now: Found, said: Said) => boolean;
  /** Nothing ever changes what was set, so it is sent until its service has heard. */
  isFinal?: true;
  /**
   * What this sets, of all that its service tells. Where that has changed after a lost answer, the user has set it on
   * another phone since, and the last word counts.
   */
  shows?: (now: Found) => unknown;
};

/** What is made anew can be told from others of its kind. */
export type Thing<Found> = Found & { id: string };

type Making<Said, Found> = AnyRow<Said, Found> & {
  /**
   * All that the service has on the subject, or under the mark; it fails when that can't be read. Without it only the user
   * can know.
   */
  look?: (said: Said, sent: Sent) => Promise<readonly Thing<Found>[]>;
  /** Whether this is what was said. Without it, whatever is found is. */
  says?: (found: Found, said: Said) => boolean;
};

/** A second copy is known to its service by its mark, or happens a second time. */
export type AddRow<Said, Found> = Making<Said, Found> & {
  repeat: 'marked' | 'adds';
  /** Whether it is an earlier one again, perhaps corrected. Unless a row tells, all that is open on a subject is one. */
  isAgain?: (said: Said, earlier: Said) => boolean;
  /** Written on a form that stands for one thing: what is said there later corrects it, also once it has arrived. */
  isForm?: true;
  /** Whether its service shows one thing as it shows another: the points that somebody got, as those of somebody else. */
  looksLike?: (said: Said, other: Said) => boolean;
  /** The id of what was made, where the reply tells it. */
  idIn?: (reply: unknown) => string;
  /** Turns what stands into what was meant. */
  correct?: (found: Thing<Found>, said: Said) => Promise<Outcome>;
  /** Undoes what came too often, or was stopped. What is `marked` is then looked for under its mark. */
  takeBack?: (found: Thing<Found>) => Promise<Outcome>;
  /** Nobody knew whether what was said would come, and it didn't. */
  lost?: (said: Said) => unknown;
};

/** A second copy is there a second time, but nothing else looks like it: a file whose name no other one has. */
export type NamedRow<Said, Found> = AnyRow<Said, Found> & {
  repeat: 'named';
  /** All that there is of it, the one that stays first; it fails when that can't be read. */
  look: (said: Said, sent: Sent) => Promise<readonly Thing<Found>[]>;
  takeBack: (found: Thing<Found>) => Promise<Outcome>;
  /** Nobody knew whether it would come, and it didn't. */
  lost?: (said: Said) => unknown;
};

/** A second copy is refused, since there can be only one: the first that came. */
export type OnlyRow<Said, Found> = Making<Said, Found> & {
  repeat: 'refused';
  /** Tells that one of these stands, which isn't what was said last, or may not be. */
  differs: (could: readonly Said[]) => string;
};

export type Row<Said, Found> = SetRow<Said, Found> | AddRow<Said, Found> | NamedRow<Said, Found> | OnlyRow<Said, Found>;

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
  /** `pressedAt`: who couldn't know then that something had arrived means the same. */
  send: (said: Said, options: Options, pressedAt: number) => Promise<End<Found>>;
  /** Looks at what may still arrive, and sees to it that it is there once, as it was said last. */
  followUp: (attempts: readonly Attempt[], isOvertaken: () => boolean) => Promise<unknown>;
};
