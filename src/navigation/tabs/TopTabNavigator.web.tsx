import { createNavigatorFactory, TabRouter, useNavigationBuilder } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { turnedTo } from '@/components/organism/zoom';
import { color } from '@/config/theme';
import { TopTabStrip, type TopTabsProps } from './TopTabStrip';

const DURATION = 250;

/** A drag on what scrolls sideways moves only that, not the page as well. */
function keepDrags(page: HTMLElement | null) {
  const touch = (event: PointerEvent) => {
    let touched = event.target instanceof Element ? event.target : null;
    for (; touched && touched !== page; touched = touched.parentElement) {
      const scrolls =
        touched.scrollWidth > touched.clientWidth && /auto|scroll/.test(getComputedStyle(touched).overflowX);
      if (scrolls) return event.stopPropagation();
    }
  };
  page?.addEventListener('pointerdown', touch);
  return () => page?.removeEventListener('pointerdown', touch);
}

/**
 * The pages follow the finger here as on phones. The package's own form for browsers takes every drag, also those that
 * something on the page is there for, and loses count of its pages.
 */
function Pages({ children, tabs, height, lazy, first, isLight }: TopTabsProps & { children: ReactNode }) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(TabRouter, {
    children,
    initialRouteName: first,
  });
  const { width } = useWindowDimensions();
  const { index, routes } = state;
  /** Which page is in the middle, with fractions while they move. */
  const at = useSharedValue(index);
  const [seen, setSeen] = useState<readonly number[]>([]);
  if (!seen.includes(index)) setSeen([...seen, index]);

  const open = (page: number) => {
    const route = routes[page];
    if (route && page !== index) navigation.navigate(route.name);
  };
  useEffect(() => at.set(withTiming(index, { duration: DURATION })), [index, at]);

  const drag = usePanGesture({
    maxPointers: 1,
    // What can be dragged on a page goes first.
    activeOffsetX: [-16, 16],
    failOffsetY: [-12, 12],
    onUpdate: ({ translationX }) => at.set(Math.min(routes.length - 1, Math.max(0, index - translationX / width))),
    onDeactivate: ({ velocityX }) => {
      const next = turnedTo(index, at.get(), velocityX, routes.length);
      if (next === index) at.set(withTiming(index, { duration: DURATION }));
      else scheduleOnRN(open, next);
    },
  });
  const row = useAnimatedStyle(() => ({ transform: [{ translateX: -at.get() * width }] }));

  return render(
    <div style={whole}>
      <TopTabStrip
        tabs={tabs}
        height={height}
        isLight={isLight}
        state={state}
        jumpTo={key => open(routes.findIndex(route => route.key === key))}
      />
      <GestureDetector gesture={drag} touchAction="pan-y" userSelect="auto" enableContextMenu>
        <Animated.View style={[styles.row, { width: width * routes.length }, row]}>
          {routes.map(({ key }, page) => (
            // What isn't in sight can't be reached by keys and screen readers either.
            <div
              key={key}
              ref={keepDrags}
              inert={page !== index}
              aria-hidden={page !== index}
              style={{ position: 'relative', display: 'flex', flexDirection: 'column', width }}
            >
              {(!lazy || seen.includes(page)) && descriptors[key]?.render()}
            </div>
          ))}
        </Animated.View>
      </GestureDetector>
    </div>,
  );
}

const Tab = createNavigatorFactory(Pages)();

export const TopTabNavigator = (props: TopTabsProps) => (
  <Tab.Navigator {...props}>
    {props.tabs.map(({ name, component }) => (
      <Tab.Screen key={name} name={name} component={component} />
    ))}
  </Tab.Navigator>
);

const whole = {
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minHeight: 0,
  // Hidden, the browser would still scroll to a field that takes the focus while its page is coming, and stay there.
  overflow: 'clip',
  backgroundColor: color.surface,
} as const;

const styles = StyleSheet.create({ row: { flex: 1, flexDirection: 'row' } });
