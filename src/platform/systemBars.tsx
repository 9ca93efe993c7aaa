import { createContext, type ReactNode, use } from 'react';
import { View } from 'react-native';
import { type EdgeInsets, SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

const Window = createContext<EdgeInsets | undefined>(undefined);

/** How far the system's bars reach into the window, also for what stands beside them. */
export function useWindowInsets(): EdgeInsets {
  const here = useSafeAreaInsets();
  return use(Window) ?? here;
}

/**
 * Ends where the system's lower bar begins, or those at the sides of a turned phone. Whatever lies in it hears of no such
 * bars, so nobody leaves room for them a second time.
 */
export function BesideBars({ children }: { children: ReactNode }) {
  const window = useWindowInsets();
  const { top, bottom, left, right } = useSafeAreaInsets();
  return (
    <Window value={window}>
      <SafeAreaInsetsContext value={{ top, bottom: 0, left: 0, right: 0 }}>
        <View style={{ flex: 1, marginBottom: bottom, marginLeft: left, marginRight: right }}>{children}</View>
      </SafeAreaInsetsContext>
    </Window>
  );
}

/** For what covers the whole window, such as a dialog: its content hears of the bars again. */
export function OverBars({ children }: { children: ReactNode }) {
  const window = use(Window);
  return window ? <SafeAreaInsetsContext value={window}>{children}</SafeAreaInsetsContext> : children;
}
