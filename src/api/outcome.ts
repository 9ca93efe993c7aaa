import { type Language, languageNow } from '@/platform/locale/language';
import { at, isRecord, text } from './read';

/** How a call that changes something ended. */
export type Outcome =
  | { is: 'done'; reply: unknown }
  /** The service said no: nothing happened. `hasStayed`: it never left the phone. */
  | { is: 'refused'; text: string; reply: unknown; hasStayed?: true }
  /** Nobody knows: it may have happened, so look before the action is offered again. */
  | { is: 'unclear' };

/** Yes, no, or neither. */
export type Judge = (reply: unknown, status: number) => boolean | undefined;

/** What a reply can say "done" with, and "no". */
const marks: Record<'success' | 'code' | 'result' | 'status', Judge> = {
  success: reply => (typeof at(reply, 'success') === 'boolean' ? at(reply, 'success') === true : undefined),
  code: reply => {
    const code = text(at(reply, 'responsecode')) || text(at(reply, 'responseCode'));
    return code ? code === '0000' : undefined;
  },
  // Any other word, "PENDING" for one, leaves the matter open.
  result: reply => at(reply, 'result') === 'SUCCESS' || undefined,
  status: (_reply, status) => (status >= 400 ? false : undefined),
};

/** What must say "done". Nothing else may say no then, and a refusal needs a no that nothing contradicts. */
const envelopes = {
  success: ['success'],
  code: ['code'],
  result: ['result'],
  codeAndResult: ['code', 'result'],
  /** These services may answer without a word about it. */
  any: [],
} satisfies Record<string, (keyof typeof marks)[]>;

export type Envelope = keyof typeof envelopes;

const judgeOf =
  (envelope: Envelope): Judge =>
  (reply, status) => {
    const said = Object.values(marks).map(mark => mark(reply, status));
    if (said.includes(false)) return said.includes(true) ? undefined : false;
    return envelopes[envelope].every(name => marks[name](reply, status)) || undefined;
  };

/** For calls whose code decides alone, whatever else the wallet says beside it. */
export const byCode: Judge = marks.code;

/** What a reply says to the user, in whichever envelope it came; in the app's language where it speaks both. */
export function messageOf(reply: unknown, language: Language = languageNow()): string {
  const said = ['message', 'responseMessage', 'responsemsg', 'error'].map(field => at(reply, field));
  const inOrder = [...said.map(message => at(message, language)), ...said, ...said.map(message => at(message, 'en'))];
  return inOrder.map(text).find(Boolean) ?? '';
}

/** A service's answer, once it was read. */
export type ReadAnswer = { status: number; reply: unknown };
type Rules = { done?: Envelope; pays?: true; judge?: Judge };

/** Without a reply, or with one that contradicts itself, nobody knows. */
export function outcomeOf(
  { status, reply }: ReadAnswer,
  { done = 'success', pays, judge = judgeOf(done) }: Rules,
): Outcome {
  const isError = status >= 400;
  if (!isRecord(reply) || status >= 500 || (isError && pays)) return { is: 'unclear' };
  const isDone = judge(reply, status);
  if (isDone === undefined || (isDone && isError)) return { is: 'unclear' };
  return isDone ? { is: 'done', reply } : { is: 'refused', text: messageOf(reply), reply };
}
