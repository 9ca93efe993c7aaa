import { useEffect, useState } from 'react';
import { AppDatabase } from './AppDatabase';
import type { LiveQuery } from './Database';
import type { RecordOf, TableName } from './tables';

/** The matching rows, always up to date; undefined until they have been read. */
export function useLiveQuery<Name extends TableName>(
  table: Name,
  query: LiveQuery<Name> = {},
): RecordOf<Name>[] | undefined {
  // Queries are plain data: equal ones mean the same list, even if they are different objects.
  const key = JSON.stringify([table, query]);
  const [found, setFound] = useState<{ key: string; rows: RecordOf<Name>[] }>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for both
  useEffect(() => AppDatabase.active.observe(table, query, rows => setFound({ key, rows })), [key]);
  return found?.key === key ? found.rows : undefined;
}
