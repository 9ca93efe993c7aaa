import { useEffect } from 'react';
import { noAds } from './noAds';

export type NativeAdProps = { unit: string; onFailed: () => void };

export const configureAds = async (): Promise<void> => noAds();

/** The ads of phones don't exist in a browser. */
export function NativeAd({ onFailed }: NativeAdProps) {
  useEffect(() => onFailed(), [onFailed]);
  return null;
}
