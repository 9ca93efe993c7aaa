import { useState } from 'react';
import type { Watch } from '@/api/request';
import type { Uploaded } from './uploads';
import { useSending } from './useSending';

/** Sends photos to the service for its filters. The last answer stays until the next one. */
export function useUpload<Found>(upload: (watch: Watch) => Promise<Uploaded<Found>>) {
  const sending = useSending();
  const [end, setEnd] = useState<Uploaded<Found>>();
  const start = async () => {
    const outcome = await sending.send(upload);
    if (outcome) setEnd(outcome);
    return outcome;
  };
  return { sending, end, start };
}
