import { useEffect, useEffectEvent, useState } from 'react';
import { Modal, type ModalProps, Platform } from 'react-native';

type Props = ModalProps & { visible: boolean; onDismiss: () => void };

/** In milliseconds: an iPhone shows a dialog within this time, or never. */
const SHOWS = 1000;

/**
 * An iPhone shows and hides dialogs in its own time. It never reports the end of a dialog that was hidden before it was
 * shown, so each step waits for the one before. While a view of the system's, such as a picker, is open or closing, an
 * iPhone ignores a new dialog without a word: then it is asked again.
 */
function IphoneDialog({ visible, onDismiss, ...props }: Props) {
  const [step, setStep] = useState<'closed' | 'opening' | 'open' | 'closing'>('closed');
  const [attempt, setAttempt] = useState(1);
  if (step === 'closed' && visible) setStep('opening');
  if (step === 'open' && !visible) setStep('closing');

  const gone = () => {
    setStep('closed');
    onDismiss();
  };
  const refused = useEffectEvent(() => (visible ? setAttempt(attempt + 1) : gone()));
  useEffect(() => {
    if (step !== 'opening') return;
    const timer = setInterval(refused, SHOWS);
    return () => clearInterval(timer);
  }, [step]);

  return (
    <Modal
      // A new key makes React Native ask the iPhone again.
      key={attempt}
      visible={step === 'opening' || step === 'open'}
      onShow={() => setStep('open')}
      onDismiss={gone}
      {...props}
    />
  );
}

/** A dialog of the phone's or the browser's own. */
export const SystemDialog: (props: Props) => React.ReactNode = Platform.OS === 'ios' ? IphoneDialog : Modal;
