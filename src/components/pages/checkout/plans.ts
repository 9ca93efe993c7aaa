import type { InstalmentPlan } from './payPage';

const tenors = ['03', '06', '12', '18', '24'] as const;

type Bank = { installmentAcquirer: number; promoOf: (tenor: string) => string };

const bni: Bank = { installmentAcquirer: 100, promoOf: () => '001' };
const mandiri: Bank = { installmentAcquirer: 300, promoOf: tenor => `0${tenor}` };

/** The numbers of months in which a bank lets its customers pay, the shortest first. */
export function plansOf(bank: string): [InstalmentPlan, ...InstalmentPlan[]] {
  const { installmentAcquirer, promoOf } = bank === 'mandiriInstallment' ? mandiri : bni;
  const planOf = (tenor: string): InstalmentPlan => ({ installmentAcquirer, tenor, promoId: promoOf(tenor) });
  const [first, ...others] = tenors;
  return [planOf(first), ...others.map(planOf)];
}
