import { queue } from '@/platform/queue';
import { AskerLeft, asker } from '../asker';
import { adding } from './adding';
import { addingOnly } from './addingOnly';
import { type Attempt, attempts } from './attempts';
import { deskOf } from './desk';
import { takeRow } from './later';
import type { End, Options, Row } from './row';
import { isSame } from './same';
import { setting } from './setting';

/** By what a second copy does. */
const ways = { sets: setting, marked: adding, adds: adding, refused: addingOnly };

/** Has a service do each thing of a kind once, and as it was said last, whatever the line does. */
export function once<Said, Found extends { id: string } = { id: string }>(row: Row<Said, Found>) {
  const { repeat } = row;
  const desk = deskOf(row);
  const way = ways[repeat](row, desk);
  const turns = new Map<string, ReturnType<typeof queue>>();
  const running = new Map<string, { said: Said; end: Promise<End<Found>> }>();

  const isRunning = (subject: string) => running.has(`${asker()} ${subject}`);

  /** One thing after the other on each subject. */
  function inTurn<Result>(subject: string, work: () => Promise<Result>): Promise<Result> {
    const user = asker();
    const key = `${user} ${subject}`;
    const turn = turns.get(key) ?? queue();
    turns.set(key, turn);
    return turn(async () => {
      if (asker() !== user) throw new AskerLeft();
      return work();
    });
  }

  takeRow(row.name, async subject => {
    // What is being sent looks by itself, and may wait for its user's answer. Nothing else waits for that.
    if (isRunning(subject)) return;
    await inTurn(subject, async () => {
      await way.keep(await desk.openOn(subject), () => isRunning(subject));
    });
  });

  async function doOnce(said: Said, options: Options = {}): Promise<End<Found>> {
    const subject = row.subject(said);
    const key = `${asker()} ${subject}`;
    const now = running.get(key);
    // Two quick presses are one.
    if (now && isSame(now.said, said)) return now.end;
    desk.hush();
    const end = inTurn(subject, () => way.send(said, options)).catch((error): End<Found> => {
      if (error instanceof AskerLeft) throw error;
      desk.tell('unclear', said);
      return { is: 'unclear', isTold: true };
    });
    running.set(key, { said, end });
    try {
      return await end;
    } finally {
      if (running.get(key)?.end === end) running.delete(key);
    }
  }
  /** What got no answer yet, the newest last; of what is set only the last word. */
  const open = async () => {
    const mine = (await attempts.all()).filter(attempt => attempt.row === row.name);
    const isLast = (attempt: Attempt) =>
      repeat !== 'sets' || attempt === mine.findLast(({ subject }) => subject === attempt.subject);
    return mine.filter(attempt => !attempt.isDone && !attempt.isGivenUp && isLast(attempt)).map(desk.saidIn);
  };
  /** Of what there can be several alike: whether the next one is meant in the place of one that may still arrive. */
  const isReplaced = (said: Said) => desk.choose('which', said, 'another', 'inItsPlace');
  return Object.assign(doOnce, { arrivedLate: desk.arrivedLate, open, isReplaced });
}
