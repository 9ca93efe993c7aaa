type Drag = {
  /** The direction that is followed. Movements across it are left to the content. */
  along: 'clientX' | 'clientY';
  /** In points: a shorter movement isn't a drag yet. */
  slop: number;
  /** Whether a drag that begins in this direction, at this place, is for this box. */
  isMeant: (way: number, touched: EventTarget | null) => boolean;
  moved: (distance: number) => void;
  /** With the last speed, in points a second. */
  released: (distance: number, speed: number) => void;
};

const isText = (target: EventTarget | null) => target instanceof Element && target.matches('input, textarea');

/** The touched element and all around it, up to the box that is dragged. */
export function touchedIn(whole: Element, touched: EventTarget | null): Element[] {
  const boxes: Element[] = [];
  for (let box = touched instanceof Element ? touched : null; box && box !== whole; box = box.parentElement) {
    boxes.push(box);
  }
  return boxes;
}

/** Follows a finger or the mouse that drags a box in one direction. */
export function onDrag(box: HTMLElement, { along, slop, isMeant, moved, released }: Drag): () => void {
  const listening = new AbortController();
  const { signal } = listening;
  const across = along === 'clientX' ? 'clientY' : 'clientX';
  let touched: PointerEvent | undefined;
  /** The drag's starting point, once it has begun. */
  let start: number | undefined;
  let last = { place: 0, at: 0, speed: 0 };

  const touch = (event: PointerEvent) => {
    // In a text field, the mouse marks text.
    const isOther = !event.isPrimary || event.button !== 0 || (event.pointerType === 'mouse' && isText(event.target));
    if (!isOther) touched = event;
  };
  const move = (event: PointerEvent) => {
    if (event.pointerId !== touched?.pointerId) return;
    const place = event[along];
    if (start === undefined) {
      const way = place - touched[along];
      const aside = Math.abs(event[across] - touched[across]);
      if (Math.max(Math.abs(way), aside) < slop) return;
      if (Math.abs(way) <= aside || !isMeant(way, touched.target)) {
        touched = undefined;
        return;
      }
      start = touched[along] + Math.sign(way) * slop;
      last = { place, at: event.timeStamp, speed: 0 };
      // The touched button is released, as when a page begins to scroll, and isn't clicked at the end.
      box.dispatchEvent(new Event('scroll'));
      box.setPointerCapture(event.pointerId);
    }
    const time = event.timeStamp - last.at;
    if (time > 0) last = { place, at: event.timeStamp, speed: ((place - last.place) / time) * 1000 };
    moved(place - start);
  };
  const release = (event: PointerEvent) => {
    if (event.pointerId !== touched?.pointerId) return;
    const hasRested = event.timeStamp - last.at > 100;
    // A drag that the browser broke off has no effect.
    if (start !== undefined && event.type === 'pointercancel') released(0, 0);
    else if (start !== undefined) released(event[along] - start, hasRested ? 0 : last.speed);
    touched = undefined;
    start = undefined;
  };
  const keepFromScrolling = (event: TouchEvent) => {
    if (start !== undefined && event.cancelable) event.preventDefault();
  };

  box.addEventListener('pointerdown', touch, { signal });
  box.addEventListener('pointermove', move, { signal });
  box.addEventListener('pointerup', release, { signal });
  box.addEventListener('pointercancel', release, { signal });
  // For sideways drags the box's `touch-action` does this, and listening here would slow down upright scrolling.
  if (along === 'clientY') box.addEventListener('touchmove', keepFromScrolling, { signal, passive: false });
  return () => listening.abort();
}
