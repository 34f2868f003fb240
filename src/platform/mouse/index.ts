/** Props for a `ScrollView` that scrolls sideways. Android would give the finger to a pager around it. */
export const mouseDrag: object = { nestedScrollEnabled: true };
/** Also fades a row at an edge behind which it goes on. iOS can't. */
export const sidewaysRow: object = { ...mouseDrag, fadingEdgeLength: 24 };

export interface ChartMouse {
  /** The mouse moved over the plot; `undefined`: it left. In points from the plot's left edge. */
  onHover: (x: number | undefined) => void;
  /** Ctrl and the wheel. */
  onZoom: (scale: number, x: number) => void;
}

/** Follows a mouse over a chart, until the returned function is called. Phones have none. */
export const followMouse =
  (_plot: unknown, _handlers: ChartMouse): (() => void) =>
  () =>
    undefined;
