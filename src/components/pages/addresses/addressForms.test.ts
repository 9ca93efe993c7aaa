import { addressForms, addressStart } from './addressForms';

const office = { _id: 'office', address1: 'Gedung Cahaya Lt. 3', address2: 'Jl. Sudirman 5' };

test.each([
  ['AddAddress', office, office.address1, office.address2],
  // This form has one line for the street, and nothing of an older address gets lost.
  ['AddAddressForMall', office, 'Gedung Cahaya Lt. 3, Jl. Sudirman 5', ''],
  ['AddAddressForMall', { ...office, address2: '' }, office.address1, ''],
] as const)('%s begins with all of the street', (name, data, address1, address2) => {
  const start = addressStart({ way: addressForms[name], data, user: {} });
  expect(start).toMatchObject({ _id: 'office', address1, address2 });
});
