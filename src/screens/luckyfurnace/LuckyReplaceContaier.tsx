import { useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import Flame from 'lucide-react-native/icons/flame';
import Gem from 'lucide-react-native/icons/gem';
import Megaphone from 'lucide-react-native/icons/megaphone';
import UserRound from 'lucide-react-native/icons/user-round';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { gradient } from '@/components/layout/GradientView';
import { HelpButton } from '@/components/layout/useHeader';
import { Pager } from '@/components/layout/Pager';
import { AppText } from '@/components/text/AppText';
import { useEvent } from '@/core/events';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { IsPageInFront } from './art';
import { HELP } from './help';
import { LuckyReplaceNewsflashViewNew } from './LuckyReplaceNewsflashViewNew';
import { LuckyReplaceProductView } from './LuckyReplaceProductView';
import { LuckyReplaceView } from './LuckyReplaceView';
import { MyJoinLuckyReplaceView } from './MyJoinLuckyReplaceView';

const title = 'rgba(255, 255, 255, 0.8)';
const gold = '#FFCF6B';

const tabs: readonly { name: TextKey; icon: ComponentType<{ size: number; color: string }> }[] = [
  { name: 'lucky_hall', icon: Flame },
  { name: 'lucky_mine', icon: UserRound },
  { name: 'lucky_products', icon: Gem },
  { name: 'lucky_news', icon: Megaphone },
];

export interface LuckyFurnaceParams {
  /** Whether to start with the furnaces that the user has joined. */
  isJoined?: boolean;
}

/** The tabs of lucky furnaces, which several users fill, and one of them wins the outcome. */
export default function LuckyReplaceContaier() {
  const t = useTexts();
  const params = useParams('/LuckyReplaceContaier');
  const joined = params?.isJoined ? 1 : 0;
  const [index, setIndex] = useState(joined);
  const [followed, follow] = useState(params);
  if (followed !== params) {
    follow(params);
    if (joined) setIndex(joined);
  }
  useEvent('AddLuckSuccess', () => setIndex(0));
  const pages = [
    () => (
      <IsPageInFront value={index === 0}>
        <LuckyReplaceView />
      </IsPageInFront>
    ),
    () => (
      <IsPageInFront value={index === 1}>
        <MyJoinLuckyReplaceView />
      </IsPageInFront>
    ),
    () => <LuckyReplaceProductView />,
    () => <LuckyReplaceNewsflashViewNew />,
  ];
  return (
    <View style={{ flex: 1 }}>
      <View style={[styles.top, glow]} />
      <CommonNavigationHeader
        title={t('lucky_replace_title')}
        titleColor={title}
        rightButton={<HelpButton article={HELP} />}
      />
      <View role="tablist" style={styles.tabs}>
        {tabs.map(({ name, icon: Icon }, at) => {
          const colour = at === index ? gold : 'rgba(255, 255, 255, 0.6)';
          return (
            <Touchable
              key={name}
              role="tab"
              label={t(name)}
              accessibilityState={{ selected: at === index }}
              hitSlop={0}
              onPress={() => setIndex(at)}
              style={[styles.tab, at === index && styles.chosen]}
            >
              <Icon size={14} color={colour} />
              <AppText size={13} bold={at === index} colour={colour} numberOfLines={1} style={{ flexShrink: 1 }}>
                {t(name)}
              </AppText>
            </Touchable>
          );
        })}
      </View>
      <Pager index={index} onChange={setIndex} pages={pages} />
    </View>
  );
}

const glow = gradient(
  'linear-gradient(to bottom, rgba(21, 22, 24, 0) 40%, #151618), radial-gradient(ellipse 80% 90% at 50% 0%, #6B3A12, #2C1B10 60%, #151618)',
);

const styles = StyleSheet.create({
  top: { position: 'absolute', top: 0, left: 0, right: 0, height: 190 },
  tabs: { height: 44, paddingHorizontal: 10, flexDirection: 'row' },
  tab: {
    flex: 1,
    height: 44,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderColor: 'transparent',
  },
  chosen: { borderColor: gold },
});
