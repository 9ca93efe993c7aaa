import { type ComponentRef, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { color } from '@/config/theme';
import { onDrag, touchedIn } from '../drag';
import { DURATION, isPulledShut, type SheetProps } from './sheet';

export { ScrollView as SheetScroll } from 'react-native';

type Box = ComponentRef<typeof View>;
const element = (box: Box | null) =>
  typeof HTMLElement !== 'undefined' && box instanceof HTMLElement ? box : undefined;

/** In points: a shorter movement isn't a drag yet. */
const SLOP = 6;

/** Keeps the lower edge above the keyboard, which covers the page without changing its height. */
function stayAboveKeyboard(frame: HTMLElement) {
  const view = window.visualViewport;
  const adjust = () => {
    const covered = view?.scale === 1 ? window.innerHeight - view.height - view.offsetTop : 0;
    frame.style.paddingBottom = `${Math.max(0, covered)}px`;
    const { activeElement } = document;
    if (covered > 0 && frame.contains(activeElement)) activeElement?.scrollIntoView({ block: 'nearest' });
  };
  adjust();
  view?.addEventListener('resize', adjust);
  return () => view?.removeEventListener('resize', adjust);
}

/** A panel that rises over the page, follows the finger and closes when it is pulled down. */
export function Sheet({ isOpen, onDismiss, onSunk, style, children }: SheetProps) {
  const frame = useRef<Box>(null);
  const shade = useRef<Box>(null);
  const panel = useRef<Box>(null);
  const height = () => element(panel.current)?.offsetHeight ?? 0;

  /** Moves the panel to that distance below its open position, and returns the animations. */
  const put = useEffectEvent((below: number, isSliding: boolean) => {
    const moving = [element(panel.current), element(shade.current)].filter(box => box !== undefined);
    const [sheet, dark] = moving;
    if (!sheet || !dark) return [];
    const isStill = !isSliding || matchMedia('(prefers-reduced-motion: reduce)').matches;
    const transition = isStill ? 'none' : `${DURATION}ms cubic-bezier(0.2, 0.7, 0.3, 1)`;
    for (const { style } of moving) style.transition = transition;
    sheet.style.transform = `translateY(${below}px)`;
    dark.style.opacity = `${1 - below / sheet.offsetHeight}`;
    return moving.flatMap(box => box.getAnimations());
  });

  const start = useEffectEvent(() => void put(height(), false));
  const rise = useEffectEvent(() => void put(0, true));
  const sink = useEffectEvent(() => {
    // An animation is broken off when the sheet opens again: then it hasn't sunk.
    Promise.all(put(height(), true).map(({ finished }) => finished)).then(onSunk, () => undefined);
  });
  const moved = useEffectEvent((distance: number) => void (onDismiss && put(Math.max(0, distance), false)));
  const released = useEffectEvent((distance: number, speed: number) => {
    if (isPulledShut(Math.max(0, distance), height(), speed)) onDismiss?.();
    // The owner may keep the sheet open, for example after a question: then it rises again.
    setTimeout(() => stay());
  });
  const stay = useEffectEvent(() => void (isOpen && rise()));

  useLayoutEffect(() => start(), []);
  useEffect(() => (isOpen ? rise() : sink()), [isOpen]);
  useEffect(() => {
    const sheet = element(panel.current);
    const whole = element(frame.current);
    if (!sheet || !whole) return;
    sheet.style.userSelect = 'none';
    // A scrolled list follows the finger first, until it is back at its top.
    const isMeant = (way: number, touched: EventTarget | null) =>
      way > 0 && touchedIn(sheet, touched).every(({ scrollTop }) => scrollTop <= 0);
    const pull = onDrag(sheet, { along: 'clientY', slop: SLOP, isMeant, moved, released });
    const endings = [pull, stayAboveKeyboard(whole)];
    return () => {
      for (const end of endings) end();
    };
  }, []);

  return (
    <View ref={frame} style={styles.frame}>
      <View ref={shade} style={styles.shade}>
        <Pressable style={StyleSheet.absoluteFill} onPress={onDismiss} tabIndex={-1} aria-hidden />
      </View>
      <View ref={panel} style={style}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, justifyContent: 'flex-end' },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: color.shade },
});
