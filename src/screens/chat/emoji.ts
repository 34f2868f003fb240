import { EmojiHost, ServiceEmojiHost } from '@/core/settings';
import { commonEmoji, commonEmojiPath, serviceEmoji, serviceEmojiPath } from './emojiNames';

/** The pictures of the emoji codes in messages. */
export const emojiMap: ReadonlyMap<string, string> = new Map(
  commonEmoji.map((name) => [`[/${name}]`, `${EmojiHost}${commonEmojiPath}/${name}.png`]),
);

/** The larger ones of customer service. */
export const customEmojiMap: ReadonlyMap<string, string> = new Map(
  serviceEmoji.map((name, at) => [`[/${name}_kf]`, `${ServiceEmojiHost}${serviceEmojiPath}/${at + 1}.png`]),
);
