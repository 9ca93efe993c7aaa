/*
 * Tests what becomes of a typed comment: the box empties on sending, gets the text back if it
 * didn't arrive, and opens with unsent text the next time. The hook is rendered alone, with a
 * `send` whose outcome the test decides. Unsent texts outlive the boxes and the tests, so a box on
 * “p” may open with an earlier text; `sending` replaces it before it submits.
 */
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { Held } from '@/platform/dialog/held';
import { useCommentBox } from './useCommentBox';

/** A box whose comment is still on its way; `end` tells whether it has arrived. */
async function sending(text: string) {
  // Does nothing until `send` is called, which puts the function here that settles its promise.
  let end = (_arrived: boolean) => {};
  const send = jest.fn(() => new Promise<boolean>(arrived => (end = arrived)));
  const box = await renderHook(() => useCommentBox('p', send));
  await act(async () => box.result.current.write(() => text));
  // Both calls below use the `submit` of one render, which still sees the full text, like a double
  // tap before the screen has changed. The check for blank text can't stop the second call, so
  // `busy` has to.
  const { submit } = box.result.current;
  await act(async () => {
    void submit();
    void submit();
  });
  return { ...box, send, end: (arrived: boolean) => act(async () => end(arrived)) };
}

test('a text that is sent twice at once goes out once, and leaves an empty box', async () => {
  const { result, send, end } = await sending('Mantap');
  expect(send).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({ text: '', isSending: true });
  await end(true);
  expect(result.current).toMatchObject({ text: '', isSending: false });
});

test('a text that did not arrive comes back, unless there is a new one', async () => {
  const first = await sending('Halo');
  await first.end(false);
  expect(first.result.current.text).toBe('Halo');
  const second = await sending('Halo');
  // Written while “Halo” is still on its way. The failure must not replace it, as the user would
  // lose the newer text.
  await act(async () => second.result.current.write(() => 'Hai'));
  await second.end(false);
  expect(second.result.current.text).toBe('Hai');
});

test('a closed box keeps the typed text, but not a chosen emoji', async () => {
  const open = (emoji = '') => renderHook(() => useCommentBox('q', async () => true, emoji));
  // An opening emoji is only the starting text and isn't stored; a text is stored when `write`
  // runs. That is why “Hal” comes back below and the heart doesn't.
  const first = await open('❤️');
  await first.unmount();
  const second = await open();
  expect(second.result.current.text).toBe('');
  await act(async () => second.result.current.write(() => 'Hal'));
  await second.unmount();
  expect((await open()).result.current.text).toBe('Hal');
});

test('an emoji that was deleted stays away when another page has covered the box', async () => {
  // Outlives both boxes, as it is passed to `Held` from outside. The second box is opened with the
  // emoji again, but the empty text held here wins over it.
  const texts = new Map<string, string>();
  const wrapper = ({ children }: PropsWithChildren) => createElement(Held, { value: texts }, children);
  const open = () => renderHook(() => useCommentBox('r', async () => true, '❤️'), { wrapper });
  const first = await open();
  expect(first.result.current.text).toBe('❤️');
  await act(async () => first.result.current.write(() => ''));
  await first.unmount();
  expect((await open()).result.current.text).toBe('');
});

test('a box that closed too early opens with what did not arrive', async () => {
  const { unmount, end } = await sending('Halo');
  // The box is gone before the failure is known, so the text can come back only through the stored
  // texts, which the next box reads.
  await unmount();
  await end(false);
  const { result } = await renderHook(() => useCommentBox('p', async () => true));
  expect(result.current.text).toBe('Halo');
  // Sending must clear the stored text as well, or the next box would offer a comment that has
  // already arrived.
  await act(async () => result.current.submit());
  expect((await renderHook(() => useCommentBox('p', async () => true))).result.current.text).toBe('');
});
