import { useEffect, useEffectEvent } from 'react';
import { SessionValidator } from '@/components/organism/session/SessionValidator';
import { SentrovaContactUploader, SentrovaTracker } from '@/components/organism/tracing/SentrovaTracker';
import { WalletChecks } from '@/components/organism/wallet/WalletChecks';
import { usePage } from '@/navigation/go';
import { updateCheck } from './updateCheck';

/** The checks that a home makes in the background. It draws nothing of its own. */
export function HomeChecks({ isHomeThere }: { isHomeThere: boolean }) {
  const page = usePage();
  const lookForUpdate = useEffectEvent(() => void updateCheck(page));
  useEffect(() => lookForUpdate(), []);
  return (
    <>
      <WalletChecks />
      <SentrovaContactUploader />
      {isHomeThere && <SessionValidator />}
      {isHomeThere && <SentrovaTracker />}
    </>
  );
}
