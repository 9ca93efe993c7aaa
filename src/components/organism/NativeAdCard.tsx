import { useState } from 'react';
import { settings } from '@/config/settings';
import { NativeAd } from '@/platform/ads';
import { os } from '@/platform/os';

const unit = settings.adUnits[os];

/** An advertisement among the rows of a list. If none can be loaded, it takes no space from then on. */
export function NativeAdCard() {
  const [visible, setVisible] = useState(unit !== '');
  return visible ? <NativeAd unit={unit} onFailed={() => setVisible(false)} /> : null;
}
