import { pickedMeanwhile } from '@/platform/imagePicker';
import { entries } from '@/store/storage';

/** The draft whose user is in the camera or the gallery. */
const ENTRY = 'draft.picking';

/** Lets the user pick something for a draft. Android may end the app meanwhile, and keeps what they picked. */
export async function picking<Picked>(draft: string, pick: () => Promise<Picked>): Promise<Picked> {
  // A full phone can't note it, and picks all the same. What was noted before mustn't get what is picked now.
  await entries.set(ENTRY, draft).catch(() => entries.remove(ENTRY));
  return pick().finally(() => entries.remove(ENTRY));
}

/** What Android has kept, for the draft that it was picked for: an identity card is nothing to sell. */
export async function pickedFor(draft: string): ReturnType<typeof pickedMeanwhile> {
  if ((await entries.get(ENTRY)) !== draft) return {};
  await entries.remove(ENTRY);
  return pickedMeanwhile();
}
