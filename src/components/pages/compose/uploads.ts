import { unlessLeft } from '@/api/asker';
import { change, type Outcome } from '@/api/call';
import { formOf } from '@/api/formOf';
import { at, isRecord, list, text } from '@/api/read';
import type { Watch } from '@/api/request';
import type { FileAddress } from '@/platform/address';
import type { FormFile } from '@/platform/files';
import { store } from '@/store/store';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import type { FilterVariant } from './FilterStrip';
import { words } from './words';

const readFilters = (value: unknown): FilterVariant[] =>
  list(value)
    .filter(isRecord)
    .map(({ image, name }) => ({ image: text(image), name: text(name) }))
    .filter(({ image }) => image !== '');

export type Uploaded<Found> = { is: 'done'; found: Found } | Exclude<Outcome, { is: 'done' }>;

/** Sends photos to the service, which makes its filters. Fails as refused if a photo has gone from this phone. */
async function send(
  endpoint: 'social.uploadImage' | 'social.uploadMultipleImage',
  field: string,
  photos: readonly FormFile[],
  watch: Watch,
): Promise<Outcome> {
  const form = await formOf(photos.map(photo => [field, photo])).catch(unlessLeft);
  return form
    ? change(endpoint, { body: form, ...watch })
    : { is: 'refused', text: textOf('app', 'badPhoto'), reply: undefined };
}

/** Sends one photo. Returns it with each of the service's filters. */
export async function uploadPhoto(uri: FileAddress, watch: Watch): Promise<Uploaded<FilterVariant[]>> {
  const name = `${text(store.getState().userData.user.username)}${Date.now()}${uri}`;
  const outcome = await send('social.uploadImage', 'attachment', [{ uri, type: 'image/jpg', name }], watch);
  if (outcome.is !== 'done') return outcome;
  const found = readFilters(at(outcome.reply, 'filters'));
  if (found.length > 0) return { is: 'done', found };
  return { is: 'refused', text: wordOf(words, 'noFilters'), reply: outcome.reply };
}

/** Sends several photos. Returns the filters of each, in the photos' order. */
export async function uploadPhotos(
  photos: readonly { uri: FileAddress; filename: string }[],
  watch: Watch,
): Promise<Uploaded<FilterVariant[][]>> {
  // The service names the photo of each filter. Two photos can have the same name, and the service misreads some
  // letters, so they get new names here.
  const parts = photos.map(({ uri, filename }, place) => ({
    uri,
    type: 'image/jpeg',
    name: `${place}_${filename}`,
  }));
  const outcome = await send('social.uploadMultipleImage', 'attachments', parts, watch);
  if (outcome.is !== 'done') return outcome;
  const replies = list(at(outcome.reply, 'filters'));
  const found = parts.map((_, place) =>
    readFilters(
      at(
        replies.findLast(reply => text(at(reply, 'filename')).startsWith(`${place}_`)),
        'filter',
      ),
    ),
  );
  if (found.every(filters => filters.length > 0)) return { is: 'done', found };
  return { is: 'refused', text: wordOf(words, 'noFilters'), reply: outcome.reply };
}
