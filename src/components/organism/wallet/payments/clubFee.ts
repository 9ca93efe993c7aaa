import type { PaymentOrder } from './order';

/** What a year in the car club costs: one rupiah, not a thousand. */
export const clubFee: PaymentOrder = {
  kind: 'clubFee',
  to: { accountId: 'clubmembership', name: 'Lintro Club' },
  amount: 1,
  note: '',
  body: { amount: '1', type: 'clubmembership', basket: 'clubmembership,1,1,1' },
};
