import { type ReactNode, useEffect } from 'react';
import { CurvedSheet } from '@/components/Layout/CurvedSheet';
import { Waiting } from '@/components/Layout/Waiting';
import { EmptyNote } from '@/components/organism/EmptyNote';
import { useFeatureSwitches } from '@/components/organism/featureSwitches';
import { reportEvent } from '@/platform/analytics';
import { deviceInfo } from '@/platform/os';

/** The ground of the television pages. Builds that are newer than the service allows show no television yet. */
export function TelevisionGate({ children }: { children: ReactNode }) {
  const { lastBuildWithTv } = useFeatureSwitches();
  useEffect(() => reportEvent('open_tv'), []);
  const shown =
    lastBuildWithTv === undefined ? (
      <Waiting />
    ) : lastBuildWithTv < deviceInfo.build ? (
      <EmptyNote text=" Coming Soon.." />
    ) : (
      children
    );
  return <CurvedSheet>{shown}</CurvedSheet>;
}
