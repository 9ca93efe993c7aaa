/*
 * Each run gets its own `AbortController`, kept in the state: while it is there the dialog shows,
 * and cancelling or leaving the page aborts it.
 */
import { useEffect, useState } from 'react';
import type { Download } from '@/platform/files';
import { ModaLoading } from './ModaLoading';

type Watch = Pick<Download, 'signal' | 'onProgress'>;

/** Runs a download behind a dialog that shows its progress and can cancel it. It ends with its page. */
export function useDownload() {
  const [running, setRunning] = useState<AbortController>();
  const [part, setPart] = useState<number>();
  useEffect(() => () => running?.abort(), [running]);

  const run = async (download: (watch: Watch) => Promise<void>): Promise<'done' | 'failed' | 'cancelled'> => {
    const own = new AbortController();
    // Otherwise the dialog would open with the progress of the download before.
    setPart(undefined);
    setRunning(own);
    const ended = await download({ signal: own.signal, onProgress: setPart }).then(
      () => 'done' as const,
      () => 'failed' as const,
    );
    setRunning(undefined);
    // Only a failure can count as cancelled: a download that completes in spite of the abort is
    // still "done".
    return ended === 'failed' && own.signal.aborted ? 'cancelled' : ended;
  };
  return { run, dialog: <ModaLoading isVisible={!!running} part={part} onCancel={() => running?.abort()} /> };
}
