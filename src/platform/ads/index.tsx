/*
 * Sets up the ad service for builds that have an ad unit for the running system, and offers the
 * component that shows an ad. Both reach the service's package only through dynamic imports.
 */
import type { ReactNode } from 'react';
import { buildSettings } from '@/platform/build';
import { laterPart } from '@/platform/laterPart';
import { os } from '@/platform/os';
import { noAds } from './noAds';

export type NativeAdProps = { unit: string; onFailed: () => void };

// The service starts as soon as its code loads, so builds without ads never load it.
const LoadedAd = laterPart(async () => (await import('./LoadedAd')).LoadedAd);

export async function configureAds(): Promise<void> {
  if (!buildSettings().adUnits[os]) return noAds();
  const { MobileAds } = await import('react-native-google-mobile-ads');
  // Awaited before initialize, so that the service already has this configuration when it starts.
  await MobileAds().setRequestConfiguration({
    testDeviceIdentifiers: [''],
    tagForChildDirectedTreatment: false,
    tagForUnderAgeOfConsent: false,
  });
  await MobileAds().initialize();
}

export const NativeAd = (props: NativeAdProps): ReactNode => <LoadedAd {...props} />;
