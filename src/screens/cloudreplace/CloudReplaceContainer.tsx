import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { gradient } from '@/components/layout/GradientView';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { useColours, useIsDark } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { AllReplaceListView } from './AllReplaceListView';
import { CloudReplaceHall } from './CloudReplaceHall';
import { CloudReplacePage } from './CloudReplacePage';

export interface CloudReplaceParams {
  /** 1 the cloud list, 2 the user's, 3 all; 0 leaves an open screen as it is. Links pass it as text. */
  selectIndex?: number | string;
}

const TABS = 44;
const titles = [
  'cloud_replace_hall_title',
  'create_cloud_replace_title',
  'my_replace_title',
  'all_replace_title',
] as const;

const wanted = (params: CloudReplaceParams | undefined): number | undefined => {
  const index = Number(params?.selectIndex);
  return Number.isInteger(index) && index > 0 && index < titles.length ? index : undefined;
};

/** Cloud replaces: the user's formulas, for which everybody supplies materials, and what has come of them. */
export default function CloudReplaceContainer() {
  const params = useParams('/CloudReplaceContainer');
  const t = useTexts();
  const colours = useColours();
  const isDark = useIsDark();
  const { insets } = useScreen();
  const [index, setIndex] = useState(wanted(params) ?? 0);
  const [followed, setFollowed] = useState(params);
  if (followed !== params) {
    setFollowed(params);
    setIndex(wanted(params) ?? index);
  }
  return (
    <View style={{ flex: 1 }}>
      <View
        style={[
          StyleSheet.absoluteFill,
          { bottom: undefined, height: insets.top + topBarHeight + TABS + 80 },
          gradient(`linear-gradient(180deg, ${isDark ? '#1F3344' : '#CFE8FF'}, ${colours.BackGroundColor})`),
        ]}
      />
      <CommonNavigationHeader
        title={t('zel_0cd_hall')}
        titleColor={colours.MainTitleColor}
        onGoBack={() => Router.pop()}
        rightButton={
          <ClickImageView
            icon={CircleHelp}
            label={t('setting_help_document')}
            size={20}
            throttleTime={1000}
            onPress={() => Router.push('/HelpByTypeDetails', { title: '', contentNo: 116 })}
          />
        }
      />
      <View style={{ height: TABS }}>
        <PageTabs tabs={titles.map((key) => ({ title: t(key) }))} index={index} onPress={setIndex} height={TABS} />
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        canSwipe={false}
        pages={[
          () => <CloudReplaceHall />,
          () => <CloudReplacePage isInFront={index === 1} />,
          () => <AllReplaceListView showType={0} />,
          () => <AllReplaceListView showType={1} />,
        ]}
      />
    </View>
  );
}
