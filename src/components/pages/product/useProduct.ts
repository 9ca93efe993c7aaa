import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useReply } from '@/components/organism/loading/useReply';
import { askProduct } from '@/components/organism/market/catalogue';
import { openMarket } from '@/components/organism/market/openMarket';
import { toast } from '@/platform/notices';
import { wordOf } from '@/translations/words';
import { words } from './words';

/**
 * The product of a page, and its chosen variant. If something is found out while another page covers this one, it waits
 * until the user is back.
 */
export function useProduct(productId: string, reloadsOnReturn: boolean) {
  const isInFront = useIsFocused();
  const { data, isLoading, hasFailed, reload } = useReply(signal => askProduct(productId, signal), productId);
  const product = data === 'gone' ? undefined : data;
  const variants = product?.variants ?? [];
  const [chosen, choose] = useState<string>();
  const variant = variants.find(({ _id }) => _id === chosen) ?? variants[0];
  // The first variant stays chosen, even if it stands elsewhere after the next load.
  if (chosen === undefined && variant) choose(variant._id);
  const isOtherNow = product !== undefined && chosen !== undefined && chosen !== variant?._id;

  const hasLeft = useRef(false);
  const comeBack = useEffectEvent(() => {
    if (hasLeft.current && reloadsOnReturn) reload();
  });
  useEffect(() => {
    if (isInFront) comeBack();
    else hasLeft.current = true;
  }, [isInFront]);

  useEffect(() => {
    if (!isInFront || data !== 'gone') return;
    openMarket();
    toast('This product is deleted', 'long');
  }, [isInFront, data]);

  const takeNext = useEffectEvent(() => {
    toast(wordOf(words, 'variantGone'), 'long');
    choose(variant?._id);
  });
  useEffect(() => {
    if (isInFront && isOtherNow) takeNext();
  }, [isInFront, isOtherNow]);

  return { product, variant, choose, isLoading, hasFailed, reload };
}
