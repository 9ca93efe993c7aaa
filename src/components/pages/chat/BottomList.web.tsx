import {
  Fragment,
  memo,
  startTransition,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';
import { type Chunk, chunkMaker, Heights, nextStretch, partOf } from './chunks';
import { type BottomListProps, NEAR_END } from './listProps';

/**
 * For browsers. The list scrolls from its lower end, so the browser itself keeps the rows in sight when something above
 * them changes. Only changes below them have to be made up for here.
 */
export function BottomList<Row>({ ref, rows, keyOf, draw, header, onMove }: BottomListProps<Row>) {
  const [chunksOf] = useState(() => chunkMaker(keyOf));
  const [heights] = useState(() => new Heights());
  const chunks = chunksOf(rows);
  const [drawn, setDrawn] = useState({ low: -1, high: 900 });
  const { from, to, above, below } = partOf(chunks, heights, drawn);

  const scroller = useRef<HTMLDivElement>(null);
  /**
   * The scroller's place and height, as the browser last reported them: reading them anew would force it to lay out the
   * page.
   */
  const screen = useRef({ top: 0, height: 800 });
  /** The lowest chunk in sight, and the height below it. Kept while the user isn't at the end. */
  const held = useRef<{ key: string; below: number }>(undefined);
  const asked = useRef(drawn);

  const look = () => {
    const { height } = screen.current;
    const low = Math.max(0, -screen.current.top);
    const seen = { low, high: low + height };
    onMove({ below: low, height, above: heights.all(chunks) - seen.high });
    const lowest =
      seen.low > NEAR_END ? chunks[partOf(chunks, heights, { ...seen, high: seen.low + 1 }).from] : undefined;
    held.current = lowest && { key: lowest.key, below: heights.below(chunks, lowest.key) ?? 0 };

    const next = nextStretch(drawn, seen);
    if (next === drawn || (next.low === asked.current.low && next.high === asked.current.high)) return;
    asked.current = next;
    // Rows that aren't in sight yet are drawn without holding up the scrolling.
    const isDrawn = seen.low >= drawn.low && seen.high <= drawn.high;
    if (isDrawn) startTransition(() => setDrawn(next));
    else setDrawn(next);
  };

  /** Scrolls along with the rows in sight when something below them came, grew or went. */
  const keep = useEffectEvent(() => {
    const { current: hold } = held;
    const now = hold && heights.below(chunks, hold.key);
    if (!scroller.current || !hold || now === undefined) return;
    if (now !== hold.below) scroller.current.scrollTop -= now - hold.below;
    hold.below = now;
  });
  useLayoutEffect(() => heights.changed.listen(() => keep()), [heights]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other rows can lie below those in sight
  useLayoutEffect(() => keep(), [chunks]);

  const newest = rows.at(-1);
  const newestKey = newest && keyOf(newest);
  // biome-ignore lint/correctness/useExhaustiveDependencies: near the end, each new row comes into view whole
  useLayoutEffect(() => {
    if (!held.current) scroller.current?.scrollTo({ top: 0 });
  }, [newestKey]);

  const resized = useEffectEvent((height: number) => {
    screen.current.height = height;
    look();
  });
  useLayoutEffect(() => observeHeight(scroller.current, height => resized(height)), []);

  const lookAgain = useEffectEvent(look);
  // biome-ignore lint/correctness/useExhaustiveDependencies: more rows may be missing after each drawing
  useEffect(() => lookAgain(), [chunks, drawn]);

  useImperativeHandle(ref, () => ({
    toEnd() {
      held.current = undefined;
      scroller.current?.scrollTo({ top: 0 });
    },
  }));

  return (
    <div
      ref={scroller}
      onScroll={({ currentTarget }) => {
        screen.current.top = currentTarget.scrollTop;
        // Missing rows are drawn before the browser paints.
        flushSync(look);
      }}
      style={styles.scroller}
    >
      <div style={styles.content}>
        {
          // The spinner above the rows is drawn only with the first of them: out of sight it would keep the phone busy.
          from === 0 && header
        }
        <div style={{ height: above }} />
        {chunks.slice(from, to).map(chunk => (
          <ChunkOf key={chunk.key} chunk={chunk} keyOf={keyOf} draw={draw} heights={heights} />
        ))}
        <div style={{ height: below }} />
      </div>
    </div>
  );
}

/** Reports an element's height at once and after each change. The returned function ends it. */
function observeHeight(element: Element | null, tell: (height: number) => void): (() => void) | undefined {
  if (!element) return undefined;
  const observer = new ResizeObserver(([entry]) => tell(entry?.borderBoxSize[0]?.blockSize ?? 0));
  observer.observe(element);
  return () => observer.disconnect();
}

type ChunkProps<Row> = Pick<BottomListProps<Row>, 'keyOf' | 'draw'> & { chunk: Chunk<Row>; heights: Heights };

function DrawnChunk<Row>({ chunk, keyOf, draw, heights }: ChunkProps<Row>) {
  const box = useRef<HTMLDivElement>(null);
  const { key } = chunk;
  useLayoutEffect(() => observeHeight(box.current, height => heights.note(key, height)), [key, heights]);
  return (
    <div ref={box} style={styles.chunk}>
      {chunk.rows.map(row => (
        <Fragment key={keyOf(row)}>{draw(row)}</Fragment>
      ))}
    </div>
  );
}

/** A chunk is drawn again only when its own rows change, or the way in which all rows are drawn. */
const ChunkOf = memo(DrawnChunk) as typeof DrawnChunk;

const styles = {
  scroller: {
    flex: 1,
    minHeight: 0,
    display: 'flex',
    flexDirection: 'column-reverse',
    overflowX: 'hidden',
    overflowY: 'auto',
    overflowAnchor: 'none',
    overscrollBehavior: 'contain',
    transform: 'translateZ(0)',
  },
  content: { flexShrink: 0 },
  chunk: { display: 'flex', flexDirection: 'column', contain: 'content' },
} as const;
