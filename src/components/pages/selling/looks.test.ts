import { request } from '@/api/request';
import { onOwnClock } from '@/test/onOwnClock';
import { listingOf } from './ownListings';
import { decideOffer } from './received';
import { withdrawListing } from './submitListing';

jest.mock('@/api/request');
jest.mock('@/platform/notices');

const lamp = listingOf({ _id: 'lamp', title: 'Lampu' }) ?? fail();

test.each([
  {
    what: 'a decision',
    press: () => decideOffer({ orderId: 'one', status: 'accept', place: 0 }),
    now: { orders: [{ _id: 'one', status: 'new', items: [{ _id: 'item', status: 'new' }] }] },
  },
  {
    what: 'a withdrawal',
    press: () => withdrawListing(lamp),
    now: { product: { _id: 'lamp', title: 'Lampu', isRemoved: true } },
  },
])('the no to the second copy of $what isn’t believed while nobody can look', ({ press, now }) =>
  onOwnClock(async () => {
    let isSent = false;
    let looks = 0;
    jest.mocked(request).mockImplementation(async ({ url, body }) => {
      const isChange = /updateOfferStatus|v2\/update/.test(url);
      isSent ||= isChange;
      if (isSent && !isChange) looks += 1;
      if (isChange || looks === 1) return { status: isChange ? 200 : 503, body: '{ "success": false }' };
      const isThere = !/"page":[23]/.test(String(body));
      return { status: 200, body: JSON.stringify({ success: true, ...(isThere && now) }) };
    });
    expect(await press()).toMatchObject({ is: 'done' });
  }),
);
