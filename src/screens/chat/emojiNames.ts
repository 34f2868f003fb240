/** The emoji codes. This file has no imports, since the local service uses it, too. */
export const commonEmoji: readonly string[] = (
  'smile laughing blush heart_eyes smirk flushed grin kissing_smiling_eyes wink kissing_closed_eyes stuck_out_tongue_winking_eye sleeping ' +
  'worried sweat_smile cold_sweat joy sob angry mask scream sunglasses thumbsup clap ok_hand'
).split(' ');

/** The emoji codes of the customer service. The position in the list, from 1, is the name of the picture. */
export const serviceEmoji: readonly string[] = (
  'smile welcome understand trust be_contacting bow dispatched face_smile finger_heart flower good_review grievance hehe here hi hug ' +
  'immediately instruct moment ok serv shake_hands sorry speak tears thanks there thumbsup online receive weating arrangement awkward'
).split(' ');

export const commonEmojiPath = '/newfile/consult/imgaudio/images/emoji';
export const serviceEmojiPath = '/newfile/kf_emoji/images/manage';
