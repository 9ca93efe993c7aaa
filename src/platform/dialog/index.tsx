import { createContext, type ReactNode, useContext, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Modal, Platform, StyleSheet, View } from 'react-native';
import { noOutline } from '@/config/theme';
import { useIsTurned } from '../isTurned';
import { newLine, useTurn } from '../turns';
import { returnInPlace } from './returning';

/** Dialogs that would open side by side. */
const Line = createContext(newLine());

type Props = {
  isVisible: boolean;
  /** What a screen reader says when it opens. */
  label?: string;
  fades?: boolean;
  /** The back key or Escape was pressed. */
  onDismiss?: () => void;
  /** It has gone, and the system can open something else. */
  onClosed?: () => void;
  children: ReactNode;
};

/** Android doesn't tell when a dialog is gone: there it is gone at once. */
const tellsWhenGone = Platform.OS !== 'android';

let open = 0;
export const isDialogOpen = () => open > 0;

/**
 * A layer over the whole screen that takes all touches. An iPhone shows only one of several side by side, and never the
 * others, so they wait for each other everywhere. What opens from inside a dialog stands on top of it.
 */
export function Dialog({ isVisible, label, fades = false, onDismiss, onClosed, children }: Props) {
  const [isThere, setThere] = useState(false);
  const isShown = useTurn(useContext(Line), isVisible || isThere) && isVisible;
  const [inside] = useState(newLine);
  const isTurned = useIsTurned();
  if (isShown && !isThere) setThere(true);

  const gone = () => {
    setThere(false);
    onClosed?.();
  };
  const hidden = useEffectEvent(() => {
    if (isThere && !tellsWhenGone) gone();
  });
  useEffect(() => {
    if (!isShown) hidden();
  }, [isShown]);

  useLayoutEffect(() => {
    if (isThere) returnInPlace();
  }, [isThere]);

  useEffect(() => {
    if (!isThere) return;
    open += 1;
    return () => {
      open -= 1;
    };
  }, [isThere]);

  if (!isThere) return null;
  return (
    <Modal
      visible={isShown}
      transparent
      animationType={fades ? 'fade' : 'none'}
      aria-label={label}
      onRequestClose={onDismiss}
      onDismiss={gone}
      // An iPhone would turn back for it.
      supportedOrientations={[isTurned ? 'landscape' : 'portrait']}
      statusBarTranslucent
      navigationBarTranslucent
    >
      <Line value={inside}>
        {/* Keys and screen readers begin here. */}
        <View tabIndex={-1} style={styles.whole}>
          {children}
        </View>
      </Line>
    </Modal>
  );
}

/** For dialogs that stand over whatever is open. They wait only for each other. */
export function OverDialogs({ children }: { children: ReactNode }) {
  const [line] = useState(newLine);
  return <Line value={line}>{children}</Line>;
}

const styles = StyleSheet.create({ whole: { flex: 1, ...noOutline } });
