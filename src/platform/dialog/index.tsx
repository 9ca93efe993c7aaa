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

/** The queue of dialogs that would open side by side. */
const Turns = createContext(takingTurns());

type Props = {
  isVisible: boolean;
  /** It is still visible, but its user has finished with it. */
  isLeaving?: boolean;
  /** Said by a screen reader when the dialog opens. */
  label?: string;
  fades?: boolean;
  /** The back key or Escape was pressed. */
  onDismiss?: () => void;
  /** Called when the dialog has gone, and the system can open something else. */
  onClosed?: () => void;
  children: ReactNode;
};

/** Whether the dialog around this one stays open. Dialogs inside a closing one close first. */
const Stays = createContext(true);

/** Whether a dialog stands over all others. */
const Over = createContext(false);

let open = 0;
const changed = emitter();
export const isDialogOpen = () => open > 0;
export const useIsDialogOpen = () => useSyncExternalStore(changed.listen, isDialogOpen, isDialogOpen);

/**
 * A layer over the whole screen that takes all touches. An iPhone shows only one of several dialogs side by side, so
 * they wait for each other on all systems. A dialog that opens from inside another one stands on top of it. While
 * another page covers its own, a dialog is taken down; it is there again when the user comes back.
 */
export function Dialog({ isVisible, isLeaving = false, label, fades = false, onDismiss, onClosed, children }: Props) {
  const [isThere, setThere] = useState(false);
  const isInFront = useIsInFront();
  const isNotice = useContext(Over);
  // Phones put the newest dialog on top: this one would cover a notice that has to be read first.
  const isCovered = useIsTold() && !isNotice && !isThere;
  const isWanted = useContext(Stays) && isInFront && isVisible && !isCovered;
  const isShown = useTurn(useContext(Turns), isWanted || isThere) && isWanted;
  // An iPhone's own dialogs can't stand over others.
  const isOver = isNotice && Platform.OS === 'ios';
  // Android doesn't report the end of a dialog: there it is gone at once.
  const tellsWhenGone = Platform.OS !== 'android' && !isOver;
  const [inside] = useState(takingTurns);
  const holdsOther = useSyncExternalStore(inside.listen, () => inside.first() !== undefined);
  const isOpened = isVisible && !isLeaving;
  const [held, setHeld] = useState(() => ({ isOpened, texts: new Map<string, string>() }));
  if (held.isOpened !== isOpened) setHeld({ isOpened, texts: isOpened ? new Map() : held.texts });
  /** Whether `onClosed` has still to be called. */
  const isOwed = useRef(false);
  const isTurned = useIsTurned();
  if (isShown && !isThere) setThere(true);

  const close = () => {
    // The owner's next step may be another dialog, so it waits until the user is on this page.
    if (isVisible || !isInFront || !isOwed.current) return;
    isOwed.current = false;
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
    // From now on browsers let taps through to the page below.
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
      <Held value={held.texts}>
        <Stays value={isShown}>
          <Layer isLeaving={isGoing} onDismiss={onDismiss}>
            {children}
          </Layer>
        </Stays>
      </Held>
    </Turns>
  );
  if (isOver) return isShown && <OnTop takesAll>{content}</OnTop>;
  return (
    <SystemDialog
      // Stays while another dialog stands on it: an iPhone would hide only that one.
      visible={isShown || holdsOther}
      transparent
      // No fading when another page comes: nothing of the dialog may stay over it.
      animationType={fades && isInFront ? 'fade' : 'none'}
      aria-label={label}
      onRequestClose={onDismiss}
      onDismiss={gone}
      // An iPhone would turn back to upright for the dialog.
      supportedOrientations={[isTurned ? 'landscape' : 'portrait']}
      statusBarTranslucent
      navigationBarTranslucent
    >
      {content}
    </SystemDialog>
  );
}

/** For dialogs that stand over all others. They wait only for each other. */
export function OverDialogs({ children }: { children: ReactNode }) {
  const [turns] = useState(takingTurns);
  return (
    <Over value>
      <Turns value={turns}>{children}</Turns>
    </Over>
  );
}
