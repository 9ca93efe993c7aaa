import { type Language, languageNow } from '@/platform/locale/language';
import { at, isRecord, text } from './read';

/** The end of a call that changes something. */
export type Outcome =
  | { is: 'done'; reply: unknown }
  /** The service said no: nothing happened. `hasStayed`: it never left the phone. */
  | { is: 'refused'; text: string; reply: unknown; hasStayed?: true }
  /** No clear answer came: it may have happened, so look before the action is offered again. */
  | { is: 'unclear' };

/** Reads a reply as yes, as no, or as neither (undefined). */
export type Judge = (reply: unknown, status: number) => boolean | undefined;

/** The marks by which a reply says yes or no. */
const marks: Record<'success' | 'code' | 'result' | 'status', Judge> = {
  success: reply => (typeof at(reply, 'success') === 'boolean' ? at(reply, 'success') === true : undefined),
  code: reply => {
    const code = text(at(reply, 'responsecode')) || text(at(reply, 'responseCode'));
    return code ? code === '0000' : undefined;
  },
  // Any other word, such as "PENDING", leaves it open.
  result: reply => at(reply, 'result') === 'SUCCESS' || undefined,
  status: (_reply, status) => (status >= 400 ? false : undefined),
};

/** The marks that must say yes for "done". It is a refusal only where one of them says no and none says yes. */
const envelopes = {
  success: ['success'],
  code: ['code'],
  result: ['result'],
  codeAndResult: ['code', 'result'],
  /** No mark is needed: these services may answer without one. */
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

/** For calls where the code alone decides, whatever else the wallet's reply says. */
export const byCode: Judge = marks.code;

/** The message for the user in a reply, whichever field holds it; in the app's language where it has both. */
export function messageOf(reply: unknown, language: Language = languageNow()): string {
  const said = ['message', 'responseMessage', 'responsemsg', 'error'].map(field => at(reply, field));
  const inOrder = [...said.map(message => at(message, language)), ...said, ...said.map(message => at(message, 'en'))];
  return inOrder.map(text).find(Boolean) ?? '';
}

/** A service's answer with its reply read from JSON. */
export type ReadAnswer = { status: number; reply: unknown };
type Rules = { done?: Envelope; pays?: true; judge?: Judge };

/** Judges an answer. It is unclear without a reply, or with one that contradicts itself. */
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
