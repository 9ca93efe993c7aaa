import { QRCode } from '@/components/organism/scan/QRCode';
import { closePage, type ScreenProps } from '@/navigation/go';

export type ScanParams = { from?: string; fullUI?: boolean } | undefined;

/** The scanner as a page of its own. */
export const ScanPage = (page: ScreenProps<'QRCode'>) => (
  <QRCode from={page.route.params?.from} fullUI closeModal={() => closePage(page)} />
);
