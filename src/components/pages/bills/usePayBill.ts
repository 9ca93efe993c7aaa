import { useBusy } from '@/components/organism/useBusy';
import type { PaymentOrder } from '@/components/organism/wallet/payments/order';
import { pay } from '@/components/organism/wallet/payments/pay';
import type { OwnPage } from '@/navigation/go';
import { alert } from '@/platform/notices';

/** Pays a bill. The receipt replaces the page; after a refusal the page stays as it was. */
export function usePayBill(page: OwnPage, alertTitle = '') {
  const { isBusy, busy } = useBusy();
  const payBill = (order: PaymentOrder) =>
    void busy(async () => {
      const end = await pay(order);
      if (end.is === 'refused') void alert(alertTitle, end.text);
      if (end.is !== 'paid') return;
      // Without a receipt here, an earlier payment of the same bill has already shown one over the page.
      if (end.show) end.show(page);
      else page.close();
    });
  return { isBusy, payBill };
}
