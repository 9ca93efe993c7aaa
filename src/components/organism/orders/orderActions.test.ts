/*
 * Runs each change against a faked service that loses the first request's answer but carries it
 * out 6 seconds later. The first press must end as 'unclear' and the second, after a pause, as
 * 'done', with the listeners of `orderChanged` told.
 */
import { request } from '@/api/request';
import { onOwnClock } from '@/test/onOwnClock';
import { type Order, orderOf } from './order';
import { cancelItem, cancelOrder, deliver } from './orderActions';
import { orderChanged } from './orderChanged';

jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));

const bought = [{ _id: 'shoes' }, { _id: 'honey' }];

test.each([
  ['a cancelled order', cancelOrder, ['cancelled', 'cancelled']],
  ['a cancelled item', cancelItem, ['new', 'cancelled']],
  ['a delivery', ({ _id: orderId }: Order) => deliver({ orderId, itemId: 'shoes' }), ['delivered', 'new']],
])(
  '%s whose request comes late is made known to the pages, and isn’t refused to who presses again',
  (_what, press, ends) =>
    onOwnClock(async () => {
      const items = bought.map(item => ({ ...item, status: 'new' }));
      // The id differs per case, such as "order of new,cancelled", so each case has its own
      // subject in `once`.
      const order = orderOf({ _id: `order of ${ends}`, items });
      const honey = order?.items.at(-1);
      if (!order || !honey) throw new Error('The order can’t be read');
      let isLate = true;
      jest.mocked(request).mockImplementation(async ({ method, body }) => {
        // A look at the order sees the items as they stand now, because `take` changes these same
        // objects.
        if (method === 'GET') return { status: 200, body: JSON.stringify({ order: { ...order, items } }) };
        // `cancelOrder` sends neither an item nor a status, so the default cancels both items.
        const { itemId, status = 'cancelled' } = JSON.parse(String(body));
        const take = () => {
          // Only 'new' items can change, so a repeated request finds nothing and gets `success:
          // false`.
          const found = items.filter(item => (!itemId || item._id === itemId) && item.status === 'new');
          for (const item of found) item.status = status;
          return { success: found.length > 0, message: 'Too late' };
        };
        if (!isLate) return { status: 200, body: JSON.stringify(take()) };
        setTimeout(take, 6000);
        throw new Error('No answer');
      });
      const news = jest.fn();
      orderChanged.listen(news);
      const first = await press(order, honey);
      isLate = false;
      await new Promise(rest => setTimeout(rest, 1700));
      const second = await press(order, honey);
      expect([first.is, second.is]).toEqual(['unclear', 'done']);
      expect(items.map(({ status }) => status)).toEqual(ends);
      expect(news).toHaveBeenCalled();
    }),
);
