import { useEffect, useEffectEvent, useState } from 'react';
import { onAppState } from '@/platform/appState';
import type { Form } from '../forms/Form';
import { draftWriter } from './writer';

/** A draft for as long as its page is there. What isn't written yet is when its user leaves the page or the app. */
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
 * Keeps what is typed into a page, also for the next start of a killed app. Nothing is written before the first change;
 * the page hands `values` without what may not lie on the phone, such as passwords, and reads the draft with `useKept`.
 */
export function useDraft(name: string, values: Record<string, unknown>) {
  const writer = useWriter(name, () => values);
  const keep = useEffectEvent(() => writer.keep(values));
  const text = JSON.stringify(values);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change begins the pause anew
  useEffect(() => keep(), [text]);
  return { end: writer.end };
}

/** The same for a form whose fields draw themselves: no key press draws its page. `keep` leaves out what isn't kept. */
export function useFormDraft<Entries extends object>(
  name: string,
  form: Form<Entries>,
  keep: (values: Entries) => object = values => values,
) {
  const writer = useWriter(name, () => keep(form.values()));
  const keepNow = useEffectEvent(() => writer.keep(keep(form.values())));
  useEffect(() => form.listen(() => keepNow()), [form]);
  return { end: writer.end };
}
