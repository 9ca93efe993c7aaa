/*
 * Fetches the categories, identity documents and banks for the merchant forms and turns them into
 * options for a choice.
 */
import { call } from '@/api/call';
import { at, list, record, text } from '@/api/read';
import type { Option } from '@/components/organism/Choice';
import { edition } from '@/config/edition';

const optionsOf = (rows: unknown): Option<string>[] =>
  list(rows).flatMap(row => {
    const { code, description } = record(row);
    // A row without a readable code is dropped: its value would be '', which `choicesOf` uses for
    // "none chosen".
    return text(code) ? [{ value: text(code), label: text(description) }] : [];
  });

/** The choices in the registrations of merchants. */
export async function askBusinessLists(signal?: AbortSignal) {
  const reply = await call('market.registerMerchantDetails', { query: { appName: edition().variant }, signal });
  // Throws, so that a refusal isn't taken for three empty lists.
  if (at(reply, 'success') !== true) throw new Error('No lists came');
  return {
    categories: optionsOf(at(reply, 'businessCategories')),
    documents: optionsOf(at(reply, 'documentTypes')),
    banks: optionsOf(at(reply, 'bankCodes')),
  };
}

export type BusinessLists = Awaited<ReturnType<typeof askBusinessLists>>;

/** The options, with the field's own name before them for "none chosen". */
export const choicesOf = (label: string, options: readonly Option<string>[]) => [{ value: '', label }, ...options];
