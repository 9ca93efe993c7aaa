import type { Attempt } from './attempts';
import type { AddRow, Thing } from './row';
import { lookFor, type Tools } from './tools';

/** Tells which of the things that a service has is which of those that were sent. */
export function findingFor<Said, Found>(row: AddRow<Said, Found>, { attemptsOn, saidIn }: Tools<Said, Found>) {
  const { look, repeat, says = () => true } = row;

  const readFor = async (attempt: Attempt) => (await look?.(saidIn(attempt), attempt)) ?? [];
  const othersOf = async ({ subject, mark }: Attempt) =>
    (await attemptsOn(subject)).filter(other => other.mark !== mark);

  /** What has come since an attempt began, and isn't known to be another one. */
  function newSince(
    { before }: Attempt,
    there: readonly Thing<Found>[],
    others: readonly Attempt[],
  ): readonly Thing<Found>[] {
    const known = [...before, ...others.map(({ id }) => id)];
    return there.filter(({ id }) => !known.includes(id));
  }

  /** How many others show as this one does, with nobody knowing what they are there as. */
  const unknownAlike = ({ lookalikes }: Attempt, others: readonly Attempt[]) =>
    lookalikes.filter(other => !others.some(({ mark, id }) => mark === other && id)).length;

  /** What an attempt is there as, in whichever of its forms; nothing where it isn't there, or can't be told from others. */
  async function find(attempt: Attempt, known?: readonly Thing<Found>[]): Promise<Thing<Found> | undefined> {
    const there = known ?? (await readFor(attempt));
    if (attempt.id) return there.find(({ id }) => id === attempt.id);
    const others = await othersOf(attempt);
    const come = newSince(attempt, there, others);
    const unknown = unknownAlike(attempt, others);
    for (const said of [attempt.said, ...attempt.earlier.toReversed()]) {
      const found = come
        .filter(thing => says(thing, said as Said))
        .slice(unknown)
        .at(-1);
      if (found) return found;
    }
    // A mark alone tells a thing too, but only to its service where the list shows others as well.
    const marked = repeat === 'marked' ? come.at(-1) : undefined;
    if (!marked || row.takeBack || others.length === 0) return marked;
    const { is } = await row.send(saidIn(attempt), attempt.mark, {});
    if (is === 'unclear') throw new Error('The service hasn’t told');
    return is === 'done' ? marked : undefined;
  }

  /** Where nothing else was ever said, it is what was said, however its service writes it. */
  const isAsSaid = (found: Thing<Found>, { said, earlier }: Attempt) =>
    earlier.length === 0 || says(found, said as Said);

  /** What was sent may still be on its way, so there are a few looks, until it says what it should. `isOver`: one answer is enough. */
  const search = (attempt: Attempt, isOver = false) =>
    lookFor(
      () => find(attempt),
      found => isOver || (found !== undefined && isAsSaid(found, attempt)),
    );

  return { find, isAsSaid, newSince, othersOf, readFor, search, unknownAlike };
}
