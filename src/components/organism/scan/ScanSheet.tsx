import { later } from '@/components/Layout/later';
import { BottomSheet } from '@/components/organism/BottomSheet';
import { beginScanning } from '@/platform/camera/begin';
import { useText } from '@/translations/useText';

// The scanner loads with the camera and its reader, which few users need right at the start.
const Scanner = later(async () => (await import('./QRCode')).QRCode);

/** If this fails, it is tried again when the sheet opens. */
function prepare() {
  void Scanner.fetch().catch(() => undefined);
  beginScanning();
}

/**
 * Props for the button that opens the scanner: it begins to load as soon as a finger touches it. Browsers report a
 * press only when the finger has rested.
 */
export const scannerTouch = { onPressIn: prepare, onPointerDown: prepare };

type Props = {
  isOpen: boolean;
  onClose: () => void;
  /** The place from which it was opened; see `ScannerHost`. */
  from?: string;
};

/** The code scanner, over whatever page is open. */
export function ScanSheet({ isOpen, onClose, from }: Props) {
  const t = useText('app');
  return (
    <BottomSheet isVisible={isOpen} isTall onDismiss={onClose} label={t('scan')}>
      <Scanner from={from} closeModal={onClose} />
    </BottomSheet>
  );
}
