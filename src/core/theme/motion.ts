import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const follow = (isOn: boolean) => void (isReduced = isOn);
void AccessibilityInfo.isReduceMotionEnabled().then(follow);
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

/** Whether the user has asked the system for less motion: then screens and dialogs open without any. */
export const isMotionReduced = (): boolean => isReduced;
