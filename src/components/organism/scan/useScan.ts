import { useState } from 'react';
import { unlessLeft } from '@/api/asker';
import { call } from '@/api/call';
import { at, record, text } from '@/api/read';
import { useBusy } from '@/components/organism/useBusy';
import { goBack, replaceFront, showHome, usePage } from '@/navigation/go';
import { alert, toast } from '@/platform/notices';
import { store } from '@/store/store';
import { isKeyAtRisk, importKey as takeKey } from '@/tracing/identity';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { classifyScan, type Scan, type ScannedUser } from './classifyScan';
import { useClosed } from './useClosed';
import { checkInOrOut } from './visits';
import { words } from './words';

export type ScannerHost = {
  /** The place from which the scanner was opened. It decides where the user goes after importing a key. */
  from?: string;
  /** Closes the sheet or the page that the scanner is in. */
  closeModal?: () => void;
  /** Whether the scanner is a page of its own. */
  fullUI?: boolean;
};

type Of<Is extends Scan['is']> = Extract<Scan, { is: Is }>;

const say = (word: keyof typeof words) => wordOf(words, word);
const imported = () => {
  showHome();
  toast('Imported successfully');
};
const afterImport: Record<string, () => void> = { TestKit: goBack, sideBar: imported, homeScreen: imported };

/** Carries out what the scanner reads, one text at a time. */
export function useScan({ from = '', closeModal, fullUI }: ScannerHost) {
  const { isBusy, busy } = useBusy();
  const [error, setError] = useState('');
  const [user, setUser] = useState<ScannedUser>();
  const closed = useClosed();
  const page = usePage();

  const importKey = (scan: Of<'key'>) => {
    const take = () => {
      void takeKey(scan.key, scan.privateKey).catch(() => undefined);
      // A scanner that is a page is replaced, not closed.
      if (!fullUI) closeModal?.();
      (afterImport[from] ?? (() => replaceFront('StartSentroService')))();
    };
    // On the page of their own key, the user has come to import one. Anywhere else the code may be anybody's, so they
    // are asked.
    const isOnOwnPage = closeModal && !fullUI && from !== 'homeScreen';
    if (isOnOwnPage && !isKeyAtRisk()) return take();
    alert(say('importKey'), say(isKeyAtRisk() ? 'importUnsaved' : 'importText'), [
      { text: textOf('app', 'cancel'), style: 'cancel' },
      { text: say('import'), onPress: take },
    ]);
  };

  const askWallet = async ({ code }: Of<'merchant'>, { signal }: AbortController) => {
    const reply = await call('wallet.inquiryQR', { body: { qrCodeValue: code }, signal }).catch(unlessLeft);
    if (signal.aborted) return;
    if (text(at(reply, 'responseCode')) === '0000') {
      page.open('QRPayment', { data: record(reply), qrCode: code });
      closeModal?.();
    } else setError(reply ? text(at(reply, 'responseMessage', 'id')) || say('unknown') : textOf('app', 'noLine'));
  };

  const carryOut = async (scan: Scan) => {
    if (scan.is === 'key') importKey(scan);
    else if (scan.is === 'checkIn' || scan.is === 'checkOut') {
      setError((await checkInOrOut(scan, closed.current.signal)) ?? '');
    } else if (scan.is === 'merchant') await askWallet(scan, closed.current);
    else if (scan.is !== 'user') setError(say(scan.is));
    else if (scan.user.username === store.getState().userData.user.username) setError(say('ownCode'));
    else setUser(scan.user);
  };

  return {
    isBusy,
    /** The message for the last code, if it led nowhere. */
    error,
    setError,
    /** The person whose code was read. */
    user,
    setUser,
    read: (code: string) => {
      setError('');
      return busy(() => carryOut(classifyScan(code, store.getState().auth.isLoggedIn)));
    },
  };
}
