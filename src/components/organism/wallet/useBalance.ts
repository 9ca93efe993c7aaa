import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ReadAnswer } from '@/api/call';
import { number, text } from '@/api/read';
import { useBusy } from '@/components/organism/useBusy';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { alert } from '@/platform/notices';
import { store, useAppSelector } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { askBalance, keepBalance, useIsUnread } from './balance';
import { grouped } from './rupiah';
import { accountIn, notIndonesian } from './walletAnswers';

const MINUTE = 60_000;

const hasWallet = () => text(store.getState().userData.ovraId) !== '';

/** Tells the user that only Indonesian numbers have a wallet. Ends when they have read it. */
export const tellNotIndonesian = () => alert(notIndonesian.title, notIndonesian.text);

/** Stores the balance of a wallet that exists, and tells users with a foreign number that they can't have one. */
function useKept() {
  const isTold = useRef(false);
  return async (answer: ReadAnswer) => {
    const account = accountIn(answer);
    if (account === 'there') keepBalance(answer.reply);
    if (account !== 'foreign' || isTold.current) return;
    await tellNotIndonesian();
    isTold.current = true;
  };
}

/**
 * The balance, as the wallet told it last. It is asked for whenever the user comes to the page, once a minute, after
 * each payment and by `refresh`. `take` handles the answer further.
 */
export function useBalance(take?: (answer: ReadAnswer) => Promise<unknown>) {
  const balance = number(useAppSelector(state => state.userData.balance)) ?? 0;
  const isUnread = useIsUnread();
  const hasChanged = useAppSelector(state => state.userData.refreshBalance);
  const { isBusy, busy } = useBusy();
  const loads = useRef(0);
  const [isAsked, setAsked] = useState(false);
  const keep = useKept();

  const load = async () => {
    store.dispatch(refreshBalance(false));
    if (!store.getState().auth.isLoggedIn) return;
    const answer = await askBalance().finally(() => setAsked(true));
    if (answer) await (take ?? keep)(answer);
  };
  // A load doesn't wait for the one before, whose answer may be out of date by now.
  const refresh = () => busy(load, String(loads.current++));
  const loadAtOnce = useEffectEvent(() => void refresh());

  useOnVisit(() => void refresh());
  useEffect(() => {
    // Several pages hear of a payment, but only the first one asks again.
    if (hasChanged && store.getState().userData.refreshBalance) loadAtOnce();
  }, [hasChanged]);
  useEffect(() => {
    const timer = setInterval(() => (hasWallet() ? loadAtOnce() : clearInterval(timer)), MINUTE);
    return () => clearInterval(timer);
  }, []);

  return {
    balance,
    /** The balance as text. A 0 that the wallet hasn't told may only mean that nothing is known. */
    amount: isUnread && balance === 0 ? '–' : grouped(balance),
    /** The last answer didn't tell the balance, so the shown one may be old. */
    isUnread,
    isBusy,
    /** The first request has ended, successfully or not. */
    isAsked,
    refresh,
  };
}
