/**
 * How an area writes down its screens (`screens/<area>/routes.ts`). Imports nothing, so that everyone may import it.
 *
 *   '/GoodsDetail': page<GoodsDetailParams>(() => import('./GoodsDetail'), { headerShown: false }),
 *   '/Sell': page(later, { login: true }),
 */
export interface RouteOptions {
  /** A text key, or the title itself. */
  title?: string;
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
  statusBarStyle?: 'light' | 'dark';
  animation?: 'fade' | 'none';
  /** `false`: a swipe from the edge doesn't close it. */
  gestureEnabled?: false;
}

export interface Route<Params = unknown> {
  /** Loads the file whose default export is the screen. Its type isn't looked into: screens and routes know each other. */
  readonly load: Load;
  /** Laid over the screen below, which stays visible. */
  readonly isOverlay: boolean;
  /** Opens the login first when nobody is signed in. */
  readonly login: boolean;
  readonly options: RouteOptions;
  /** Never set: it only carries the type. */
  readonly params?: Params;
}

export type Load = () => Promise<unknown>;
export type AnyParams = Record<string, unknown> | undefined;

/** Marks a screen that is still to come; the shell shows a page that says so. */
export const comingSoon: Load = () => Promise.reject(new Error('not built yet'));

export const page = <Params = undefined>(
  load: Load,
  { login = false, ...options }: RouteOptions & { login?: boolean } = {},
): Route<Params> => ({
  load,
  isOverlay: false,
  login,
  options,
});

export const overlay = <Params = undefined>(
  load: Load,
  { login = false, ...options }: RouteOptions & { login?: boolean } = {},
): Route<Params> => ({
  load,
  isOverlay: true,
  login,
  options: { headerShown: false, animation: 'fade', ...options },
});
