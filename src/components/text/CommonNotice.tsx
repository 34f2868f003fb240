import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, View } from 'react-native';
import Megaphone from 'lucide-react-native/icons/megaphone';
import X from 'lucide-react-native/icons/x';
import { useColours } from '@/core/theme/colours';
import { fixedFont, nativeDriver } from '@/core/theme/design';
import { htmlStringValFilter } from '@/core/helpers/html';
import { useTexts } from '@/core/i18n/texts';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from './AppText';

interface Notice {
  Id: string;
  /** May contain markup. */
  Title: string;
}

interface CommonNoticeProps {
  noticeList: readonly Notice[];
  top?: number;
  backgroundColor?: string;
  onTap?: (id: string) => void;
}

export const NOTICE_HEIGHT = 32;

/** The titles of notices, scrolling up one after the other. Once closed, it stays closed until its page mounts again. */
export function CommonNotice({ noticeList, top = 0, backgroundColor, onTap }: CommonNoticeProps) {
  const colours = useColours();
  const t = useTexts();
  const [isClosed, setClosed] = useState(false);
  if (isClosed || !noticeList.length) return null;
  return (
    <View
      style={{
        height: NOTICE_HEIGHT,
        marginTop: top,
        paddingLeft: 15,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 7,
        backgroundColor: backgroundColor ?? colours.ItemBackGroundColor,
      }}
    >
      <Megaphone size={15} color={colours.SubTitleColor} />
      <Titles key={noticeList.map(({ Id }) => Id).join()} notices={noticeList} onTap={onTap} />
      <Touchable
        label={t('close')}
        onPress={() => setClosed(true)}
        style={{ width: 40, height: NOTICE_HEIGHT, alignItems: 'center', justifyContent: 'center' }}
      >
        <X size={14} color={colours.LightGrayTitleColor} />
      </Touchable>
    </View>
  );
}

function Titles({ notices, onTap }: { notices: readonly Notice[]; onTap?: (id: string) => void }) {
  const [index, setIndex] = useState(0);
  const current = notices[index]!;
  const next = notices[(index + 1) % notices.length]!;
  // Each title gets a new `Animated.Value`, so that the next one starts at the top without a jump back.
  const [place, setPlace] = useState(() => new Animated.Value(0));
  const isAlone = notices.length < 2;
  // A covered screen stops its animations, and only layout effects run again when it is uncovered.
  useLayoutEffect(() => {
    if (isAlone) return undefined;
    place.setValue(0);
    const move = Animated.timing(place, {
      toValue: -NOTICE_HEIGHT,
      delay: 3000,
      duration: 500,
      easing: Easing.inOut(Easing.quad),
      ...nativeDriver,
    });
    move.start(({ finished }) => {
      if (!finished) return;
      setPlace(new Animated.Value(0));
      setIndex((now) => (now + 1) % notices.length);
    });
    return () => move.stop();
  }, [place, isAlone, notices.length]);
  return (
    <Touchable
      onPress={() => onTap?.(current.Id)}
      label={htmlStringValFilter(current.Title)}
      hitSlop={0}
      style={{ flex: 1, height: NOTICE_HEIGHT, overflow: 'hidden' }}
    >
      <Animated.View style={{ transform: [{ translateY: place }] }}>
        {(isAlone ? [current] : [current, next]).map(({ Title }, line) => (
          <AppText key={line} {...fixedFont} size={13} tone="sub" fits style={{ lineHeight: NOTICE_HEIGHT }}>
            {htmlStringValFilter(Title)}
          </AppText>
        ))}
      </Animated.View>
    </Touchable>
  );
}
