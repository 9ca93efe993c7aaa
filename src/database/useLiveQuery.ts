import { useEffect, useState } from 'react';
import { AppDatabase } from './AppDatabase';
import type { LiveQuery } from './Database';
import type { RecordOf, TableName } from './tables';

/** The matching rows, always up to date; undefined until they have been read. */
export function useLiveQuery<Name extends TableName>(
  table: Name,
  query: LiveQuery<Name> = {},
): RecordOf<Name>[] | undefined {
  // A query is plain data: the same words mean the same list, whichever object brings them.
  const key = JSON.stringify([table, query]);
  const [found, setFound] = useState<{ key: string; rows: RecordOf<Name>[] }>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for both
  useEffect(() => AppDatabase.active.observe(table, query, rows => setFound({ key, rows })), [key]);
  return found?.key === key ? found.rows : undefined;
}
