import { unlessLeft } from '@/api/asker';
import { call, type ReadEndpoint } from '@/api/call';
import { at } from '@/api/read';
import { edition } from '@/config/edition';
import { type Fees, feesIn, isOffered, transferBanksIn, type WayToPay, waysForGoods, waysForPolicies } from './ways';

type Shop = {
  fees: ReadEndpoint;
  /** Whether the service sends the whole sum to pay, or only its fee. */
  namesTotals: boolean;
  /** The path of its switches in the answer. */
  switches: readonly string[];
  ways: (switches: unknown, variant: string) => readonly WayToPay[];
};

const goods = { fees: 'market.adminFees', namesTotals: true } as const;
const waysOfGoods: Shop['ways'] = (switches, variant) => waysForGoods(transferBanksIn(switches, variant));

const shops = {
  mall: { ...goods, switches: ['keys'], ways: waysOfGoods },
  minimart: { ...goods, switches: ['keys', 'minimart'], ways: waysOfGoods },
  insurance: {
    fees: 'market.adminFeesInsurance',
    namesTotals: false,
    switches: ['keys'],
    ways: () => waysForPolicies,
  },
} satisfies Record<string, Shop>;

export type PayTerms = { ways: readonly WayToPay[]; fees: Fees };

/**
 * The ways in which an amount can be paid, and the fee of each. `undefined` unless both are known: nobody is asked for
 * money without its fee.
 */
export async function askPayTerms(shop: keyof typeof shops, amount: number): Promise<PayTerms | undefined> {
  const { fees, namesTotals, switches, ways }: Shop = shops[shop];
  const { variant } = edition();
  const body = { amount, ...(namesTotals && { appName: variant }) };
  const [feeReply, switchReply] = await Promise.all([
    call(fees, { body }).catch(unlessLeft),
    call('social.getHideAndShow').catch(unlessLeft),
  ]);
  const found = feesIn(feeReply, namesTotals ? amount : 0);
  if (!found || at(switchReply, 'success') !== true) return undefined;
  const on = at(switchReply, ...switches);
  const open = ways(on, variant).filter(way => isOffered(on, way, variant));
  const offered = open.filter(({ group }) => group === 'instalments' || found[group] !== undefined);
  return open.length && !offered.length ? undefined : { ways: offered, fees: found };
}
