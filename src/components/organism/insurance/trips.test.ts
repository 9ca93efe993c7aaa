/*
 * Checks that noting a policy counts for one person and one trip, and ends the stored draft only
 * if it belongs to both.
 */
import { drafts } from '@/components/organism/drafts/drafts';
import { insuredTrips, noteInsured, PURCHASE } from './trips';

const asked = {
  startDate: '2027-03-05T10:00:00Z',
  endDate: '2027-03-09T10:00:00Z',
  destinationCountry: 'Malaysia',
  identityNumber: '3273010302880003',
};

it('insures a friend for the same trip, whose draft outlives the first policy', async () => {
  const days = { selectedStartDate: '2027-03-05', selectedEndDate: '2027-03-09', country: 'Malaysia' };
  // Same days and country, but another identity number. The draft's plain dates match the
  // timestamps in `asked`, as only the first ten characters count.
  await drafts.write(PURCHASE, { ...days, numId: '3273010302880099' });
  await noteInsured(asked);
  expect(insuredTrips.has({ ...asked, identityNumber: '3273010302880099' })).toBe(false);
  expect(await drafts.read(PURCHASE)).toBeDefined();

  await drafts.write(PURCHASE, { ...days, numId: asked.identityNumber });
  await noteInsured(asked);
  expect(insuredTrips.has(asked)).toBe(true);
  expect(await drafts.read(PURCHASE)).toBeUndefined();
});
