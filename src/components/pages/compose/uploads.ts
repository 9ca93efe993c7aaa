import { change, type Outcome } from '@/api/call';
import { formOf } from '@/api/formOf';
import { at, isRecord, list, text } from '@/api/read';
import type { Watch } from '@/api/request';
import type { FileAddress } from '@/platform/address';
import { store } from '@/store/store';
import { wordOf } from '@/translations/words';
import type { FilterVariant } from './FilterStrip';
import { words } from './words';

const readFilters = (value: unknown): FilterVariant[] =>
  list(value)
    .filter(isRecord)
    .map(({ image, name }) => ({ image: text(image), name: text(name) }))
    .filter(({ image }) => image !== '');

export type Uploaded<Found> = { is: 'done'; found: Found } | Exclude<Outcome, { is: 'done' }>;

/** Sends one photo and gets it back with each of the service's filters. */
export async function uploadPhoto(uri: FileAddress, watch: Watch): Promise<Uploaded<FilterVariant[]>> {
  const name = `${text(store.getState().userData.user.username)}${Date.now()}${uri}`;
  const form = await formOf([['attachment', { uri, type: 'image/jpg', name }]]);
  const outcome = await change('social.uploadImage', { body: form, ...watch });
  if (outcome.is !== 'done') return outcome;
  const found = readFilters(at(outcome.reply, 'filters'));
  if (found.length > 0) return { is: 'done', found };
  return { is: 'refused', text: wordOf(words, 'noFilters'), reply: outcome.reply };
}

/** The same with several at once: the filters of each, in their order. */
export async function uploadPhotos(
  photos: readonly { uri: FileAddress; filename: string }[],
  watch: Watch,
): Promise<Uploaded<FilterVariant[][]>> {
  // By its name the service tells which photo a filter is of, and two can have the same.
  const parts = photos.map(({ uri, filename }, place) => ({
    uri,
    type: 'image/jpeg',
    name: `${place}_${filename}`,
  }));
  const form = await formOf(parts.map(part => ['attachments', part]));
  const outcome = await change('social.uploadMultipleImage', { body: form, ...watch });
  if (outcome.is !== 'done') return outcome;
  const replies = list(at(outcome.reply, 'filters'));
  const found = parts.map(({ name }) =>
    readFilters(
      at(
        replies.findLast(reply => at(reply, 'filename') === name),
        'filter',
      ),
    ),
  );
  if (found.every(filters => filters.length > 0)) return { is: 'done', found };
  return { is: 'refused', text: wordOf(words, 'noFilters'), reply: outcome.reply };
}
