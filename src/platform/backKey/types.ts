/** The functions with which the browser's back and forward buttons control the app. */
export interface Navigation {
  /** The number of times that the user can go back. */
  getDepth: () => number;
  /** The address for the address bar. */
  getAddress: () => string;
  /** Goes back once, if possible. Returns a function that reopens the closed screen, if that is allowed. */
  goBack: () => (() => void) | undefined;
  /** Closes the screen in front if it is an overlay. */
  closeOverlay: () => void;
}
