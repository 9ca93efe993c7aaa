import { type ComponentRef, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { noOutline } from '@/config/theme';
import { OverBars } from '../systemBars';
import type { LayerProps } from './Layer';

/** The part of the document that a dialog has to itself. */
function partOf(element: Element): Element {
  let part = element;
  while (part.parentElement && part.parentElement !== document.body) part = part.parentElement;
  return part;
}

/** Gives the focus back, when the dialog has gone, to what had it before. */
function Returning() {
  const opener = useRef<HTMLElement>(undefined);

  // What is around this gives the focus back between the ends of these two effects, whoever has it by then.
  useLayoutEffect(
    () => () => {
      if (opener.current) opener.current.focus = () => undefined;
    },
    [],
  );
  useEffect(() => {
    const { activeElement } = document;
    if (!(activeElement instanceof HTMLElement)) return;
    opener.current = activeElement;
    return () => {
      Reflect.deleteProperty(activeElement, 'focus');
      // By now a list may have given that button to a row further down.
      if (document.activeElement === document.body) activeElement.focus({ preventScroll: true });
    };
  }, []);
  return null;
}

/**
 * What a dialog holds. An open one keeps the focus to itself, and gives it back when it has gone: both would take it from
 * a field that its user has gone on to meanwhile, and what they type there would be lost.
 */
export function Layer({ isLeaving, children }: LayerProps) {
  const layer = useRef<ComponentRef<typeof View>>(null);

  useLayoutEffect(() => {
    const element: unknown = layer.current;
    if (!(element instanceof HTMLElement)) return;
    const part = partOf(element);
    const isBack = !isLeaving && part.hasAttribute('inert');
    part.toggleAttribute('inert', isLeaving);
    // Who opens it again before it has gone goes on in it.
    if (isBack) element.focus({ preventScroll: true });
  }, [isLeaving]);

  return (
    // Keys and screen readers begin here.
    <View ref={layer} tabIndex={-1} style={styles.whole}>
      {/* First, since a field among the others may take the focus as it comes. */}
      <Returning />
      <OverBars>{children}</OverBars>
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1, ...noOutline } });
