import { pickedMeanwhile } from '@/platform/imagePicker';
import { entries } from '@/store/storage';

/** The draft whose user is in the camera or the gallery. */
const ENTRY = 'draft.picking';

/** Lets the user pick something for a draft. Android may end the app meanwhile, and keeps what they picked. */
export async function picking<Picked>(draft: string, pick: () => Promise<Picked>): Promise<Picked> {
  // A full phone can't store this, but picking goes on. Then the former entry has to go, or its draft would get this
  // file.
  await entries.set(ENTRY, draft).catch(() => entries.remove(ENTRY));
  return pick().finally(() => entries.remove(ENTRY));
}

/** The file that Android has kept, only for the draft for which it was picked: an identity card is nothing to sell. */
export async function pickedFor(draft: string): ReturnType<typeof pickedMeanwhile> {
  if ((await entries.get(ENTRY)) !== draft) return {};
  await entries.remove(ENTRY);
  return pickedMeanwhile();
}
