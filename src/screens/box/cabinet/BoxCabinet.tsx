import { useState } from 'react';
import { View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { useOwner } from '@/core/login/session';
import { useColours } from '@/core/theme/colours';
import { getGotoPackageFillter, noPackageFilter } from '@/trade/packages/filter';
import { BoxCabinetList } from './BoxCabinetList';

/** The titles of the tabs. The first tab has `PageType` 1. */
const tabs: TextKey[] = [
  'box_cabinet_tab_pending',
  'box_cabinet_tab_retrieving',
  'box_cabinet_tab_protecting',
  'box_cabinet_tab_completed',
];

/** The items from the user's cases, by state. */
export default function BoxCabinet() {
  const colours = useColours();
  const t = useTexts();
  const isSignedIn = !!useOwner();
  const [index, setIndex] = useState(0);
  const [filter, setFilter] = useState(noPackageFilter);
  const { goodsType, property } = filter;
  const isOn = goodsType.length > 0 || property.length > 0;
  const clear = () => setFilter(noPackageFilter);

  const openFilter = () =>
    getGotoPackageFillter({
      ...filter,
      comeInType: 4,
      colours,
      onSureRestClick: setFilter,
      onRestClick: clear,
    });

  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader
        title={t('box_cabinet_title')}
        backgroundColor={colours.ItemBackGroundColor}
        rightButton={isSignedIn && <FilterButton isOn={isOn} onPress={openFilter} />}
      />
      {isSignedIn ? (
        <>
          <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
            <PageTabs height={44} tabs={tabs.map((key) => ({ title: t(key) }))} index={index} onPress={setIndex} />
          </View>
          <Pager
            index={index}
            onChange={setIndex}
            pages={tabs.map((key, page) => () => (
              <BoxCabinetList
                key={key}
                PageType={page + 1}
                isInFront={page === index}
                GoodsType={goodsType}
                Property={property}
                onClear={isOn ? clear : undefined}
              />
            ))}
          />
        </>
      ) : (
        <CommonLoginEmptyView title={t('box_please_login')} clickLogin={() => Router.login()} />
      )}
    </View>
  );
}
