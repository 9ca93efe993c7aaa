import { FormPage } from '@/components/Layout/FormPage';
import { words as paymentWords } from '@/components/organism/wallet/payments/words';
import { useWords } from '@/translations/words';
import { Heading } from './BillParts';

/** Shown when the biller has answered, but named no bill. */
export function NothingToPay() {
  const t = useWords(paymentWords);
  return (
    <FormPage>
      <Heading text={t('noBill')} />
    </FormPage>
  );
}
