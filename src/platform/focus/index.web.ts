import { useLayoutEffect, useRef, type RefObject } from 'react';

/** What lies over the page at the moment, each with the element that had the focus before. */
const modals = new Map<HTMLElement, RefObject<HTMLElement | undefined>>();
let inert: readonly HTMLElement[] = [];

/** What had the focus before the element that has it now; or the pressed button, which loses it while it is busy. */
let lastFocused: HTMLElement | undefined;
const remember = (element: EventTarget | null) => {
  lastFocused = element instanceof HTMLElement ? element : undefined;
};
addEventListener('focusin', ({ relatedTarget }) => relatedTarget && remember(relatedTarget));
addEventListener('focusout', ({ target, relatedTarget }) => {
  if (!relatedTarget) remember((target as HTMLButtonElement).disabled ? target : null);
});

/** What a keyboard has moved the focus to, and so has a ring. A browser that was asked by a script would draw one after any key. */
const ringed = new WeakSet<EventTarget>();
addEventListener('focusin', ({ target }) => {
  if ((target as Element).matches(':focus-visible')) ringed.add(target!);
  else ringed.delete(target!);
});
const returnTo = (element: HTMLElement | null | undefined): void =>
  element?.focus({ preventScroll: true, focusVisible: ringed.has(element) });

const isAfter = (one: HTMLElement, other: HTMLElement): boolean =>
  !!(other.compareDocumentPosition(one) & Node.DOCUMENT_POSITION_FOLLOWING);

/** Leaves only the topmost modal usable, and what lies above it, such as toasts. The last one in the document is on top. */
function update(): HTMLElement | undefined {
  const top = [...modals.keys()].reduce<HTMLElement | undefined>(
    (last, modal) => (last && isAfter(last, modal) ? last : modal),
    undefined,
  );
  const covered: HTMLElement[] = [];
  for (let element: Element | null | undefined = top; element && element !== document.body;) {
    for (let below = element.previousElementSibling; below; below = below.previousElementSibling)
      if (below instanceof HTMLElement && !below.matches('[role=alert]')) covered.push(below);
    element = element.parentElement;
  }
  for (const element of inert) element.inert = covered.includes(element);
  for (const element of covered) element.inert = true;
  inert = covered;
  return top;
}

/** The dialog itself gets the focus, not its first button, which the next Enter would press. */
function enter(modal: HTMLElement | undefined): void {
  if (!modal || modal.contains(document.activeElement)) return;
  const target = modal.querySelector<HTMLElement>('[role=dialog], [role=menu]') ?? modal;
  target.tabIndex = -1;
  target.style.outline = 'none';
  target.focus({ preventScroll: true });
}

const isFree = (focused: Element | null): boolean => !focused || focused === document.body;

/**
 * For the outermost element of what lies over the page. While it is open, the focus stays inside and the rest of the page is inert;
 * afterwards the focus returns to where it was.
 */
export function useModalFocus(isOpen = true, view?: RefObject<unknown>): RefObject<HTMLElement | null> {
  const own = useRef<HTMLElement>(null);
  const modal = (view as typeof own | undefined) ?? own;
  const opener = useRef<HTMLElement>(undefined);
  useLayoutEffect(() => {
    const element = modal.current;
    if (!isOpen || !element) return undefined;
    const focused = document.activeElement as HTMLElement | null;
    // A field of its own may have taken the focus already.
    const before = isFree(focused) || element.contains(focused) ? lastFocused : focused;
    // A modal that was covered for a while keeps its opener.
    if (before) opener.current = before;
    modals.set(element, opener);
    enter(update());
    return () => {
      modals.delete(element);
      const top = update();
      // What was opened from here and is still open returns to where this one came from.
      for (const other of modals.values()) if (element.contains(other.current ?? null)) other.current = opener.current;
      const { activeElement } = document;
      if (isFree(activeElement) || element.contains(activeElement)) returnTo(opener.current);
      enter(top);
    };
  }, [isOpen, modal]);
  return modal;
}

/** Whether a keyboard has moved the focus, not a tap or the app itself. */
export const isFocusVisible = (): boolean => !!document.activeElement?.matches(':focus-visible');

/** The text field that has the focus. */
export const focusedField = (): unknown => document.querySelector('input:focus, textarea:focus');

/** For a screen: when it is uncovered, the focus returns to the element that had it. */
export function useFocusReturn(isCovered: boolean): void {
  const focused = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const activeElement = document.activeElement as HTMLElement | null;
    if (isCovered) focused.current = activeElement;
    else if (isFree(activeElement)) returnTo(focused.current);
  }, [isCovered]);
}
