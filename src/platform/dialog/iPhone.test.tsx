import { act, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { iphoneDialogs } from '../../../phone/screen/dialogs';
import { type Drawn, type Piece, textOf } from '../../../phone/screen/drawn';
import { again, chances } from '../../test/chances';
import { InFront } from '../isInFront';
import { Text } from '../Text';
import { Dialog } from '.';

jest.mock('react-native/Libraries/Utilities/Platform', () => {
  const platform = jest.requireActual('react-native/Libraries/Utilities/Platform');
  platform.default.OS = 'ios';
  return platform;
});
jest.mock('react-native/Libraries/Modal/Modal', () => jest.requireActual('react-native/Libraries/Modal/Modal'));

type Node = NonNullable<ReturnType<typeof screen.toJSON>>;

const chance = chances();
const below = (end: number) => Math.floor(chance() * end);

/** React Native's dialogs, as the iPhone knows them. */
const pieces = new Map<unknown, Piece>();
const tell: Record<string, string> = { topShow: 'onShow', topDismiss: 'onDismiss' };
const phone = iphoneDialogs(
  ({ fiber }, event) => {
    const told = fiber.memoizedProps?.[tell[event] ?? ''];
    if (typeof told === 'function') told();
  },
  () => below(40),
);

function toPhone(node: Node | string): Drawn {
  if (typeof node === 'string') {
    const piece = { view: 'RCTRawText', tag: 0, fiber: {}, scrolled: { x: 0, y: 0 } };
    return { piece, props: { text: node }, children: [] };
  }
  const { type, props, children } = node;
  const piece: Piece = pieces.get(props.identifier) ?? { view: type, tag: 0, fiber: {}, scrolled: { x: 0, y: 0 } };
  if (props.identifier !== undefined) pieces.set(props.identifier, piece);
  piece.fiber.memoizedProps = props;
  return { piece, props, children: (children ?? []).map(toPhone) };
}

/** Lets time pass, in which the phone follows what is drawn. */
async function pass(time: number) {
  for (let passed = 0; passed <= time; passed += 10) {
    phone.follow([screen.toJSON()].flat().flatMap(node => (node ? toPhone(node) : [])));
    await act(async () => jest.advanceTimersByTime(10));
  }
}

const names = ['menu', 'choice', 'loader', 'offer', 'info'] as const;
type Name = (typeof names)[number];
/** The open dialogs; whether another page covers theirs, and whether the menu's part of the page is gone. */
type Open = Partial<Record<Name | 'elsewhere' | 'gone', boolean>>;
const closed = jest.fn();

function Page({ open }: { open: Open }) {
  const dialog = (name: Name, inside?: ReactNode) => (
    <Dialog isVisible={!!open[name]} onClosed={() => closed(name)}>
      <Text>{`${name} `}</Text>
      {inside}
    </Dialog>
  );
  return (
    <InFront value={!open.elsewhere}>
      {!open.gone && dialog('menu', dialog('choice', dialog('loader')))}
      {dialog('offer')}
      {dialog('info')}
    </InFront>
  );
}

/** The dialogs over the app, each by its name. */
const over = () => phone.over().map(drawn => drawn && textOf(drawn).split(' ')[0]);

test(`no layer stays and no dialog is lost, whenever they open and close (${again})`, async () => {
  jest.useFakeTimers();
  await render(<Page open={{}} />);
  const show = (open: Open) => screen.rerender(<Page open={open} />);
  for (let round = 0; round < 40; round += 1) {
    const open: Open = {};
    phone.showPicker?.(below(2) * 400);
    for (let step = below(12); step >= 0; step -= 1) {
      const one = [...names, 'elsewhere' as const, 'gone' as const][below(names.length + 2)] ?? 'menu';
      open[one] = !open[one];
      await show({ ...open });
      await pass(below(3) * below(40));
    }
    await show({});
    await pass(1500);
    expect(over()).toEqual([]);

    closed.mockClear();
    // A picker that is still closing keeps them waiting.
    phone.showPicker?.(below(2) * 400);
    await show({ menu: true, choice: true, loader: true, info: true });
    await pass(1500);
    expect(over()).toEqual(['menu', 'choice', 'loader']);
    await show({ info: true });
    await pass(300);
    expect(over()).toEqual(['info']);
    await show({});
    await pass(300);
    expect(over()).toEqual([]);
    expect(closed.mock.calls.flat()).toEqual(['loader', 'choice', 'menu', 'info']);
  }
});
