import type { TextKey } from '@/core/i18n/texts';
import type { Colours } from '@/core/theme/colours';

/**
 * Declares the screens of an area, in `screens/<area>/routes.ts`.
 *
 *   '/GoodsDetail': page<GoodsDetailParams>(() => import('./GoodsDetail'), { headerShown: false }),
 *   '/Sell': page(() => import('./Sell'), { login: true }),
 */
export interface RouteOptions {
  title?: TextKey;
  headerShown?: boolean;
  headerTransparent?: boolean;
  headerStyle?: { backgroundColor: string };
  headerTintColor?: string;
  headerTitleStyle?: {
    color?: string;
    fontSize?: number;
    fontWeight?: '400' | '500' | '600' | '700';
    marginLeft?: number;
  };
  headerShadowVisible?: boolean;
  /** A dark colour table for this screen, its header and its dialogs, whatever the theme. */
  colours?: Colours;
  statusBarStyle?: 'light' | 'dark';
  animation?: 'fade' | 'none';
  /** `false`: a swipe from the edge doesn't close it. */
  gestureEnabled?: false;
}

export interface PageOptions extends RouteOptions {
  /** Opens the login first when nobody is signed in. */
  login?: boolean;
  /**
   * After a reload the browser opens the page again with its parameters: these hold numbers and what the market shows of an item, nothing
   * secret, and nothing half done. Pages without parameters open again anyway.
   */
  restorable?: boolean;
}

export interface Route<Params = unknown> {
  /** Loads the file whose default export is the screen. `unknown` because screens and routes import each other's types. */
  readonly load: Load;
  /** The screen below stays visible. */
  readonly isOverlay: boolean;
  readonly login: boolean;
  readonly restorable: boolean;
  readonly options: RouteOptions;
  /** Never set; it only carries the type. */
  readonly params?: Params;
}

export type Load = () => Promise<unknown>;

export const page = <Params = undefined>(
  load: Load,
  { login = false, restorable = false, ...options }: PageOptions = {},
): Route<Params> => ({
  load,
  isOverlay: false,
  login,
  restorable,
  options,
});

export const overlay = <Params = undefined>(
  load: Load,
  { login = false, ...options }: RouteOptions & { login?: boolean } = {},
): Route<Params> => ({
  load,
  isOverlay: true,
  login,
  restorable: false,
  options: { headerShown: false, animation: 'fade', ...options },
});
