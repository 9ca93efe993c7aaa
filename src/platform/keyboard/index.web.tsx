import { type ReactNode, type RefObject, useEffect } from 'react';
import { type TextInputProps, View, type ViewProps } from 'react-native';

// The page becomes lower for the keyboard (`public/index.html`), and the browser scrolls to the field.
export { ScrollView as ChatScroll, ScrollView as FieldScroll, View as AboveKeyboard } from 'react-native';

/** A part that stands on the keyboard, and grows up to the page's header. Its content shrinks where it can. */
export const OnKeyboard = ({ style, ...props }: ViewProps) => <View style={[{ flexShrink: 1 }, style]} {...props} />;

/** Whether the user types. */
export const isTyping = () => document.activeElement?.matches('input, textarea') === true;

/**
 * Removes the cursor of a field that has gone: it stays there invisibly, and the browser looks for its place at each
 * frame while scrolling.
 */
function dropCaret() {
  const selection = getSelection();
  if (selection?.rangeCount && selection.isCollapsed && !isTyping()) selection.removeAllRanges();
}

/**
 * Lets the space bar press the focused control, as on phones. Browsers do so only for buttons, and scroll otherwise.
 */
function pressWithSpace(event: KeyboardEvent) {
  const { key, target, repeat } = event;
  if (key !== ' ' || !(target instanceof HTMLElement)) return;
  if (
    !target.matches(':is([role=switch], [role=radio], [role=checkbox], [role=tab], [role=menuitem]):not(input, button)')
  )
    return;
  event.preventDefault();
  if (!repeat) target.click();
}

/** Phones continue a text behind its end, browsers begin in front of it. A click puts the caret elsewhere after this. */
function continueText({ target }: FocusEvent) {
  if (!(target instanceof HTMLTextAreaElement) || target.selectionEnd > 0) return;
  target.setSelectionRange(target.value.length, target.value.length);
}

export function KeyboardProvider({ children }: { children: ReactNode }) {
  useEffect(() => {
    const listening = new AbortController();
    window.addEventListener('scroll', dropCaret, { capture: true, passive: true, signal: listening.signal });
    window.addEventListener('keydown', pressWithSpace, { signal: listening.signal });
    window.addEventListener('focusin', continueText, { signal: listening.signal });
    return () => listening.abort();
  }, []);
  return children;
}

/** Scrolls a part of the page into view. */
export function showIn(_scroll: unknown, part: unknown) {
  if (part instanceof Element) part.scrollIntoView({ block: 'center', behavior: 'smooth' });
}

/** Lets the Return key of a field with several lines send the text; with Shift it begins a new line. */
export const sendKey = (send: () => void): TextInputProps => ({
  enterKeyHint: 'send',
  onKeyPress(event) {
    const key: unknown = event.nativeEvent;
    if (!(key instanceof KeyboardEvent) || key.key !== 'Enter' || key.shiftKey || key.isComposing) return;
    event.preventDefault();
    send();
  },
});

/** Puts the cursor into this field when its dialog opens. */
export function useFirstFocus(field: RefObject<{ focus: () => void } | null>) {
  useEffect(() => {
    const input: unknown = field.current;
    // The sheet is still rising then, and the browser would scroll after it.
    if (input instanceof HTMLElement) input.focus({ preventScroll: true });
  }, [field]);
}
