import { HelpNote } from '@/components/organism/wallet/HelpNote';
import { SuccessPage } from '@/components/organism/wallet/SuccessPage';
import { closePage, type ScreenProps } from '@/navigation/go';

const lines = ['Saldo kamu berhasil ditransfer. Tingkatkan', 'aktivitas transaksi kamu di OVRA'];

/** The money is there. */
export const TransferSuccess = (page: ScreenProps<'TransferSuccess'>) => (
  <SuccessPage title="Transfer Sukses" lines={lines} onClose={() => closePage(page)}>
    <HelpNote verb="hubungi" />
  </SuccessPage>
);
