/*
 * Turns the list of pending notices into what the user sees. Alerts and option sheets go through
 * the dialog layer, and the passing kinds (toast, work, warning, banner) are drawn together in a
 * layer on top. The list is the shared state: the components here get a notice's fields as props
 * and ask for its removal by `id`, and an alert disappears when its notice leaves the list. An
 * option sheet first closes by its own state and is dismissed after that. `Arrive` moves
 * everything in except the sheets.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, Animated, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useInFront } from '@/navigation/go';
import { Dialog, OverDialogs, useIsDialogOpen } from '@/platform/dialog';
import { InFront } from '@/platform/isInFront';
import { type AlertButton, dismiss, isDialog, type Notice, useNotices } from '@/platform/notices';
import { OnTop } from '@/platform/notices/OnTop';
import { hasNativeDriver } from '@/platform/os';
import { BottomSheet } from './BottomSheet';
import { Icon } from './Icon';
import { LongText } from './LongText';
import { Shade } from './Overlay';
import { Text } from './Text';

/**
 * Picks the one kind out of the union, so each component below gets exactly the fields of its own
 * notice.
 */
type Of<Kind extends Notice['kind']> = Extract<Notice, { kind: Kind }>;

/** Draws all messages to the user over whatever is open: dialogs one at a time, the others beside them. */
export function NoticeHost() {
  const notices = useNotices();
  // A function, asked once for each dialog. A notice without a page counts as in front wherever
  // the user is.
  const isInFront = useInFront();
  const passing = notices.filter(notice => !isDialog(notice));
  return (
    <>
      <OverDialogs>
        {notices.map(
          notice =>
            (notice.kind === 'alert' || notice.kind === 'sheet') && (
              <InFront key={notice.id} value={notice.page === undefined || isInFront(notice.page)}>
                {notice.kind === 'alert' ? <AlertDialog {...notice} /> : <OptionSheet {...notice} />}
              </InFront>
            ),
        )}
      </OverDialogs>
      {passing.length > 0 && (
        <OnTop>
          {passing.map(notice => {
            // Each test narrows the notice to one kind, which lets its fields be spread as typed
            // props.
            if (notice.kind === 'toast') return <Toast key={notice.id} {...notice} />;
            if (notice.kind === 'work') return <Work key={notice.id} {...notice} />;
            if (notice.kind === 'warning') return <Warning key={notice.id} {...notice} />;
            return notice.kind === 'banner' && <Banner key={notice.id} {...notice} />;
          })}
        </OnTop>
      )}
    </>
  );
}

/** Brings its content in from the given distance; from above when that is negative. */
function Arrive({ from, style, children }: { from: number; style?: StyleProp<ViewStyle>; children: ReactNode }) {
  // Made once and kept across renders; a new value on each render would start again from 0.
  const [here] = useState(() => new Animated.Value(0));
  const [moving, setMoving] = useState(true);
  // `here` never changes, so this runs once, when the content appears. A new text in the same
  // notice doesn't move it again.
  useEffect(() => {
    Animated.timing(here, { toValue: 1, duration: 180, useNativeDriver: hasNativeDriver }).start(() =>
      setMoving(false),
    );
  }, [here]);
  // With `from` at -60 the box starts 60 above its place, is 30 above it when `here` is 0.5, and
  // ends at 0.
  const translateY = here.interpolate({ inputRange: [0, 1], outputRange: [from, 0] });
  // Only a moving box is a layer of its own: browsers draw the shadow under a layer's round corners twice.
  const motion = moving && { opacity: here, transform: [{ translateY }] };
  return <Animated.View style={[style, motion]}>{children}</Animated.View>;
}

/** More or longer buttons than this stand one below the other. */
const ROW = { buttons: 2, letters: 24 };

/**
 * Has no open state of its own: `isVisible` is always set, and the alert is there for as long as
 * its notice is.
 */
function AlertDialog({ id, title, message, buttons, cancelable }: Of<'alert'>) {
  const { themeColor } = useEdition();
  // Without a handler, neither the back key nor a tap on the shade has anything to call, so only
  // the buttons answer the alert.
  const close = cancelable ? () => dismiss(id) : undefined;
  // Dismisses first, so a handler that raises another message does so after this one was told to
  // go, and a handler that throws doesn't leave the alert standing.
  const press = ({ onPress }: AlertButton) => {
    dismiss(id);
    onPress?.();
  };
  const letters = buttons.reduce((sum, { text }) => sum + text.length, 0);
  // Both limits must hold. "Cancel" and "Delete" have 12 letters and share a row; two texts of 13
  // letters make 26 and are stacked, as are three buttons of any length.
  const inRow = buttons.length <= ROW.buttons && letters <= ROW.letters;
  // A button without a style gets the edition's colour, like any other that is neither destructive
  // nor for cancelling.
  const ink = ({ style }: AlertButton) =>
    style === 'destructive' ? color.danger : style === 'cancel' ? color.muted : themeColor;

  return (
    <Dialog isVisible label={title || message} onDismiss={close}>
      <Shade onDismiss={close}>
        <Arrive from={12} style={styles.alertFrame}>
          <View role="alertdialog" aria-label={title || message} style={styles.alert}>
            <LongText contentContainerStyle={styles.alertTexts}>
              {title !== '' && (
                <Text role="heading" style={styles.alertTitle}>
                  {title}
                </Text>
              )}
              {!!message && <Text style={styles.alertText}>{message}</Text>}
            </LongText>
            <View style={inRow ? styles.buttonRow : styles.buttonColumn}>
              {buttons.map((button, place) => (
                <Pressable
                  // biome-ignore lint/suspicious/noArrayIndexKey: the buttons never change, and two may say the same
                  key={place}
                  role="button"
                  onPress={() => press(button)}
                  style={({ pressed }) => [styles.alertButton, pressed && styles.pressed]}
                >
                  <Text style={[styles.alertButtonText, { color: ink(button) }]}>{button.text}</Text>
                </Pressable>
              ))}
            </View>
          </View>
        </Arrive>
      </Shade>
    </Dialog>
  );
}

/** A sheet of options. It answers when it has closed, so that the choice can open the next dialog. */
function OptionSheet({ id, title, options, cancel, choose }: Of<'sheet'>) {
  const [isOpen, setOpen] = useState(true);
  // Stays undefined when the user cancels or dismisses the sheet. The first option is 0, so test
  // against undefined and not for a falsy value.
  const [chosen, setChosen] = useState<number>();
  // Both updates land in one render, so by the time the sheet closes, `closed` already sees the
  // choice.
  const close = (index?: number) => {
    setChosen(index);
    setOpen(false);
  };
  // Called once the sheet has closed. The notice is dismissed before the answer goes out: the
  // third option answers 2, cancelling answers undefined.
  const closed = () => {
    dismiss(id);
    choose(chosen);
  };
  // A row without an index is the cancel row. `??` keeps 0 as a key, where `||` would give the
  // first option the key of the cancel row.
  const row = (text: string, index?: number) => (
    <Pressable
      key={index ?? 'cancel'}
      role="button"
      onPress={() => close(index)}
      style={({ pressed }) => [styles.option, index === undefined && styles.cancel, pressed && styles.pressed]}
    >
      <Text style={[styles.optionText, index === undefined && styles.cancelText]}>{text}</Text>
    </Pressable>
  );
  // `onDismiss` is wrapped so that no argument of the event can pass for an index.
  return (
    <BottomSheet isVisible={isOpen} label={title ?? ''} onDismiss={() => close()} onClosed={closed}>
      {!!title && <Text style={styles.sheetTitle}>{title}</Text>}
      {options.map((option, index) => row(option, index))}
      {row(cancel)}
    </BottomSheet>
  );
}

/** The most lines of a text that goes by itself: a longer one would cover the page, and nobody could read it in time. */
const LINES = 12;

/**
 * A toast stands in the middle of the screen, but at the top while a dialog is open: there it hides the least of it.
 */
function Toast({ text }: Of<'toast'>) {
  const { top } = useSafeAreaInsets();
  // Can change while the toast is on show; it then jumps to its new place without a second
  // arrival, as `Arrive` stays mounted.
  const isAside = useIsDialogOpen();
  // The frame covers the whole screen, so it must let presses through to the page. `aside` comes
  // after `toastPlace` because the later style wins.
  return (
    <View style={[styles.toastPlace, isAside && [styles.aside, { paddingTop: top + space.l }]]} pointerEvents="none">
      <Arrive from={8}>
        <View role="status" style={styles.toast}>
          <Text style={styles.toastText} numberOfLines={LINES}>
            {text}
          </Text>
        </View>
      </Arrive>
    </View>
  );
}

/** Work that is going on is shown at the lower edge, above the tabs. */
function Work({ text }: Of<'work'>) {
  // Added to the height of the tabs: an inset of 34 puts the text 34 + 72 = 106 above the lower
  // edge.
  const { bottom } = useSafeAreaInsets();
  // Takes no presses either, so the page and the tabs can be used while the work goes on.
  return (
    <View style={[styles.toastPlace, styles.low, { paddingBottom: bottom + TABS }]} pointerEvents="none">
      <Arrive from={8}>
        <View role="status" style={[styles.toast, styles.work]}>
          <ActivityIndicator size="small" color={color.white} />
          <Text style={[styles.toastText, styles.workText]}>{text}</Text>
        </View>
      </Arrive>
    </View>
  );
}

/**
 * A press anywhere on the card dismisses it. Title and text may each be empty, and an empty one
 * leaves no blank line.
 */
function Warning({ id, title, text }: Of<'warning'>) {
  return (
    <TopCard style={styles.warning} role="alert" onPress={() => dismiss(id)}>
      <Icon name="alert-circle-outline" color={color.white} />
      <View style={styles.cardTexts}>
        {title !== '' && <Text style={[styles.cardTitle, styles.white]}>{title}</Text>}
        {text !== '' && (
          <Text style={[styles.cardText, styles.white]} numberOfLines={LINES}>
            {text}
          </Text>
        )}
      </View>
    </TopCard>
  );
}

/**
 * A press runs the notice's own `open`; nothing here dismisses the banner. Title and message are
 * cut after a few lines to keep the card low.
 */
function Banner({ title, message, open }: Of<'banner'>) {
  const { themeColor, appName } = useEdition();
  return (
    <TopCard style={styles.banner} role="button" onPress={open}>
      <View style={[styles.bell, { backgroundColor: themeColor }]}>
        <Icon name="bell" size={18} color={color.white} />
      </View>
      <View style={styles.cardTexts}>
        <Text style={styles.cardSource}>{appName}</Text>
        <Text style={styles.cardTitle} numberOfLines={2}>
          {title}
        </Text>
        {message !== '' && (
          <Text style={styles.cardText} numberOfLines={3}>
            {message}
          </Text>
        )}
      </View>
    </TopCard>
  );
}

/**
 * The role tells screen readers what the card is: an alert is a message to be announced, a button
 * something to press.
 */
type CardProps = { role: 'alert' | 'button'; onPress: () => void; style: StyleProp<ViewStyle>; children: ReactNode };

/**
 * The frame that warnings and banners share. Both stand at the same place, so of two at once the
 * later in the list covers the earlier.
 */
function TopCard({ role, onPress, style, children }: CardProps) {
  const { top } = useSafeAreaInsets();
  // `box-none` lets presses beside the card reach the page, while the card itself still takes
  // them. The inset keeps it clear of the status bar.
  return (
    <View style={[styles.topPlace, { top: top + space.s }]} pointerEvents="box-none">
      <Arrive from={-60}>
        <Pressable role={role} onPress={onPress} style={[styles.card, style]}>
          {children}
        </Pressable>
      </Arrive>
    </View>
  );
}

/** The height of the tabs, and some room. */
const TABS = 72;

/**
 * Shared by alerts and cards, which both float over the page.
 */
const shadow = { boxShadow: '0 6px 24px rgba(0, 0, 0, 0.22)' };

/**
 * `low` and `aside` change only how `toastPlace` aligns its content, so they must follow it in a
 * style array. The height limits on `alertFrame` and `alert` make a long message scroll inside
 * `LongText` instead of pushing the buttons off the screen.
 */
const styles = StyleSheet.create({
  alertFrame: { width: '88%', maxWidth: 340, maxHeight: '100%' },
  alert: {
    maxHeight: '100%',
    paddingTop: space.xl,
    paddingHorizontal: space.xl,
    paddingBottom: space.m,
    gap: space.s,
    borderRadius: radius.l,
    backgroundColor: color.surface,
    ...shadow,
  },
  alertTexts: { gap: space.s },
  alertTitle: { ...type.heading, color: color.text },
  alertText: { ...type.body, color: color.muted },
  buttonRow: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: space.xs, marginTop: space.s },
  buttonColumn: { alignItems: 'flex-end', marginTop: space.s },
  alertButton: {
    minHeight: 44,
    minWidth: 56,
    paddingHorizontal: space.m,
    justifyContent: 'center',
    borderRadius: radius.s,
  },
  alertButtonText: { ...type.body, fontWeight: '600', textAlign: 'center' },
  pressed: { backgroundColor: color.ground },
  sheetTitle: { ...type.label, color: color.muted, textAlign: 'center', padding: space.m },
  option: { minHeight: 52, paddingHorizontal: space.xl, justifyContent: 'center' },
  optionText: { ...type.body, color: color.text },
  cancel: { borderTopWidth: 1, borderTopColor: color.line, marginTop: space.xs },
  cancelText: { color: color.muted, fontWeight: '600' },
  toastPlace: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', padding: space.xxl },
  low: { justifyContent: 'flex-end' },
  aside: { justifyContent: 'flex-start' },
  toast: {
    paddingVertical: space.m,
    paddingHorizontal: space.l,
    borderRadius: radius.l,
    backgroundColor: 'rgba(28, 31, 35, 0.92)',
  },
  toastText: { ...type.body, color: color.white, textAlign: 'center' },
  work: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  workText: { flexShrink: 1 },
  topPlace: { position: 'absolute', left: space.s, right: space.s, alignItems: 'stretch' },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.m,
    borderRadius: radius.l,
    pointerEvents: 'auto',
    ...shadow,
  },
  cardTexts: { flex: 1 },
  cardSource: { ...type.small, color: color.muted },
  cardTitle: { ...type.body, fontWeight: '600', color: color.text },
  cardText: { ...type.label, color: color.muted },
  white: { color: color.white },
  warning: { backgroundColor: color.danger },
  banner: { backgroundColor: color.surface },
  bell: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
});
