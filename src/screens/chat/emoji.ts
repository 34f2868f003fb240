import { EmojiHost, ServiceEmojiHost } from '@/core/settings';

const common =
  'smile laughing blush heart_eyes smirk flushed grin kissing_smiling_eyes wink kissing_closed_eyes stuck_out_tongue_winking_eye sleeping ' +
  'worried sweat_smile cold_sweat joy sob angry mask scream sunglasses thumbsup clap ok_hand';

/** Each one's place in the list is the name of its picture. */
const ofService =
  'smile welcome understand trust be_contacting bow dispatched face_smile finger_heart flower good_review grievance hehe here hi hug ' +
  'immediately instruct moment ok serv shake_hands sorry speak tears thanks there thumbsup online receive weating arrangement awkward';

/** The pictures of the emoji codes in messages. */
export const emojiMap: ReadonlyMap<string, string> = new Map(
  common.split(' ').map((name) => [`[/${name}]`, `${EmojiHost}/newfile/consult/imgaudio/images/emoji/${name}.png`]),
);

/** The larger ones of customer service. */
export const customEmojiMap: ReadonlyMap<string, string> = new Map(
  ofService
    .split(' ')
    .map((name, at) => [`[/${name}_kf]`, `${ServiceEmojiHost}/newfile/kf_emoji/images/manage/${at + 1}.png`]),
);
