import { type ComponentRef, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { noOutline } from '@/config/theme';
import { OverBars } from '../systemBars';
import type { LayerProps } from './Layer';

/** The child of the document's body that holds the dialog and nothing else. */
function partOf(element: Element): Element {
  let part = element;
  while (part.parentElement && part.parentElement !== document.body) part = part.parentElement;
  return part;
}

/** Gives the focus back, once the dialog has gone, to the element that had it before. */
function Returning() {
  const opener = useRef<HTMLElement>(undefined);

  // React Native's dialog gives the focus back between the ends of these two effects, even if the user is elsewhere by
  // then.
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
      // By now a list may have reused that button for a row further down: don't scroll there.
      if (document.activeElement === document.body) activeElement.focus({ preventScroll: true });
    };
  }, []);
  return null;
}

/**
 * The frame around a dialog's content. A browser's dialog keeps the focus inside, and gives it back when it has gone.
 * Both are held off here once the user has gone on to a field of the page: what they type there would be lost.
 */
export function Layer({ isLeaving, children }: LayerProps) {
  const layer = useRef<ComponentRef<typeof View>>(null);

  useLayoutEffect(() => {
    const element: unknown = layer.current;
    if (!(element instanceof HTMLElement)) return;
    const part = partOf(element);
    const isBack = !isLeaving && part.hasAttribute('inert');
    part.toggleAttribute('inert', isLeaving);
    // A dialog that is opened again while it closes takes the focus again.
    if (isBack) element.focus({ preventScroll: true });
  }, [isLeaving]);

  return (
    // The focus begins here, for keys and screen readers.
    <View ref={layer} tabIndex={-1} style={styles.whole}>
      {/* Comes first: a field among the others may take the focus as soon as it is drawn. */}
      <Returning />
      <OverBars>{children}</OverBars>
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1, ...noOutline } });
