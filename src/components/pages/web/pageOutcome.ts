import type { Params } from '@/navigation/go';

/** The place to which a page leads when it ends. */
export type WayHome = 'back' | 'marketTab' | 'insuranceTab' | 'walletTab' | 'policyPaid';

type PageOutcome = {
  notice: { kind: 'alert'; title: string; message: string } | { kind: 'toast'; message: string };
  /** The goods in the cart were paid, so the balance has changed. */
  paid?: true;
  way: WayHome;
};

const SUCCESS = 'Transaksi Berhasil';
const FAILURE = 'Transaksi gagal';
const SOLD_OUT = 'Items out of stock';

export function goHome({ marketPlace, insurance, title }: Params<'WebViewScreen'>): WayHome {
  if (marketPlace) return 'marketTab';
  if (insurance) return 'insuranceTab';
  return title === 'Payment' ? 'back' : 'walletTab';
}

function marketOutcome(posted: string, params: Params<'WebViewScreen'>, carePhone: string): PageOutcome | undefined {
  switch (posted) {
    case SOLD_OUT:
      return { notice: { kind: 'alert', title: 'Error', message: SOLD_OUT }, way: 'back' };
    case FAILURE: {
      const message = `Jika mengalami kendala dalam transaksi, silakan menghubungi call center OVRA. Call Center ${carePhone}`;
      return { notice: { kind: 'alert', title: 'Message', message }, way: 'back' };
    }
    case SUCCESS:
      return {
        notice: { kind: 'alert', title: 'Success', message: 'Transaction successful.' },
        paid: true,
        way: goHome(params),
      };
    default:
      return undefined;
  }
}

/** The result of a message from a page; `undefined` if the message isn't meant for the app. */
export function pageOutcome(
  posted: string,
  params: Params<'WebViewScreen'>,
  carePhone: string,
): PageOutcome | undefined {
  if (params.marketPlace) return marketOutcome(posted, params, carePhone);
  if (params.insurance) {
    return posted === SUCCESS
      ? { notice: { kind: 'toast', message: 'Transaction successful.' }, way: 'policyPaid' }
      : { notice: { kind: 'toast', message: 'Failed' }, way: 'back' };
  }
  return {
    notice: { kind: 'alert', title: 'Message', message: posted },
    way: posted === SUCCESS ? goHome(params) : 'back',
  };
}
