import { useEffect } from 'react';
import { SessionValidator } from '@/components/organism/session/SessionValidator';
import { SentrovaContactUploader, SentrovaTracker } from '@/components/organism/tracing/SentrovaTracker';
import { WalletChecks } from '@/components/organism/wallet/WalletChecks';
import { updateCheck } from './updateCheck';

/** What the home looks after beside what it shows. */
export function HomeChecks({ isHomeThere }: { isHomeThere: boolean }) {
  useEffect(() => void updateCheck(), []);
  return (
    <>
      <WalletChecks />
      <SentrovaContactUploader />
      {isHomeThere && <SessionValidator />}
      {isHomeThere && <SentrovaTracker />}
    </>
  );
}
