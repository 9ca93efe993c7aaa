import { lazy, Suspense } from 'react';
import { BottomSheet } from '@/components/organism/BottomSheet';
import { useText } from '@/translations/useText';

// It comes with the camera and its reader, which few need right at the start.
const Scanner = lazy(async () => ({ default: (await import('./QRCode')).QRCode }));

type Props = {
  isOpen: boolean;
  onClose: () => void;
  /** Who opens it; see `ScannerHost`. */
  from?: string;
};

/** The code scanner, over whatever page is open. */
export function ScanSheet({ isOpen, onClose, from }: Props) {
  const t = useText('app');
  return (
    <BottomSheet isVisible={isOpen} isTall onDismiss={onClose} label={t('scan')}>
      <Suspense>
        <Scanner from={from} closeModal={onClose} />
      </Suspense>
    </BottomSheet>
  );
}
