/*
 * Runs two transactions on one database to check their order and the rollback.
 */
import { deleteDatabase, openDatabase } from '@/platform/sqlite';

test('transactions wait for each other, and a failed one leaves nothing behind', async () => {
  const database = await openDatabase('test.db');
  await database.exec('CREATE TABLE note (text TEXT)');
  const write = (text: string) => database.run('INSERT INTO note VALUES (?)', [text]);
  const failing = database.transaction(async () => {
    await write('lost');
    await new Promise(resolve => setTimeout(resolve, 10));
    throw new Error('no');
  });
  // Asked for before the first has ended: without the queue, its BEGIN would fail inside the open
  // transaction.
  const passing = database.transaction(() => write('kept'));
  await expect(failing).rejects.toThrow('no');
  await passing;
  expect(await database.all('SELECT * FROM note')).toEqual([{ text: 'kept' }]);
  // A row object would keep just one of two columns with the same name.
  expect(await database.values('SELECT text, text FROM note')).toEqual([['kept', 'kept']]);
  await deleteDatabase('test.db');
});
