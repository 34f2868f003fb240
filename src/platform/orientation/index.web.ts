/** In a wide window, the app runs in a frame with the width of a phone (`public/index.html`). */
const frame = self === top ? null : (frameElement as HTMLElement | null);
const phoneWidth = frame?.style.width;

const setWidth = (width = ''): void => {
  if (frame) frame.style.width = width;
};

export const lockPortrait = (): void => setWidth(phoneWidth);
/** Browsers can't rotate, so landscape uses the whole window. */
export const lockLandscape = (): void => setWidth('100%');
