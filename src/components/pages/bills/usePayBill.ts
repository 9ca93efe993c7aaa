import { useBusy } from '@/components/organism/useBusy';
import type { PaymentOrder } from '@/components/organism/wallet/payments/order';
import { pay } from '@/components/organism/wallet/payments/pay';
import type { OwnPage } from '@/navigation/go';
import { alert } from '@/platform/notices';

/** Pays a bill. Its receipt takes the place of the page; a refusal leaves the page as it was. */
export function usePayBill(page: OwnPage, alertTitle = '') {
  const { isBusy, busy } = useBusy();
  const payBill = (order: PaymentOrder) =>
    void busy(async () => {
      const end = await pay(order);
      if (end.is === 'refused') void alert(alertTitle, end.text);
      if (end.is !== 'paid') return;
      // Without one, an earlier payment of the same bill has shown its receipt over the page.
      if (end.show) end.show(page);
      else page.close();
    });
  return { isBusy, payBill };
}
