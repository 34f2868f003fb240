import { View } from 'react-native';
import Search from 'lucide-react-native/icons/search';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { getCaseHall } from '../api';
import { CaseGrid, idOfSet } from './CaseGrid';

/** The results of a search for sets. */
export default function BoxHallSearchList() {
  const { searchContent } = useParams('/BoxHallSearchList');
  const colours = useColours();
  const t = useTexts();
  const { statusBarHeight } = useScreen();
  const list = usePagedList(getCaseHall, { SearchValue: searchContent }, { idOf: idOfSet });
  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader backgroundColor={colours.BackGroundColor} />
      <Touchable
        label={`${t('box_search_weapon_case')}, ${searchContent}`}
        hitSlop={4}
        onPress={() => Router.pop()}
        style={{
          position: 'absolute',
          zIndex: 1000,
          top: statusBarHeight + (topBarHeight - 34) / 2,
          left: 48,
          right: 15,
          height: 34,
          paddingHorizontal: 12,
          flexDirection: 'row',
          alignItems: 'center',
          gap: 8,
          borderRadius: 17,
          borderWidth: 1,
          borderColor: 'rgba(0, 174, 255, 0.35)',
          backgroundColor: colours.TagBackGroundColor,
        }}
      >
        <Search size={15} color={colours.LightGrayTitleColor} />
        <AppText size={13} tone="sub" numberOfLines={1} style={{ flex: 1 }}>
          {searchContent}
        </AppText>
      </Touchable>
      <CaseGrid list={list} />
    </View>
  );
}
