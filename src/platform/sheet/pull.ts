type Pull = {
  moved: (distance: number) => void;
  /** With the last speed, in points a second. */
  released: (distance: number, speed: number) => void;
};

/** Until it has moved this far, a finger may still want something else. */
const SLOP = 6;

const isText = (target: EventTarget | null) => target instanceof Element && target.matches('input, textarea');

/** What is scrolled takes the finger until it is back at its top. */
function isScrolled(target: EventTarget | null, panel: HTMLElement) {
  for (let box = target instanceof Element ? target : null; box && box !== panel; box = box.parentElement) {
    if (box.scrollTop > 0) return true;
  }
  return false;
}

/** Tells how far a finger or the mouse pulls the panel down. Every other movement is left to what lies in it. */
export function onPull(panel: HTMLElement, { moved, released }: Pull): () => void {
  const listening = new AbortController();
  const { signal } = listening;
  let touched: PointerEvent | undefined;
  let isPulling = false;
  let last = { y: 0, at: 0, speed: 0 };

  const pulled = ({ clientY }: PointerEvent) => Math.max(0, clientY - (touched?.clientY ?? clientY) - SLOP);

  const touch = (event: PointerEvent) => {
    // The mouse marks text there.
    const isOther = !event.isPrimary || event.button !== 0 || (event.pointerType === 'mouse' && isText(event.target));
    if (!isOther) touched = event;
  };
  const move = (event: PointerEvent) => {
    if (event.pointerId !== touched?.pointerId) return;
    const down = event.clientY - touched.clientY;
    const aside = Math.abs(event.clientX - touched.clientX);
    if (!isPulling) {
      if (Math.max(Math.abs(down), aside) < SLOP) return;
      if (down <= aside || isScrolled(touched.target, panel)) {
        touched = undefined;
        return;
      }
      isPulling = true;
      last = { y: event.clientY, at: event.timeStamp, speed: 0 };
      // The button under it is let go, as when a page begins to scroll, and isn't clicked in the end.
      panel.dispatchEvent(new Event('scroll'));
      panel.setPointerCapture(event.pointerId);
    }
    const time = event.timeStamp - last.at;
    if (time > 0) last = { y: event.clientY, at: event.timeStamp, speed: ((event.clientY - last.y) / time) * 1000 };
    moved(pulled(event));
  };
  const release = (event: PointerEvent) => {
    if (event.pointerId !== touched?.pointerId) return;
    const hasRested = event.timeStamp - last.at > 100;
    if (isPulling) released(pulled(event), hasRested || event.type === 'pointercancel' ? 0 : last.speed);
    touched = undefined;
    isPulling = false;
  };
  const keepFromScrolling = (event: TouchEvent) => {
    if (isPulling && event.cancelable) event.preventDefault();
  };

  panel.addEventListener('pointerdown', touch, { signal });
  panel.addEventListener('pointermove', move, { signal });
  panel.addEventListener('pointerup', release, { signal });
  panel.addEventListener('pointercancel', release, { signal });
  panel.addEventListener('touchmove', keepFromScrolling, { signal, passive: false });
  return () => listening.abort();
}
