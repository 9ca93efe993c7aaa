import { useEffect } from 'react';
import { phone } from '@/platform/device/phone';

/** No browser can hide a page: the simulated phone tells that it would. */
export function useHiddenPage() {
  useEffect(() => {
    phone.hiddenPages += 1;
    return () => {
      phone.hiddenPages -= 1;
    };
  }, []);
}
