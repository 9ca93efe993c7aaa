import { QRCode } from '@/components/organism/scan/QRCode';
import { type ScreenProps, usePage } from '@/navigation/go';

export type ScanParams = { from?: string; fullUI?: boolean } | undefined;

/** The scanner as a page of its own. */
export const ScanPage = ({ route }: ScreenProps<'QRCode'>) => {
  const page = usePage();
  return <QRCode from={route.params?.from} fullUI closeModal={() => page.close()} />;
};
