/** What the browser's back and forward buttons need to know of the app. */
export interface Navigation {
  /** How many times the user can go back. */
  getDepth: () => number;
  /** What the address bar shows. */
  getAddress: () => string;
  /** Goes back once, where that is allowed. The result opens the closed screen again, if it may be. */
  goBack: () => (() => void) | undefined;
  /** Closes the screen in front if it is an overlay. */
  closeOverlay: () => void;
}
