import { type ComponentRef, type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { useShowPart } from '@/components/Layout/FormPage';

/** The place of a field. It comes into view when the field is marked, also when it was marked before. */
export function Marked({ mark, children }: { mark: number; children: ReactNode }) {
  const place = useRef<ComponentRef<typeof View>>(null);
  const showPart = useShowPart();
  const show = useEffectEvent(() => showPart(place.current));
  useEffect(() => {
    if (mark) show();
  }, [mark]);
  return <View ref={place}>{children}</View>;
}
