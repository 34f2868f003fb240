import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { gradient } from '@/components/layout/GradientView';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { useOwner } from '@/core/login/session';
import { useColours, useIsDark } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { BountyOrderContainer } from '../orders/BountyOrderContainer';
import { MyBountyContainer } from '../orders/MyBountyContainer';
import { BountyHallContainer } from './BountyHallContainer';

export interface BountyHallParams {
  /** 0 the hall, 1 what the user has others trade up, 2 what the user trades up for others. */
  index?: number;
}

const BOUNTY_HELP = 166;
const tabs: readonly TextKey[] = ['sj_hall_labe', 'my_bounties', 'sj_apply_order_list'];

/** Bounties: the hall, and both sides of the user's own. */
export default function BountyReplaceContaier() {
  const params = useParams('/BountyReplaceContaier');
  const t = useTexts();
  const colours = useColours();
  const isDark = useIsDark();
  const { insets } = useScreen();
  const user = useOwner();
  const [index, setIndex] = useState(params?.index ?? 0);
  const [followed, setFollowed] = useState(params);
  // Whoever was sent here has something new in the first list of the tab.
  const [visits, setVisits] = useState(0);
  if (followed !== params) {
    setFollowed(params);
    if (params?.index !== undefined) {
      setIndex(params.index);
      setVisits(visits + 1);
    }
  }
  const forUser = (page: ReactNode) => (user ? page : <CommonLoginEmptyView clickLogin={() => Router.login()} />);
  return (
    <View style={{ flex: 1 }}>
      <View
        style={[
          styles.top,
          { height: insets.top + topBarHeight + 120 },
          gradient(`linear-gradient(180deg, ${isDark ? '#2A2140' : '#DFD8FF'}, ${colours.BackGroundColor})`),
        ]}
      />
      <View style={[styles.header, { marginTop: insets.top }]}>
        <ClickImageView
          icon={ArrowLeft}
          label={t('back')}
          tintColor={colours.MainTitleColor}
          onPress={() => Router.pop()}
        />
        <View style={{ flex: 1 }}>
          <PageTabs
            tabs={tabs.map((key) => ({ title: t(key) }))}
            index={index}
            onPress={setIndex}
            height={topBarHeight}
            isMain
          />
        </View>
        <ClickImageView
          icon={CircleHelp}
          label={t('setting_help_document')}
          tintColor={colours.MainTitleColor}
          onPress={() =>
            Router.push('/HelpByTypeDetails', { title: t('setting_help_document'), contentNo: BOUNTY_HELP })
          }
        />
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        canSwipe={false}
        pages={[
          () => <BountyHallContainer isInFront={index === 0} />,
          () => forUser(<MyBountyContainer isInFront={index === 1} visits={visits} />),
          () => forUser(<BountyOrderContainer isInFront={index === 2} visits={visits} />),
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  top: { position: 'absolute', top: 0, left: 0, right: 0 },
  header: { height: topBarHeight, flexDirection: 'row', alignItems: 'center' },
});
