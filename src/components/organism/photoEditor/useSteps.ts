import { useHeld } from '@/platform/dialog';
import { type Drawn, edited } from './drawn';
import type { Edit } from './edits';

type Step = { edit: Edit; drawn: Drawn };

const all = new WeakMap<object, readonly Step[]>();

/** The changes to a photo, step by step, so that each can be taken back. */
export function useSteps(photo: Drawn) {
  const [steps, setSteps] = useHeld(all, []);
  const after = (before: readonly Step[], edit: Edit): readonly Step[] => [
    ...before,
    { edit, drawn: edited(before.at(-1)?.drawn ?? photo, edit) },
  ];
  return {
    drawn: steps.at(-1)?.drawn ?? photo,
    last: steps.at(-1)?.edit,
    add: (edit: Edit) => setSteps(before => after(before, edit)),
    /** Replaces the last step, while the finger still works on it. */
    replace: (edit: Edit) => setSteps(before => after(before.slice(0, -1), edit)),
    undo: () => setSteps(before => before.slice(0, -1)),
  };
}
