/*
 * Checks how AppDatabase copes with tables it can't use, by damaging its file through a second
 * connection. The first test blocks the opening, then repairs the file and opens it again; the
 * second breaks one table before a reset.
 */
import { act, renderHook } from '@testing-library/react-native';
import * as sqlite from '@/platform/sqlite';
import { AppDatabase, useDatabaseState } from './AppDatabase';

const settled = () => new Promise(resolve => setTimeout(resolve, 5));

test('a file that can not be used is told, and read once it can', async () => {
  const damaged = await sqlite.openDatabase('Quorin.db');
  // The schema step looks up real tables only, so it doesn't find this view and tries to create
  // `messages`; SQLite refuses, because the name is taken.
  await damaged.exec('CREATE VIEW messages AS SELECT 1 AS id');
  const seen = jest.fn();
  AppDatabase.active.observe('subscriptions', {}, seen);

  const { result } = await renderHook(useDatabaseState);
  await act(() => expect(AppDatabase.setActiveDB()).rejects.toThrow());
  expect(result.current).toBe('failed');
  await expect(AppDatabase.active.fetch('messages')).rejects.toThrow();
  expect(seen).not.toHaveBeenCalled();

  await damaged.exec('DROP VIEW messages');
  const opened = jest.spyOn(sqlite, 'openDatabase');
  await act(() => Promise.all([AppDatabase.setActiveDB(), AppDatabase.setActiveDB()]));
  await settled();
  expect(result.current).toBe('open');
  // Two calls at the same time must share one opening.
  expect(opened).toHaveBeenCalledTimes(1);
  expect(seen).toHaveBeenCalledTimes(1);
});

test('signing out begins a file anew that can not be emptied', async () => {
  const damaged = await sqlite.openDatabase('Quorin.db');
  await AppDatabase.active.action(write => write.put('messages', [{ id: 'secret', rid: 'r' }]));
  await damaged.exec('DROP TABLE notification_box');
  await AppDatabase.reset();
  expect(await AppDatabase.active.fetch('messages')).toEqual([]);
  expect(await AppDatabase.active.fetch('notification_box')).toEqual([]);
});
