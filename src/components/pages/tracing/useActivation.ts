import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useLoginGate } from '@/components/organism/session/useLoginGate';
import { useBusy } from '@/components/organism/useBusy';
import { signInFirst } from '@/navigation/go';
import { bluetoothState, onBluetooth } from '@/platform/bluetooth';
import { alert } from '@/platform/notices';
import { activateTracing, hasRadio, offerBluetooth } from '@/tracing/service';
import { useWords } from '@/translations/words';
import { askForWarnings, mayLookForOthers } from './permissions';
import { words } from './words';

/** Switches tracing on for the signed-in user, and asks for all permissions that it needs. */
export function useActivation(onDone: () => void) {
  const w = useWords(words);
  // Needs an account: the phone is registered with its user's token.
  const { requireLogin, loginPrompt } = useLoginGate(signInFirst);
  const { busy } = useBusy();
  const [isSigning, setSigning] = useState(false);
  /** The user has pressed the button, but Bluetooth is still off. */
  const isWaiting = useRef(false);

  const isReady = async () => {
    if (!hasRadio) return true;
    if (!(await mayLookForOthers())) return false;
    if ((await bluetoothState()) === 'off') await offerBluetooth();
    const isOn = (await bluetoothState()) === 'on';
    isWaiting.current = !isOn;
    return isOn;
  };
  const activate = async () => {
    if (!(await isReady())) return;
    if (hasRadio) await askForWarnings();
    setSigning(true);
    const isActive = await activateTracing().catch(() => false);
    setSigning(false);
    if (isActive) onDone();
    else alert('Sentrova', w('notStarted'));
  };
  const start = () => requireLogin(() => void busy(activate));

  const goOn = useEffectEvent(() => {
    if (!isWaiting.current) return;
    isWaiting.current = false;
    start();
  });
  useEffect(() => (hasRadio ? onBluetooth(state => state === 'on' && goOn()) : undefined), []);

  return { start, isSigning, loginPrompt };
}
