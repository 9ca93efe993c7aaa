import { act, renderHook } from '@testing-library/react-native';
import { openDatabase } from '@/platform/sqlite';
import { AppDatabase, useDatabaseState } from './AppDatabase';

test('a file that can not be used is told, and signing out begins it anew', async () => {
  const damaged = await openDatabase('Quorin.db');
  await damaged.exec('CREATE VIEW messages AS SELECT 1 AS id');

  const { result } = await renderHook(useDatabaseState);
  await act(() => expect(AppDatabase.setActiveDB()).rejects.toThrow());
  expect(result.current).toBe('failed');
  await expect(AppDatabase.active.fetch('messages')).rejects.toThrow();

  await act(() => AppDatabase.reset());
  expect(result.current).toBe('open');
  expect(await AppDatabase.active.fetch('messages')).toEqual([]);
});
