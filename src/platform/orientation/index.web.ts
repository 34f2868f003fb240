/** In a wide window the app runs in a frame as wide as a phone (`public/index.html`). */
const frame = self === top ? null : (frameElement as HTMLElement | null);
const phoneWidth = frame?.style.width;

const setWidth = (width = ''): void => {
  if (frame) frame.style.width = width;
};

export const lockPortrait = (): void => setWidth(phoneWidth);
/** Nothing has to turn: landscape takes the whole window. */
export const lockLandscape = (): void => setWidth('100%');
