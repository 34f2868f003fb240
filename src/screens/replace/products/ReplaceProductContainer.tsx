import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { gradient } from '@/components/layout/GradientView';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { getTip } from '@/core/api/tips';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { useOwner } from '@/core/login/session';
import { useColours, useIsDark } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { ProductSellContainer } from './ProductSellContainer';
import { ProductTradeRecordContainer } from './ProductTradeRecordContainer';
import { ReplaceProductStockList } from './ReplaceProductStockList';

export interface ReplaceProductParams {
  /** The tab: 0 the stock, 1 what is being sold, 2 the records. */
  type?: number;
}

const TABS = 44;
const HELP = 29;
const tabs: readonly TextKey[] = ['product_stock', 'product_sell', 'product_trade_record'];

/** What came out of the user's cloud replaces, as long as the platform keeps it, and what has become of it. */
export default function ReplaceProductContainer() {
  const params = useParams('/ReplaceProductContainer');
  const t = useTexts();
  const colours = useColours();
  const isDark = useIsDark();
  const { insets } = useScreen();
  const user = useOwner();
  const [index, setIndex] = useState(params?.type ?? 0);
  const [followed, setFollowed] = useState(params);
  if (followed !== params) {
    setFollowed(params);
    if (params?.type !== undefined) setIndex(params.type);
  }
  const [isHelping, setHelping] = useState(false);
  const help = useApiQuery(getTip, { tipType: HELP }, { quiet: true });
  return (
    <View style={{ flex: 1 }}>
      <View
        style={[
          styles.top,
          { height: insets.top + topBarHeight + TABS + 80 },
          gradient(`linear-gradient(180deg, ${isDark ? '#22304F' : '#D6E4FF'}, ${colours.BackGroundColor})`),
        ]}
      />
      <CommonNavigationHeader
        title={t('replace_product_title')}
        titleColor={colours.MainTitleColor}
        onGoBack={() => Router.pop()}
        rightButton={
          <ClickImageView
            icon={CircleHelp}
            label={t('replace_product_help')}
            tintColor={colours.MainTitleColor}
            onPress={() => setHelping(true)}
          />
        }
      />
      {user ? (
        <>
          <View style={{ height: TABS, alignItems: 'center' }}>
            <PageTabs tabs={tabs.map((key) => ({ title: t(key) }))} index={index} onPress={setIndex} height={TABS} />
          </View>
          <Pager
            index={index}
            onChange={setIndex}
            canSwipe={false}
            pages={[
              () => <ReplaceProductStockList isInFront={index === 0} />,
              () => <ProductSellContainer isInFront={index === 1} />,
              () => <ProductTradeRecordContainer isInFront={index === 2} />,
            ]}
          />
        </>
      ) : (
        <CommonLoginEmptyView clickLogin={() => Router.login()} />
      )}
      <CommonAlert
        visible={isHelping}
        title={t('replace_product_help')}
        htmlString={help.data?.tipContent}
        sure={t('trade_up_got_it')}
        sureClick={() => setHelping(false)}
        closeClick={() => setHelping(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ top: { position: 'absolute', top: 0, left: 0, right: 0 } });
