import { useLayoutEffect, useRef, type RefObject } from 'react';

/** The open modals, each with the element that had the focus before. */
const modals = new Map<HTMLElement, RefObject<HTMLElement | undefined>>();
let inert: readonly HTMLElement[] = [];

/**
 * The element that had the focus before the current one, or the pressed button, which loses the focus while it is busy.
 */
let lastFocused: HTMLElement | undefined;
const remember = (element: EventTarget | null) => {
  lastFocused = element instanceof HTMLElement ? element : undefined;
};
addEventListener('focusin', ({ relatedTarget }) => relatedTarget && remember(relatedTarget));
addEventListener('focusout', ({ target, relatedTarget }) => {
  if (!relatedTarget) remember((target as HTMLButtonElement).disabled ? target : null);
});

/**
 * Elements that were focused with a keyboard, so they have a focus ring. After a script has moved the focus, browsers
 * would show the ring at any key press.
 */
const ringed = new WeakSet<EventTarget>();
addEventListener('focusin', ({ target }) => {
  if ((target as Element).matches(':focus-visible')) ringed.add(target!);
  else ringed.delete(target!);
});
const returnTo = (element: HTMLElement | null | undefined): void =>
  element?.focus({ preventScroll: true, focusVisible: ringed.has(element) });

const isAfter = (one: HTMLElement, other: HTMLElement): boolean =>
  !!(other.compareDocumentPosition(one) & Node.DOCUMENT_POSITION_FOLLOWING);

/**
 * Makes everything inert except the topmost modal and the elements above it, such as toasts. The last modal in the
 * document is the topmost one.
 */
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

/** Focuses the dialog itself and not its first button, which the Enter key would press. */
function enter(modal: HTMLElement | undefined): void {
  if (!modal || modal.contains(document.activeElement)) return;
  const target = modal.querySelector<HTMLElement>('[role=dialog], [role=menu]') ?? modal;
  target.tabIndex = -1;
  target.style.outline = 'none';
  target.focus({ preventScroll: true });
}

const isFree = (focused: Element | null): boolean => !focused || focused === document.body;

/**
 * Keeps the focus inside a modal. Pass the returned ref to its outermost element. While the modal is open, the rest of
 * the page is inert. Afterwards, the focus returns to the previous element.
 */
export function useModalFocus(isOpen = true, view?: RefObject<unknown>): RefObject<HTMLElement | null> {
  const own = useRef<HTMLElement>(null);
  const modal = (view as typeof own | undefined) ?? own;
  const opener = useRef<HTMLElement>(undefined);
  useLayoutEffect(() => {
    const element = modal.current;
    if (!isOpen || !element) return undefined;
    const focused = document.activeElement as HTMLElement | null;
    // A field inside the modal may already have the focus.
    const before = isFree(focused) || element.contains(focused) ? lastFocused : focused;
    // A modal that was covered in the meantime keeps its previous element.
    if (before) opener.current = before;
    modals.set(element, opener);
    enter(update());
    return () => {
      modals.delete(element);
      const top = update();
      // If other modals were opened from this one and are still open, their focus returns to where this one was opened.
      for (const other of modals.values()) if (element.contains(other.current ?? null)) other.current = opener.current;
      const { activeElement } = document;
      if (isFree(activeElement) || element.contains(activeElement)) returnTo(opener.current);
      enter(top);
    };
  }, [isOpen, modal]);
  return modal;
}

/** Whether the focus was moved with a keyboard, and not by a tap or the app. */
export const isFocusVisible = (): boolean => !!document.activeElement?.matches(':focus-visible');

export const focusedField = (): unknown => document.querySelector('input:focus, textarea:focus');

/** Restores a screen's focus when it is uncovered. */
export function useFocusReturn(isCovered: boolean): void {
  const focused = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const activeElement = document.activeElement as HTMLElement | null;
    if (isCovered) focused.current = activeElement;
    else if (isFree(activeElement)) returnTo(focused.current);
  }, [isCovered]);
}
