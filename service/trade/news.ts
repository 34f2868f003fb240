import type { User, World } from '../world';
import type { Name } from '../world/terms';

/** What a trade tells its people beside the pages that show it, such as who has paid whom for a failure. */
interface News {
  title: Name;
  content: Name;
}

/** A name in a message, in quotation marks: the app's list of messages prints it in bold. */
export const quoted = ([zh, en]: Name): Name => [`「${zh}」`, `“${en}”`];

type Listener = (world: World, user: User, news: News) => void;
const listeners: Listener[] = [];
/** The message centre sends them on. */
export const onNews = (listener: Listener): void => void listeners.push(listener);

export function inform(world: World, user: User, title: Name, content: Name): void {
  if (world.traders.includes(user)) return;
  for (const listener of listeners) listener(world, user, { title, content });
}
