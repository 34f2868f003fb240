import { use, useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ScrollView } from 'react-native';
import Flame from 'lucide-react-native/icons/flame';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { SidewaysScroll } from '@/components/layout/Framed';
import { Pager } from '@/components/layout/Pager';
import { AppText } from '@/components/text/AppText';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { prefetchList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { CommonWhite } from '@/core/theme/colours';
import { corner } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { getLuckyFurnaces, getLuckySettings } from './api';
import { IsPageInFront } from './art';
import { LuckReplaceListView } from './LuckReplaceListView';
import { furnaceRows, gradeAfterJoining, isHighGrade, materialGrades } from './rules';

const TAB = 80;

interface GradeTabsProps {
  index: number;
  /** Whether the user can't use a grade. */
  isLocked: (code: number) => boolean;
  onPress: (index: number) => void;
}

function GradeTabs({ index, isLocked, onPress }: GradeTabsProps) {
  const t = useTexts();
  const strip = useRef<ScrollView>(null);
  useEffect(() => strip.current?.scrollTo({ x: Math.max(0, (index - 2) * TAB) }), [index]);
  return (
    <SidewaysScroll ref={strip} role="tablist" style={styles.tabs} contentContainerStyle={styles.strip}>
      {materialGrades.map(({ code, name, colour }, at) => {
        const isChosen = at === index;
        return (
          <Touchable
            key={code}
            role="tab"
            label={t(name)}
            accessibilityState={{ selected: isChosen }}
            hitSlop={0}
            onPress={() => onPress(at)}
            style={[
              styles.tab,
              { borderColor: isChosen ? colour : 'rgba(255, 255, 255, 0.1)' },
              isChosen && gradient(`linear-gradient(180deg, ${colour}99, ${colour}33)`),
              isLocked(code) && { opacity: 0.5 },
            ]}
          >
            <Flame size={13} color={isChosen ? CommonWhite : colour} />
            <AppText size="small" bold={isChosen} colour={isChosen ? CommonWhite : colour} numberOfLines={1}>
              {t(name)}
            </AppText>
          </Touchable>
        );
      })}
    </SidewaysScroll>
  );
}

/** The lucky furnaces that can be joined, in tabs by the grade of their materials. */
export function LuckyReplaceView() {
  const isInFront = use(IsPageInFront);
  const t = useTexts();
  const [index, setIndex] = useState(0);
  const settings = useApiQuery(getLuckySettings, undefined, { quiet: true });
  const isOpen = !!settings.data?.IsCanHighLevel;
  const isLocked = (code: number) => isHighGrade(code) && !isOpen;
  useEffect(() => {
    // Loads the highest grades in advance for users who have access.
    if (isOpen)
      for (const { code } of materialGrades)
        if (isHighGrade(code)) void prefetchList(getLuckyFurnaces, { Rarity: code }, furnaceRows);
  }, [isOpen]);

  const choose = (next: number) => {
    if (!isLocked(materialGrades[next]!.code)) return setIndex(next);
    if (settings.data) return ToastUtil.showText(settings.data.Tips);
    // It isn't known yet whether the user has access, so the settings load again.
    if (settings.failure) ToastUtil.showText(settings.failure.message || t('load_failed'));
    return void settings.refresh();
  };
  useEvent('AddLuckSuccess', (grade) => choose(gradeAfterJoining(grade) - 1));
  return (
    <View style={{ flex: 1 }}>
      <GradeTabs index={index} isLocked={isLocked} onPress={choose} />
      <Pager
        index={index}
        onChange={setIndex}
        canSwipe={false}
        pages={materialGrades.map(({ code }, at) => () => (
          <IsPageInFront value={isInFront && at === index}>
            <LuckReplaceListView type={code} />
          </IsPageInFront>
        ))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flexGrow: 0, height: 50 },
  strip: { paddingHorizontal: 10, gap: 6, alignItems: 'center' },
  tab: {
    minWidth: 74,
    height: 40,
    paddingHorizontal: 8,
    gap: 4,
    borderWidth: 1,
    borderRadius: corner.m,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
