/**
 * Props for a `ScrollView` that scrolls sideways. The user can drag it with the mouse, for mice without a horizontal
 * wheel.
 */
export const mouseDrag: object = { dataSet: { drag: true } };
/** Also for rows that aren't as wide as a page. They fade at an edge if they continue there (`public/index.html`). */
export const sidewaysRow: object = { dataSet: { drag: true, sideways: true } };

/** The distance in pixels up to which a movement counts as a click. */
const SLOP = 5;
/** The part of its width by which a page must be dragged to show the next one. */
const TURNS = 0.15;
const TURNING = 500;

const prevent = (event: Event) => event.preventDefault();
const stop = (event: Event) => event.stopPropagation();

/** Ends a drag. A pager scrolls to the nearest page. */
function release(row: HTMLElement, moved: number): void {
  row.style.scrollSnapType = '';
  if (getComputedStyle(row).scrollSnapType === 'none') return;
  // Snapping is turned off, since it would jump.
  row.style.scrollSnapType = 'none';
  const { scrollLeft, clientWidth } = row;
  const page = Math.round(scrollLeft / clientWidth + Math.sign(moved) * (0.5 - TURNS));
  // Uses `scrollBy`, since React Native Web replaces the element's `scrollTo`.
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
  // Prevents the browser from selecting text or dragging a picture.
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
    // Ignores the click at the end of a drag.
    addEventListener('click', stop, { capture: true });
    setTimeout(() => removeEventListener('click', stop, { capture: true }));
  };
  addEventListener('pointerup', end, { signal });
  addEventListener('pointercancel', end, { signal });
});

const isScrollable = (box: Element) =>
  box.scrollHeight > box.clientHeight && /auto|scroll/.test(getComputedStyle(box).overflowY);

// In a wide window, the app is in a frame (`public/index.html`). The wheel also scrolls it if the mouse is outside of
// the frame.
let goal = 0;
let turnedAt = -Infinity;
frameElement?.ownerDocument.addEventListener('wheel', ({ clientY, deltaY, timeStamp }) => {
  let box = document.elementFromPoint(innerWidth / 2, clientY);
  while (box && !isScrollable(box)) box = box.parentElement;
  if (!box) return;
  // With a mouse wheel, events arrive before the smooth scroll has ended, so they are added up. Touchpads are already
  // smooth.
  goal = (timeStamp - turnedAt < 200 ? goal : box.scrollTop) + deltaY;
  turnedAt = timeStamp;
  box.scroll({ top: goal, behavior: Math.abs(deltaY) < 50 ? 'instant' : 'smooth' });
});

// A button that is disabled while it is pressed gets no release event, and would look pressed until the next click.
addEventListener('pointerup', ({ pointerType, target }) => {
  const button = pointerType === 'mouse' && (target as Element).closest(':disabled');
  if (button) button.parentElement!.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }));
});

// Shows the label of an icon button as a tooltip.
addEventListener('pointerover', ({ pointerType, target }) => {
  const control = pointerType === 'mouse' && (target as Element).closest<HTMLElement>('[tabindex="0"][aria-label]');
  if (control && !/\p{L}/u.test(control.textContent)) control.title = control.ariaLabel!;
});

export interface ChartMouse {
  /** Called with the mouse's position over the plot, in points from its left edge; `undefined` when it leaves. */
  onHover: (x: number | undefined) => void;
  /** Called when the user zooms with the Ctrl key and the wheel. */
  onZoom: (scale: number, x: number) => void;
}

/** Follows a mouse over a chart. Returns a function that stops it. */
export function followMouse(plot: unknown, { onHover, onZoom }: ChartMouse): () => void {
  const element = plot as HTMLElement;
  const ends = new AbortController();
  const { signal } = ends;
  const placeOf = ({ clientX }: MouseEvent) => clientX - element.getBoundingClientRect().left;
  element.addEventListener('pointermove', (event) => event.pointerType === 'mouse' && onHover(placeOf(event)), {
    signal,
  });
  element.addEventListener('pointerleave', () => onHover(undefined), { signal });
  // The listener isn't passive, so that it can prevent the browser from zooming the page.
  const zoom = (event: WheelEvent) => {
    if (!event.ctrlKey) return;
    event.preventDefault();
    onZoom(Math.exp(-event.deltaY / 300), placeOf(event));
  };
  element.addEventListener('wheel', zoom, { signal, passive: false });
  return () => ends.abort();
}
