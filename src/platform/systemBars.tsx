import { createContext, type ReactNode, use } from 'react';
import { View } from 'react-native';
import { type EdgeInsets, SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

const Window = createContext<EdgeInsets | undefined>(undefined);

/** The parts of the window that the system's bars cover, even for components that `BesideBars` keeps clear of them. */
export function useWindowInsets(): EdgeInsets {
  const here = useSafeAreaInsets();
  return use(Window) ?? here;
}

/**
 * Ends at the system's lower bar, or at those beside a turned phone. Components inside get no insets for these bars, so
 * that they don't leave room a second time.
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

/** For views that cover the whole window, such as dialogs: their content gets the insets again. */
export function OverBars({ children }: { children: ReactNode }) {
  const window = use(Window);
  return window ? <SafeAreaInsetsContext value={window}>{children}</SafeAreaInsetsContext> : children;
}
