import { useEffect, useEffectEvent, useState } from 'react';
import { onAppState } from '@/platform/appState';
import type { Form } from '../forms/Form';
import { draftWriter } from './writer';

/** Writes a draft while its page is open. The last changes are written when the user leaves the page or the app. */
function useWriter(name: string, start: () => object) {
  const [writer] = useState(() => draftWriter(name, start()));
  useEffect(() => {
    const unwatch = onAppState(state => state === 'background' && writer.write());
    return () => {
      unwatch();
      writer.write();
    };
  }, [writer]);
  return writer;
}

/**
 * Keeps what is typed into a page, even if the phone ends the app. `values` must hold no secrets, such as passwords.
 * Nothing is written before the first change. The page reads the draft with `useKept`.
 */
export function useDraft(name: string, values: Record<string, unknown>) {
  const writer = useWriter(name, () => values);
  const keep = useEffectEvent(() => writer.keep(values));
  const text = JSON.stringify(values);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change begins the pause anew
  useEffect(() => keep(), [text]);
  return { end: writer.end };
}

/** The same for a `Form`, where typing doesn't draw the whole page anew. `keep` returns the entries to store. */
export function useFormDraft<Entries extends object>(
  name: string,
  form: Form<Entries>,
  keep: (entries: Entries) => object = entries => entries,
) {
  const [forms] = useState([form]);
  return useFormsDraft(name, forms, () => keep(form.values()));
}

/** The same for several forms, such as one for each traveller. */
export function useFormsDraft<Entries extends object>(
  name: string,
  forms: readonly Form<Entries>[],
  keep: (all: Entries[]) => object,
) {
  const entries = () => keep(forms.map(form => form.values()));
  const writer = useWriter(name, entries);
  const keepNow = useEffectEvent(() => writer.keep(entries()));
  useEffect(() => {
    keepNow();
    const ends = forms.map(form => form.listen(() => keepNow()));
    return () => {
      for (const end of ends) end();
    };
  }, [forms]);
  return { end: writer.end };
}
