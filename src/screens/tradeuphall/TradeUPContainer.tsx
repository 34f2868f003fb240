import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { gradient } from '@/components/layout/GradientView';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { useOwner } from '@/core/login/session';
import { useColours, useIsDark } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { AIRecommend } from './ai/AIRecommend';
import { Diagnosis } from './diagnosis/Diagnosis';
import { openHelp } from './help';
import { FormulaSquare } from './lists/FormulaSquare';
import { MyCollectionList } from './lists/MyCollectionList';
import { MyFormulaList } from './lists/MyFormulaList';

export interface HallParams {
  /** The page to show, from 0; 0 leaves an open hall as it is. */
  selectIndex?: number;
}

const TABS = 44;

/** Guests see the square alone. */
function OwnPage({ children }: { children: ReactNode }) {
  const user = useOwner();
  return user ? children : <CommonLoginEmptyView clickLogin={() => Router.login()} />;
}

/** The trade-up hall: the formulas of others and the user's own, recommendations, and the diagnosis. */
export default function TradeUPContainer() {
  const params = useParams('/TradeUPContainer');
  const t = useTexts();
  const colours = useColours();
  const isDark = useIsDark();
  const { insets } = useScreen();
  const [index, setIndex] = useState(params?.selectIndex ?? 0);
  // Whoever comes back to the open hall may ask for a page.
  const [followed, setFollowed] = useState(params);
  if (followed !== params) {
    setFollowed(params);
    if (params?.selectIndex) setIndex(params.selectIndex);
  }

  const pages = [
    () => <FormulaSquare />,
    () => (
      <OwnPage>
        <MyFormulaList />
      </OwnPage>
    ),
    () => (
      <OwnPage>
        <MyCollectionList />
      </OwnPage>
    ),
    () => (
      <OwnPage>
        <AIRecommend />
      </OwnPage>
    ),
    () => (
      <OwnPage>
        <Diagnosis />
      </OwnPage>
    ),
  ];
  const titles = [
    t('trade_up_formula_square'),
    t('trade_up_my_formula'),
    t('trade_up_my_collection'),
    t('trade_up_ai_recommend'),
    t('trade_up_diagnosis'),
  ];
  return (
    <View style={{ flex: 1 }}>
      <View
        style={[
          StyleSheet.absoluteFill,
          { bottom: undefined, height: insets.top + topBarHeight + TABS + 80 },
          gradient(`linear-gradient(180deg, ${isDark ? '#222B4A' : '#D5E0FF'}, ${colours.BackGroundColor})`),
        ]}
      />
      <CommonNavigationHeader
        title={t('trade_up_simulation_title')}
        titleColor={colours.MainTitleColor}
        onGoBack={() => Router.pop()}
        rightButton={
          <ClickImageView
            icon={CircleHelp}
            label={t('setting_help_document')}
            size={20}
            throttleTime={1000}
            onPress={openHelp}
          />
        }
      />
      <View style={{ height: TABS }}>
        <PageTabs tabs={titles.map((title) => ({ title }))} index={index} onPress={setIndex} height={TABS} />
      </View>
      <Pager index={index} onChange={setIndex} pages={pages} />
    </View>
  );
}
