import { createNavigatorFactory, TabRouter, useNavigationBuilder } from '@react-navigation/native';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { turnedTo } from '@/components/organism/zoom';
import { color } from '@/config/theme';
import { onDrag, touchedIn } from '@/platform/drag';
import { TopTabStrip, type TopTabsProps } from './TopTabStrip';

/**
 * In points: the way a finger moves before the page follows. Things on a page that can be dragged need less, so they
 * come first.
 */
const SLOP = 16;

/** Whether something scrolls or moves sideways itself: a drag on it doesn't move the page. */
function isKept(box: Element): boolean {
  if (box.scrollWidth <= box.clientWidth) return false;
  const { overflowX, touchAction } = getComputedStyle(box);
  return /auto|scroll/.test(overflowX) || touchAction === 'pan-y';
}

type RowProps = {
  /** The page in the middle. */
  shown: number;
  count: number;
  onTurn: (page: number) => void;
  children: ReactNode;
};

/** Pages side by side. They follow the finger, and stop with one of them in the middle. */
function Row({ shown, count, onTurn, children }: RowProps) {
  const row = useRef<HTMLDivElement>(null);
  /** The place that a finger holds the pages at, as a page number with fractions. */
  const [held, setHeld] = useState<number>();
  const at = (distance: number) => {
    const width = (row.current?.clientWidth ?? 0) / count;
    return Math.min(count - 1, Math.max(0, shown - distance / width));
  };
  const moved = useEffectEvent((distance: number) => setHeld(at(distance)));
  const released = useEffectEvent((distance: number, speed: number) => {
    setHeld(undefined);
    onTurn(turnedTo(shown, at(distance), speed, count));
  });
  useEffect(() => {
    const box = row.current;
    if (!box) return;
    const isMeant = (_way: number, touched: EventTarget | null) => !touchedIn(box, touched).some(isKept);
    return onDrag(box, { along: 'clientX', slop: SLOP, isMeant, moved, released });
  }, []);
  const isStill = held !== undefined || matchMedia('(prefers-reduced-motion: reduce)').matches;
  return (
    <div
      ref={row}
      style={{
        display: 'flex',
        flex: 1,
        minHeight: 0,
        width: `${100 * count}%`,
        touchAction: 'pan-y',
        transform: `translateX(${(-100 * (held ?? shown)) / count}%)`,
        transition: isStill ? 'none' : 'transform 250ms',
      }}
    >
      {children}
    </div>
  );
}

/**
 * Pages that follow the finger, as on phones. The package's own code for browsers takes every drag, even those meant
 * for something on the page, and loses count of its pages.
 */
function Pages({ children, tabs, height, lazy, first, isLight }: TopTabsProps & { children: ReactNode }) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(TabRouter, {
    children,
    initialRouteName: first,
  });
  const { index, routes } = state;
  const [seen, setSeen] = useState<readonly number[]>([]);
  if (!seen.includes(index)) setSeen([...seen, index]);

  const open = (page: number) => {
    const route = routes[page];
    if (route && page !== index) navigation.navigate(route.name);
  };

  return render(
    <div style={whole}>
      <TopTabStrip
        tabs={tabs}
        height={height}
        isLight={isLight}
        state={state}
        jumpTo={key => open(routes.findIndex(route => route.key === key))}
      />
      <Row shown={index} count={routes.length} onTurn={open}>
        {routes.map(({ key }, page) => (
          // Pages out of sight can't be reached by keys and screen readers either.
          <div
            key={key}
            inert={page !== index}
            aria-hidden={page !== index}
            style={{ position: 'relative', display: 'flex', flexDirection: 'column', width: `${100 / routes.length}%` }}
          >
            {(!lazy || seen.includes(page)) && descriptors[key]?.render()}
          </div>
        ))}
      </Row>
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
  // With "hidden", the browser could still scroll to a focused field on a page that is coming, and stay there.
  overflow: 'clip',
  backgroundColor: color.surface,
} as const;
