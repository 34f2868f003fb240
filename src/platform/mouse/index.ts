/**
 * Props for a `ScrollView` that scrolls sideways. Without them, Android would pass the gesture to a surrounding pager.
 */
export const mouseDrag: object = { nestedScrollEnabled: true };
/** Also fades the row at an edge if it continues there. iOS doesn't support that. */
export const sidewaysRow: object = { ...mouseDrag, fadingEdgeLength: 24 };

export interface ChartMouse {
  /** Called with the mouse's position over the plot, in points from its left edge; `undefined` when it leaves. */
  onHover: (x: number | undefined) => void;
  /** Called when the user zooms with the Ctrl key and the wheel. */
  onZoom: (scale: number, x: number) => void;
}

/** Follows a mouse over a chart. Phones have none. */
export const followMouse =
  (_plot: unknown, _handlers: ChartMouse): (() => void) =>
  () =>
    undefined;
