import { Canvas, Group, Picture, type SkImage } from '@shopify/react-native-skia';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { GestureDetector, GestureHandlerRootView, usePanGesture } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, radius, space, type } from '@/config/theme';
import { toast } from '@/platform/notices';
import { keepPhoto, type Photo } from '@/platform/photos';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Button } from '../Button';
import { Icon, type IconName } from '../Icon';
import { IconButton } from '../IconButton';
import { Text } from '../Text';
import { useBusy } from '../useBusy';
import { fitted, type Size } from '../zoom';
import { CropFrame } from './CropFrame';
import { type Box, dragged, gripAt, type Point, shaped } from './cropBox';
import { asJpeg, edited, photoDrawn } from './drawn';
import type { Edit, Ink } from './edits';
import { InkRow } from './InkRow';
import { TextEntry } from './TextEntry';
import { useSteps } from './useSteps';
import { words } from './words';

type Tool = 'crop' | 'draw' | 'write';

const tools: { tool: Tool | 'turn'; icon: IconName }[] = [
  { tool: 'crop', icon: 'crop' },
  { tool: 'turn', icon: 'rotate-right' },
  { tool: 'draw', icon: 'draw' },
  { tool: 'write', icon: 'format-text' },
];

/** Width by height. */
const shapes = { '1:1': 1, '4:5': 4 / 5, '16:9': 16 / 9 };

/** The thickness of lines and the height of letters, as parts of the photo's shorter side. */
const LINE = 0.015;
const LETTERS = 0.09;

/** The texts of the buttons where a photo can only be cut. */
export type CutWords = { done: string; cancel: string };

type Props = {
  photo: SkImage;
  onlyCuts?: CutWords;
  /** Called without a photo if nothing was changed. */
  onDone: (edited?: Photo) => void;
  onCancel: () => void;
};

/** Cuts and turns a photo, draws and writes on it. */
export function PhotoBoard({ photo, onlyCuts, onDone, onCancel }: Props) {
  const t = useText('app');
  const w = useWords(words);
  const { top, bottom } = useSafeAreaInsets();
  const { isBusy, busy } = useBusy();
  const [first] = useState(() => photoDrawn(photo));
  const { drawn, last, add, replace, undo } = useSteps(first);
  const [tool, setTool] = useState<Tool | undefined>(onlyCuts && 'crop');
  const [ink, setInk] = useState<Ink>('#ffff00');
  const [isWriting, setWriting] = useState(false);
  const [stage, setStage] = useState<Size>({ width: 1, height: 1 });
  const [crop, setCrop] = useState<Box>();

  const size = fitted(drawn, stage);
  const scale = size.width / drawn.width;
  const side = Math.min(drawn.width, drawn.height);
  const onPhoto = ({ x, y }: Point): Point => ({ x: x / scale, y: y / scale });
  const frame = crop ?? { x: 0, y: 0, ...size };

  /** Starts each tool when a finger comes down. The returned function then follows the finger. */
  const begins: Record<Tool, (from: Point) => ((to: Point) => void) | undefined> = {
    crop: from => {
      const grip = gripAt(from, frame);
      return to => setCrop(dragged(frame, grip, { x: to.x - from.x, y: to.y - from.y }, size));
    },
    draw: from => {
      const line = { does: 'line', color: ink, width: side * LINE } as const;
      let points = [onPhoto(from)];
      add({ ...line, points });
      return to => {
        points = [...points, onPhoto(to)];
        replace({ ...line, points });
      };
    },
    write: from => {
      if (last?.does !== 'text') return undefined;
      const { x, y } = last.middle;
      const held = onPhoto(from);
      return to => {
        const place = onPhoto(to);
        replace({ ...last, middle: { x: x + place.x - held.x, y: y + place.y - held.y } });
      };
    },
  };
  const follow = useRef<(to: Point) => void>(undefined);
  const drag = usePanGesture({
    runOnJS: true,
    enabled: tool !== undefined,
    minDistance: 0,
    maxPointers: 1,
    onActivate: ({ x, y }) => {
      follow.current = tool && begins[tool]({ x, y });
    },
    onUpdate: ({ x, y }) => follow.current?.({ x, y }),
  });

  const choose = (next: Tool | 'turn') => {
    setCrop(undefined);
    if (next === 'turn') return add({ does: 'turn' });
    setTool(next === tool && next !== 'write' ? undefined : next);
    setWriting(next === 'write');
  };
  const cutTo = ({ x, y, width, height }: Box): Edit => ({
    does: 'crop',
    box: { ...onPhoto({ x, y }), width: width / scale, height: height / scale },
  });
  const cut = () => {
    add(cutTo(frame));
    setCrop(undefined);
    if (!onlyCuts) setTool(undefined);
  };
  const write = (text: string) => {
    setWriting(false);
    if (!text) return;
    const middle = { x: drawn.width / 2, y: drawn.height / 2 };
    add({ does: 'text', text, color: ink, middle, height: side * LETTERS, room: drawn.width * 0.9 });
  };
  const takeBack = () => {
    setCrop(undefined);
    undo();
  };
  const finish = () =>
    busy(async () => {
      if (!last && !crop) return onDone();
      try {
        // A frame that was set counts, also without a tap on "Apply".
        const result = crop ? edited(drawn, cutTo(crop)) : drawn;
        const uri = await keepPhoto(asJpeg(result));
        onDone({ uri, width: Math.round(result.width), height: Math.round(result.height) });
      } catch {
        toast(w('notSaved'), 'long');
      }
    });

  return (
    <GestureHandlerRootView style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.bar}>
        {onlyCuts ? (
          <Button title={onlyCuts.cancel} look="text" tint={color.white} onPress={onCancel} />
        ) : (
          <IconButton icon="close" label={t('close')} color={color.white} onPress={onCancel} />
        )}
        <IconButton icon="undo" label={w('undo')} color={color.white} disabled={!last} onPress={takeBack} />
        <Button
          title={onlyCuts?.done ?? w('done')}
          look="text"
          tint={color.white}
          busy={isBusy}
          onPress={() => void finish()}
        />
      </View>
      <View style={styles.stage} onLayout={({ nativeEvent: { layout } }) => setStage(layout)}>
        <GestureDetector gesture={drag}>
          <View style={size} role="img" aria-label={w('photo')}>
            <Canvas style={size} pointerEvents="none">
              <Group transform={[{ scale }]}>
                <Picture picture={drawn.picture} />
              </Group>
            </Canvas>
            {tool === 'crop' && <CropFrame box={frame} />}
          </View>
        </GestureDetector>
      </View>
      <View style={styles.options}>
        {tool === 'crop' && (
          <>
            {Object.entries(shapes).map(([name, shape]) => (
              <Button
                key={name}
                title={name}
                look="text"
                tint={color.white}
                onPress={() => setCrop(shaped(shape, size))}
              />
            ))}
            <Button title={w('cut')} disabled={!crop} onPress={cut} />
          </>
        )}
        {tool === 'draw' && <InkRow ink={ink} onChoose={setInk} />}
        {tool === 'write' && last?.does === 'text' && <Text style={styles.hint}>{w('moveText')}</Text>}
      </View>
      {!onlyCuts && <Toolbar chosen={tool} onChoose={choose} />}
      {isWriting && <TextEntry ink={ink} onInk={setInk} onDone={write} />}
    </GestureHandlerRootView>
  );
}

type ToolbarProps = { chosen: Tool | undefined; onChoose: (tool: Tool | 'turn') => void };

function Toolbar({ chosen, onChoose }: ToolbarProps) {
  const w = useWords(words);
  return (
    <View role="toolbar" style={styles.tools}>
      {tools.map(({ tool, icon }) => (
        <Pressable
          key={tool}
          role="button"
          aria-label={w(tool)}
          aria-pressed={tool === chosen}
          onPress={() => onChoose(tool)}
          style={({ pressed }) => [styles.tool, tool === chosen && styles.chosen, pressed && styles.pressed]}
        >
          <Icon name={icon} color={color.white} />
          <Text style={styles.name}>{w(tool)}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#111111' },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: space.xs },
  stage: { flex: 1, margin: space.l, alignItems: 'center', justifyContent: 'center' },
  options: { height: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  hint: { ...type.label, color: color.white },
  tools: { flexDirection: 'row', justifyContent: 'space-evenly', padding: space.s },
  tool: { minWidth: 72, alignItems: 'center', gap: 2, padding: space.s, borderRadius: radius.m },
  chosen: { backgroundColor: 'rgba(255, 255, 255, 0.18)' },
  pressed: { opacity: 0.6 },
  name: { ...type.small, color: color.white },
});
