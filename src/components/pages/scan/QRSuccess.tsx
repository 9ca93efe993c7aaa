/*
 * Fills the shared success page with a title and two fixed lines about a finished transaction, and
 * closes the page through `usePage`.
 */
import { SuccessPage } from '@/components/organism/wallet/SuccessPage';
import { color } from '@/config/theme';
import { usePage } from '@/navigation/go';

const lines = ['Selamat...Anda telah menyelesaikan', 'transaksi di merchant kami'];

/** Says that the shop has its money. */
export function QRSuccess() {
  const page = usePage();
  return (
    <SuccessPage title="Transaksi Berhasil" titleColor={color.success} lines={lines} onClose={() => page.close()} />
  );
}
