import { queue } from '@/platform/queue';
import { AskerLeft, asker, forAsker } from '../asker';
import { adding } from './adding';
import { addingNamed } from './addingNamed';
import { addingOnly } from './addingOnly';
import { type Attempt, attempts } from './attempts';
import { lookAgain, registerRow } from './later';
import type { End, Options, Row } from './row';
import { isSame } from './same';
import { setting } from './setting';
import { type Tools, toolsFor } from './tools';

function wayOf<Said, Found>(row: Row<Said, Found>, tools: Tools<Said, Found>) {
  switch (row.repeat) {
    case 'sets':
      return setting(row, tools);
    case 'named':
      return addingNamed(row, tools);
    case 'refused':
      return addingOnly(row, tools);
    default:
      return adding(row, tools);
  }
}

/** Has a service do each thing of a kind once, and as it was said last, whatever the line does. */
export function once<Said, Found = unknown>(row: Row<Said, Found>) {
  const tools = toolsFor(row);
  const way = wayOf(row, tools);
  const keyOf = (subject: string) => `${asker()} ${subject}`;
  const turns = new Map<string, ReturnType<typeof queue>>();
  /** What was pressed last on each subject, until it ends. */
  const running = new Map<string, { said: Said; end: Promise<End<Found>> }>();
  const isRunning = (subject: string) => running.has(keyOf(subject));

  /** One thing after the other on each subject. */
  function inTurn<Result>(subject: string, work: () => Promise<Result>): Promise<Result> {
    const user = asker();
    const key = keyOf(subject);
    const turn = turns.get(key) ?? queue();
    turns.set(key, turn);
    return turn(async () => {
      if (asker() !== user) throw new AskerLeft();
      return work();
    });
  }

  registerRow(row.name, async subject => {
    // What is being sent looks by itself, and may wait for its user's answer. Nothing else waits for that.
    if (isRunning(subject)) return;
    await inTurn(subject, async () => {
      if (isRunning(subject)) return;
      await way.followUp(await tools.attemptsOn(subject), () => isRunning(subject));
    });
  });

  async function doOnce(said: Said, options: Options = {}): Promise<End<Found>> {
    const subject = row.subject(said);
    const key = keyOf(subject);
    const now = running.get(key);
    // Two quick presses are one.
    if (now && isSame(now.said, said)) return now.end;
    tools.hush();
    const pressedAt = Date.now();
    const end = forAsker(inTurn(subject, () => way.send(said, options, pressedAt))).catch((error): End<Found> => {
      if (error instanceof AskerLeft) throw error;
      tools.tell('unclear', said);
      return { is: 'unclear', isTold: true };
    });
    running.set(key, { said, end });
    try {
      return await end;
    } finally {
      if (running.get(key)?.end === end) running.delete(key);
    }
  }

  const mineNow = async () => (await attempts.all()).filter(attempt => attempt.row === row.name);
  /** Everything of which another copy can come, also what is there or has been given up. */
  const onTheWay = async () => (await mineNow()).map(tools.saidIn);
  /** What got no answer yet, the newest last; of what is set only the last word. */
  const open = async () => {
    const mine = await mineNow();
    const isLast = (attempt: Attempt) =>
      row.repeat !== 'sets' || attempt === mine.findLast(({ subject }) => subject === attempt.subject);
    return mine.filter(attempt => attempt.is === 'open' && isLast(attempt)).map(tools.saidIn);
  };
  /** For what its user doesn't want any more: it is taken back, whether it is there already or still arrives. */
  async function unsend(said: Said) {
    const subject = row.subject(said);
    const giveUp = async () => {
      // What has just arrived is no longer waited for.
      const [first = tools.newAttempt(said), ...rest] = await tools.attemptsOn(subject);
      // Each copy has an id of its own, so they aren't known by that of the first.
      const unwanted = (attempt: Attempt): Attempt => ({ ...attempt, is: 'unwanted', id: undefined });
      await attempts.keep(unwanted(first), ...rest.map(unwanted));
    };
    // At once, should the app be closed now; and when what is under way has ended, since that notes how.
    await giveUp();
    void inTurn(subject, giveUp).then(lookAgain, () => undefined);
  }
  /** Of what there can be several alike: whether the next one is meant in the place of one that may still arrive. */
  const askIfReplaced = (said: Said) => tools.choose('which', said, 'another', 'inItsPlace');
  return Object.assign(doOnce, { arrivedLate: tools.arrivedLate, unsend, onTheWay, open, askIfReplaced });
}
