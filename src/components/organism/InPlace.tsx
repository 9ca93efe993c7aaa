import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { ARRIVAL } from './loading/Pages';
import { useHasMoved } from './loading/useHasMoved';
import { useOnVisit } from './useOnVisit';

/** The keys of all places: new rows get places at the end, and the place of a row that has gone stays. */
const inPlace = (held: readonly string[], now: readonly string[]): readonly string[] =>
  held.some(key => now.includes(key)) ? [...held, ...now.filter(key => !held.includes(key))] : now;

type Props<Item> = {
  items: readonly Item[];
  keyOf: (item: Item) => string;
  row: (item: Item) => ReactNode;
  /**
   * The rows are being loaded. If the user has just come to the page, they take no press until that is done, or a moment
   * has passed.
   */
  isLoading?: boolean;
  /** The app is doing what the user has pressed, which may move rows. */
  isBusy?: boolean;
};

/** A short list whose rows don't move under a finger: only the user's own presses and visits move them. */
export function InPlace<Item>({ items, keyOf, row, isLoading = false, isBusy = false }: Props<Item>) {
  const [isArriving, setArriving] = useState(true);
  useOnVisit(() => setArriving(true));
  useEffect(() => {
    if (!isArriving) return;
    const timer = setTimeout(() => setArriving(false), isLoading ? ARRIVAL : 0);
    return () => clearTimeout(timer);
  }, [isArriving, isLoading]);

  const now = items.map(keyOf);
  const isFree = isArriving || isBusy;
  const [held, setHeld] = useState<{ keys: readonly string[]; isFree: boolean }>({ keys: now, isFree });
  // The result of a task is drawn together with its end.
  const keys = isFree || held.isFree ? now : inPlace(held.keys, now);
  if (held.isFree !== isFree || keys.join() !== held.keys.join()) setHeld({ keys, isFree });
  const hasMoved = useHasMoved(keys);
  const takesPresses = !hasMoved && !(isArriving && isLoading);

  return keys.map(key => {
    const item = items[now.indexOf(key)];
    return (
      <Place key={key} takesPresses={takesPresses}>
        {item && row(item)}
      </Place>
    );
  });
}

/** The place of a row. It keeps its size when the row has gone. */
function Place({ takesPresses, children }: { takesPresses: boolean; children: ReactNode }) {
  const [room, setRoom] = useState<{ width: number; height: number }>();
  if (!children) return <View style={room} />;
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setRoom({ width: layout.width, height: layout.height })}
      style={{ pointerEvents: takesPresses ? 'auto' : 'none' }}
    >
      {children}
    </View>
  );
}
