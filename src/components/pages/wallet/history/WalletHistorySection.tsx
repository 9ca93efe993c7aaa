/*
 * Keeps which of the wallet's histories is open and passes it, with the list of parts, to
 * HistoryList. Wallets from the shop get the first part only.
 */
import { useState } from 'react';
import { useTrait } from '@/config/traits';
import { reportEvent } from '@/platform/analytics';
import { useText } from '@/translations/useText';
import { HistoryList, type HistoryPart } from './HistoryList';

/** The wallet's histories. One part is open at a time, and loads again each time it opens. */
export function WalletHistorySection() {
  const t = useText('wallHomeScreen');
  const isFromShop = useTrait('walletFromShop');
  // A place, not the part itself: the parts are built anew on each render, and HistoryList
  // compares by identity, so a kept object would no longer match.
  const [openAt, setOpenAt] = useState<number>();
  const all: HistoryPart[] = [
    { label: t('transactionHistory'), history: 'wallet' },
    { label: t('sentRequests'), requests: 'sent' },
    { label: t('receivedRequests'), requests: 'received' },
    { label: t('digitalProductHistory'), history: 'biller' },
  ];
  const entries = isFromShop ? all.slice(0, 1) : all;

  const toggle = (entry: HistoryPart) => {
    const place = entries.indexOf(entry);
    if (place === 0) reportEvent('open_wallet_history');
    setOpenAt(place === openAt ? undefined : place);
  };
  return <HistoryList entries={entries} open={openAt === undefined ? undefined : entries[openAt]} onToggle={toggle} />;
}
