import { useEffect } from 'react';
import { phone } from '@/platform/device/phone';

/** No browser can hide a page: the simulated phone tells that it would. */
export function useHiddenPage() {
  useEffect(() => {
    const page = Symbol();
    phone.hiddenPages.add(page);
    return () => void phone.hiddenPages.delete(page);
  }, []);
}
