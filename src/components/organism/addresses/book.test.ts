/*
 * Plays a service that stores the trimmed address but answers `unclear`, so that only a look into
 * the list can tell that it was saved.
 */
import { call, change } from '@/api/call';
import { at, record } from '@/api/read';
import { savingOf } from './addressBook';

jest.mock('@/api/call');

test('an address is added once, also where its service leaves out a blank that was typed', async () => {
  const book: object[] = [];
  jest.mocked(call).mockImplementation(async () => ({ success: true, user: { address: book } }));
  jest.mocked(change).mockImplementation(async (_name, { body } = {}) => {
    const { address1 } = record(body);
    book.push({ _id: `a${book.length}`, address1: String(address1).trim() });
    return { is: 'unclear' };
  });
  const said = { form: 'f', kind: 'shipping', by: 'market.addAddress', body: { address1: 'Jl. Mawar 5 ' } } as const;
  // Without an `id` this goes to `addAddress`, which must accept the listed text although the
  // typed one ends in a blank.
  expect(await savingOf(said)(said)).toMatchObject({ is: 'done' });
  expect(book.map(address => at(address, 'address1'))).toEqual(['Jl. Mawar 5']);
});
