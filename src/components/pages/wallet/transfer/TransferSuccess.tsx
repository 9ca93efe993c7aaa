/*
 * Tells the user that the transfer succeeded and closes the page on request.
 */
import { HelpNote } from '@/components/organism/wallet/HelpNote';
import { SuccessPage } from '@/components/organism/wallet/SuccessPage';
import { usePage } from '@/navigation/go';

/**
 * One text broken by hand: its second sentence runs on from the first string into the second.
 */
const lines = ['Saldo kamu berhasil ditransfer. Tingkatkan', 'aktivitas transaksi kamu di OVRA'];

/** Says that the money has arrived. */
export function TransferSuccess() {
  const page = usePage();
  return (
    <SuccessPage title="Transfer Sukses" lines={lines} onClose={() => page.close()}>
      <HelpNote verb="hubungi" />
    </SuccessPage>
  );
}
