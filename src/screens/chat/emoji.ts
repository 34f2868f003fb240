import { EmojiHost, ServiceEmojiHost } from '@/core/settings';
import { commonEmoji, commonEmojiPath, serviceEmoji, serviceEmojiPath } from './emojiNames';

/** Maps the emoji codes in messages to their pictures. */
export const emojiMap: ReadonlyMap<string, string> = new Map(
  commonEmoji.map((name) => [`[/${name}]`, `${EmojiHost}${commonEmojiPath}/${name}.png`]),
);

/** The larger emoji of the customer service. */
export const customEmojiMap: ReadonlyMap<string, string> = new Map(
  serviceEmoji.map((name, at) => [`[/${name}_kf]`, `${ServiceEmojiHost}${serviceEmojiPath}/${at + 1}.png`]),
);
