/*
 * Answers whether a person has the student data plan, and activates it for a student id. Both
 * answers share one map from id to username, in which an id belongs to the first person who sends
 * it.
 */
import { text } from '../../src/api/read.ts';
import { Refused } from '../calls.ts';
import { badgeAt } from '../drawings.ts';
import type { User } from '../people.ts';
import type { Sandbox } from '../sandbox.ts';
import { operators } from './wallet/bills/operators.ts';

/** The only one of the first people who isn't a student. */
const noStudent = '628110000333';

/** The data plan that universities pay for their students. */
export function student(sandbox: Sandbox) {
  /** The active plans, by student id. */
  const plans = sandbox.state(() => new Map<string, string>());

  const logoFor = (origin: string, { phone }: User) => {
    // For a number that starts `+62811`, the slice gives `811` and the prefix is `0811`. A prefix
    // of no known operator gets a badge with `?`.
    const prefix = `0${phone.slice(3, 6)}`;
    const { name = '?' } = operators.find(({ prefixes }) => prefixes.includes(prefix)) ?? {};
    return badgeAt(origin, name, 'ffffff', '12364c');
  };

  sandbox.answer('social.planSubscription', ({ me, origin }) => {
    if (me.username === noStudent) throw new Refused('This plan is for students of the university');
    // The map is keyed by student id, so the person is looked for among its values.
    const dataPackActivated = [...plans().values()].includes(me.username);
    return { success: true, user: { dataPackActivated, operatorLogo: logoFor(origin, me) } };
  });

  sandbox.answer('social.studentSubsidy', ({ me, body }) => {
    const id = text(body.studentId).trim();
    if (!/^\d{6,12}$/.test(id)) throw new Refused('Student ID not found');
    // An unused id falls to the caller, so sending one's own id again succeeds and changes
    // nothing.
    const owner = plans().get(id) ?? me.username;
    if (owner !== me.username) throw new Refused('This student ID has been used already');
    plans().set(id, owner);
    return { success: true, message: 'Verified' };
  });
}
