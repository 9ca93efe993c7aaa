import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { Platform } from 'react-native';
import { emitter } from '../emitter';
import { useIsInFront } from '../isInFront';
import { useIsTurned } from '../isTurned';
import { OnTop } from '../notices/OnTop';
import { useIsTold } from '../notices/useIsTold';
import { sceneChanged } from '../secondTaps/scene';
import { takingTurns, useTurn } from '../turns';
import { Held } from './held';
import { Layer } from './Layer';
import { SystemDialog } from './SystemDialog';

export { useHeld, useHeldText } from './held';
export { Layer } from './Layer';

/** Dialogs that would open side by side. */
const Turns = createContext(takingTurns());

type Props = {
  isVisible: boolean;
  /** It is still to be seen, but its user is done with it. */
  isLeaving?: boolean;
  /** What a screen reader says when it opens. */
  label?: string;
  fades?: boolean;
  /** The back key or Escape was pressed. */
  onDismiss?: () => void;
  /** Called when the dialog has gone, and the system can open something else. */
  onClosed?: () => void;
  children: ReactNode;
};

/** Whether the dialog around is to stay. Those inside it go first. */
const Stays = createContext(true);

/** Whether a dialog stands over all others. */
const Over = createContext(false);

let open = 0;
const changed = emitter();
export const isDialogOpen = () => open > 0;
export const useIsDialogOpen = () => useSyncExternalStore(changed.listen, isDialogOpen, isDialogOpen);

/**
 * A layer over the whole screen that takes all touches. An iPhone shows only one of several side by side, and never the
 * others, so they wait for each other everywhere. What opens from inside a dialog stands on top of it. While another
 * page lies over its own, it is taken down, and is there again for who comes back.
 */
export function Dialog({ isVisible, isLeaving = false, label, fades = false, onDismiss, onClosed, children }: Props) {
  const [isThere, setThere] = useState(false);
  const isInFront = useIsInFront();
  const isNotice = useContext(Over);
  // Phones put the newest dialog on top. What opens now would lie over what is to be read first.
  const isCovered = useIsTold() && !isNotice && !isThere;
  const isWanted = useContext(Stays) && isInFront && isVisible && !isCovered;
  const isShown = useTurn(useContext(Turns), isWanted || isThere) && isWanted;
  // An iPhone's own dialogs can't stand over others.
  const isOver = isNotice && Platform.OS === 'ios';
  // Android doesn't tell when a dialog is gone: there it is gone at once.
  const tellsWhenGone = Platform.OS !== 'android' && !isOver;
  const [inside] = useState(takingTurns);
  const holdsOther = useSyncExternalStore(inside.listen, () => inside.first() !== undefined);
  const [held, setHeld] = useState(() => new Map<string, string>());
  /** Whether its owner has still to hear that it has gone. */
  const isOwed = useRef(false);
  const isTurned = useIsTurned();
  if (isShown && !isThere) setThere(true);

  const close = () => {
    // What its owner does next may be another dialog, and that waits for the user too.
    if (isVisible || !isInFront || !isOwed.current) return;
    isOwed.current = false;
    setHeld(new Map());
    onClosed?.();
  };
  const gone = () => {
    setThere(false);
    close();
  };
  const hidden = useEffectEvent(() => {
    if (isThere && !tellsWhenGone) gone();
  });
  useEffect(() => {
    if (!isShown) hidden();
  }, [isShown]);
  const isGoing = isThere && (isLeaving || !isShown);
  useEffect(() => {
    // From now on browsers let taps through to what lies under it.
    if (isGoing) sceneChanged();
  }, [isGoing]);
  const closedWhileCovered = useEffectEvent(() => {
    if (!isThere) close();
  });
  useEffect(() => {
    if (isInFront && !isVisible) closedWhileCovered();
  }, [isInFront, isVisible]);

  useEffect(() => {
    if (!isThere) return;
    isOwed.current = true;
    open += 1;
    changed.send();
    sceneChanged();
    return () => {
      open -= 1;
      changed.send();
      sceneChanged();
    };
  }, [isThere]);

  if (!isThere) return null;
  const content = (
    <Turns value={inside}>
      <Held value={held}>
        <Stays value={isShown}>
          <Layer isLeaving={isGoing}>{children}</Layer>
        </Stays>
      </Held>
    </Turns>
  );
  if (isOver) return isShown && <OnTop takesAll>{content}</OnTop>;
  return (
    <SystemDialog
      // An iPhone that hides it with another one on top takes away only that one.
      visible={isShown || holdsOther}
      transparent
      // Nothing of it stays over the page that covers its own.
      animationType={fades && isInFront ? 'fade' : 'none'}
      aria-label={label}
      onRequestClose={onDismiss}
      onDismiss={gone}
      // An iPhone would turn back for it.
      supportedOrientations={[isTurned ? 'landscape' : 'portrait']}
      statusBarTranslucent
      navigationBarTranslucent
    >
      {content}
    </SystemDialog>
  );
}

/** For dialogs that stand over whatever is open. They wait only for each other. */
export function OverDialogs({ children }: { children: ReactNode }) {
  const [turns] = useState(takingTurns);
  return (
    <Over value>
      <Turns value={turns}>{children}</Turns>
    </Over>
  );
}
