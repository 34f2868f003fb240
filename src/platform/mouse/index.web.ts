/** Props for a `ScrollView` that scrolls sideways: a mouse without a sideways wheel drags it, as a finger does. */
export const mouseDrag: object = { dataSet: { drag: true } };
/** The same for a row that isn't a page wide. It fades at an edge behind which it goes on (`public/index.html`). */
export const sidewaysRow: object = { dataSet: { drag: true, sideways: true } };

/** Shorter movements are clicks. */
const SLOP = 5;
/** A page that was dragged further than this part of its width turns. */
const TURNS = 0.15;
const TURNING = 500;

const prevent = (event: Event) => event.preventDefault();
const stop = (event: Event) => event.stopPropagation();

/** Ends a drag. Pages turn as a whole. */
function release(row: HTMLElement, moved: number): void {
  row.style.scrollSnapType = '';
  if (getComputedStyle(row).scrollSnapType === 'none') return;
  // Snapping would jump.
  row.style.scrollSnapType = 'none';
  const { scrollLeft, clientWidth } = row;
  const page = Math.round(scrollLeft / clientWidth + Math.sign(moved) * (0.5 - TURNS));
  // React Native puts a `scrollTo` of its own on the element.
  row.scrollBy({ left: page * clientWidth - scrollLeft, behavior: 'smooth' });
  setTimeout(() => (row.style.scrollSnapType = ''), TURNING);
}

addEventListener('pointerdown', (down) => {
  const row = down.target instanceof Element && down.target.closest<HTMLElement>('[data-drag]');
  if (!row || down.pointerType !== 'mouse' || down.button !== 0) return;
  const ends = new AbortController();
  const { signal } = ends;
  let x = down.clientX;
  let isDragged = false;
  // The browser would select text or drag a picture.
  addEventListener('selectstart', prevent, { signal });
  addEventListener('dragstart', prevent, { signal });
  addEventListener(
    'pointermove',
    ({ clientX }) => {
      isDragged ||= Math.abs(clientX - down.clientX) > SLOP;
      if (!isDragged) return;
      row.style.scrollSnapType = 'none';
      row.scrollLeft += x - clientX;
      x = clientX;
    },
    { signal },
  );
  const end = ({ clientX }: PointerEvent) => {
    ends.abort();
    if (!isDragged) return;
    release(row, down.clientX - clientX);
    // The click that follows presses nothing.
    addEventListener('click', stop, { capture: true });
    setTimeout(() => removeEventListener('click', stop, { capture: true }));
  };
  addEventListener('pointerup', end, { signal });
  addEventListener('pointercancel', end, { signal });
});

const isScrollable = (box: Element) =>
  box.scrollHeight > box.clientHeight && /auto|scroll/.test(getComputedStyle(box).overflowY);

// In a wide window the app has a frame of its own (`public/index.html`). The wheel scrolls it from beside the frame, too.
let goal = 0;
let turnedAt = -Infinity;
frameElement?.ownerDocument.addEventListener('wheel', ({ clientY, deltaY, timeStamp }) => {
  let box = document.elementFromPoint(innerWidth / 2, clientY);
  while (box && !isScrollable(box)) box = box.parentElement;
  if (!box) return;
  // A wheel turns on before a smooth scroll has ended. A touchpad is smooth by itself.
  goal = (timeStamp - turnedAt < 200 ? goal : box.scrollTop) + deltaY;
  turnedAt = timeStamp;
  box.scroll({ top: goal, behavior: Math.abs(deltaY) < 50 ? 'instant' : 'smooth' });
});

// A button that is disabled while it is held down hears of no release, and would look disabled until the next click.
addEventListener('pointerup', ({ pointerType, target }) => {
  const button = pointerType === 'mouse' && (target as Element).closest(':disabled');
  if (button) button.parentElement!.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }));
});

// An icon button says what it does when a mouse rests on it.
addEventListener('pointerover', ({ pointerType, target }) => {
  const control = pointerType === 'mouse' && (target as Element).closest<HTMLElement>('[tabindex="0"][aria-label]');
  if (control && !/\p{L}/u.test(control.textContent)) control.title = control.ariaLabel!;
});

export interface ChartMouse {
  /** The mouse moved over the plot; `undefined`: it left. In points from the plot's left edge. */
  onHover: (x: number | undefined) => void;
  /** Ctrl and the wheel. */
  onZoom: (scale: number, x: number) => void;
}

/** Follows a mouse over a chart, until the returned function is called. */
export function followMouse(plot: unknown, { onHover, onZoom }: ChartMouse): () => void {
  const element = plot as HTMLElement;
  const ends = new AbortController();
  const { signal } = ends;
  const placeOf = ({ clientX }: MouseEvent) => clientX - element.getBoundingClientRect().left;
  element.addEventListener('pointermove', (event) => event.pointerType === 'mouse' && onHover(placeOf(event)), {
    signal,
  });
  element.addEventListener('pointerleave', () => onHover(undefined), { signal });
  // Not passive: the browser would zoom the whole page.
  const zoom = (event: WheelEvent) => {
    if (!event.ctrlKey) return;
    event.preventDefault();
    onZoom(Math.exp(-event.deltaY / 300), placeOf(event));
  };
  element.addEventListener('wheel', zoom, { signal, passive: false });
  return () => ends.abort();
}
