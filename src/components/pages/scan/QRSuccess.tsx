import { SuccessPage } from '@/components/organism/wallet/SuccessPage';
import { color } from '@/config/theme';
import { closePage, type ScreenProps } from '@/navigation/go';

const lines = ['Selamat...Anda telah menyelesaikan', 'transaksi di merchant kami'];

/** The shop has its money. */
export const QRSuccess = (page: ScreenProps<'QRSuccess'>) => (
  <SuccessPage title="Transaksi Berhasil" titleColor={color.success} lines={lines} onClose={() => closePage(page)} />
);
