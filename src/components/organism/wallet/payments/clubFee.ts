import type { PaymentOrder } from './order';

/** The yearly fee of the car club: one rupiah, not a thousand. */
export const clubFee: PaymentOrder = {
  kind: 'clubFee',
  to: { accountId: 'clubmembership', name: 'Lintro Club' },
  amount: 1,
  note: '',
  body: { amount: '1', type: 'clubmembership', basket: 'clubmembership,1,1,1' },
};
