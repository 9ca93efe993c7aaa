import { Fragment, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, radius, space } from '@/config/theme';
import { Dialog } from '@/platform/dialog';
import { useIsInFront } from '@/platform/isInFront';
import { Sheet, SheetScroll } from '@/platform/sheet';
import { useWindowInsets } from '@/platform/systemBars';

export { SheetScroll };

type Props = {
  isVisible: boolean;
  /**
   * Called by the back key, a tap beside the sheet and a pull down. Without it only its own buttons close the sheet.
   */
  onDismiss?: () => void;
  label: string;
  /**
   * Takes most of the screen, whatever it holds: for a camera, or for lists that scroll by themselves. Such a list
   * takes `SheetScroll` as its scroll view, so that the finger pulls the sheet where there is nothing to scroll.
   */
  isTall?: boolean;
  /** Called when the sheet has gone. Only now an iPhone can open another dialog, a camera or a picker. */
  onClosed?: () => void;
  children: ReactNode;
};

/** A panel that rises from the lower edge. It goes up to the screen's sides; its content brings its own margins. */
export function BottomSheet({ isVisible, onDismiss, label, isTall = false, onClosed, children }: Props) {
  const { top, bottom } = useWindowInsets();
  const [isUp, setUp] = useState(isVisible);
  const [opening, setOpening] = useState({ isVisible, count: 0 });
  // A sheet that is opened again while it still sinks gets new content, as it does once it has sunk.
  if (opening.isVisible !== isVisible) setOpening({ isVisible, count: opening.count + Number(isVisible) });
  // The last content stays in the sheet while it sinks.
  const [content, setContent] = useState(children);
  const isInFront = useIsInFront();
  if (isVisible && !isUp) setUp(true);
  // Under another page the sheet closes at once: nobody would see it sink.
  if (!isVisible && isUp && !isInFront) setUp(false);
  if (isVisible && content !== children) setContent(children);

  return (
    <Dialog isVisible={isUp} isLeaving={!isVisible} label={label} onDismiss={onDismiss} onClosed={onClosed}>
      <Sheet
        isOpen={isVisible}
        onDismiss={onDismiss}
        onSunk={() => setUp(false)}
        style={[styles.panel, { marginTop: top + space.xxl, paddingBottom: bottom }, isTall && styles.tall]}
      >
        {onDismiss && <View style={styles.handle} />}
        <Fragment key={opening.count}>
          {isTall ? content : <SheetScroll style={styles.scroll}>{content}</SheetScroll>}
        </Fragment>
      </Sheet>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  panel: {
    flexShrink: 1,
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    overflow: 'hidden',
    backgroundColor: color.surface,
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
  },
  tall: { flexGrow: 1 },
  handle: {
    width: 36,
    height: 4,
    borderRadius: 2,
    marginVertical: space.s,
    alignSelf: 'center',
    backgroundColor: color.line,
  },
  scroll: { flexGrow: 0 },
});
