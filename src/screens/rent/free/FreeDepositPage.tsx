import { useEffect, useState } from 'react';
import { View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import Gift from 'lucide-react-native/icons/gift';
import { Button } from '@/components/buttons/Button';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { SearchButton } from '@/components/buttons/SearchButton';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsCard, GoodsGridSkeleton, gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { gradient } from '@/components/layout/GradientView';
import { PagedList } from '@/components/lists/PagedList';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2, useGameInfo } from '@/core/account/selectedGame';
import { findRentItemTypes, idOfType, type SKUInfo } from '@/core/api/market';
import { useLanguage, useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { useOwner } from '@/core/login/session';
import type { Id } from '@/core/helpers/sameId';
import { useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { goodsLists } from '@/trade/goodsFilter/lists';
import { getRentFreeNotice, getRentFreeUser } from '../api';
import { RentFreeTypeTabs, type RentFreeType } from './RentFreeTypeTabs';

const NAME = '/FreeDepositPage';
/** The id of the help article about the rent-free zone. */
const HELP = 123;

/** The rent-free zone: item types that the user can rent without rent, as often as they have chances. */
export default function FreeDepositPage() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const language = useLanguage();
  const width = useCardWidth();
  const game = useGameInfo();
  const user = useOwner();
  const isCS2 = game?.SteamGameID === CS2;
  const [word, setWord] = useState('');
  const [type, setType] = useState<Id>('');
  const [isTold, setTold] = useState(false);

  useEffect(() => {
    if (isCS2) goodsLists.types(CS2, { quiet: true }).catch(() => undefined);
  }, [isCS2]);
  const groups = useStored('GoodsTypeDataKey');
  const types: RentFreeType[] = [
    { id: '', name: t('ob_all') },
    ...(isCS2 ? (groups ?? []) : [])
      .filter(({ SupportRentFree }) => SupportRentFree)
      .map(({ Id, Name, EnName, Icon }) => ({
        id: Id,
        name: language === 'zh' ? Name : EnName || Name,
        icon: Icon,
      })),
  ];
  // A tab that was selected for another game doesn't exist here.
  const TypeId = types.some(({ id }) => id === type) ? type : '';

  const chances = useApiQuery(getRentFreeUser, undefined, { quiet: true, when: !!user });
  const list = usePagedList(
    findRentItemTypes,
    {
      GameId: game?.ID ?? '',
      GoodsName: word,
      SupportRentFree: true,
      Sort: 0,
      SortType: 2,
      Reload: true,
      GoodsType: [{ TypeId, SubTypeId: [] }],
    },
    { idOf: idOfType, scope: game?.SteamGameID, when: !!game?.ID },
  );
  const refresh = () => {
    if (user) void chances.refresh();
    return list.refresh();
  };

  const openNotice = useQuickAction(async () => {
    const id = await ToastUtil.showLoading(callApi(getRentFreeNotice));
    if (id) page.navigate('/NoticeDetail', { id, noticeType: 1 });
  });

  const renderRow = (row: SKUInfo) => (
    <GoodsCard
      width={width}
      label={`${row.GoodsName}, ¥0.00${t('sale_day')}`}
      picture={
        <GoodsPicOnGradientLayer
          width={width}
          goodsPic={row.GoodsImg}
          propertyList={row.Property}
          rootStyle={{ borderRadius: 0 }}
        />
      }
      name={row.GoodsName}
      price={<Price amount={0} unit={t('sale_day')} size={18} />}
      onPress={() => page.push('/FreeDepositSKU', { skuInfo: row })}
      style={{ margin: gridGap / 2 }}
    />
  );

  return (
    <View style={{ flex: 1 }}>
      <View style={gradient('linear-gradient(180deg, rgba(246, 112, 39, 0.26), rgba(246, 112, 39, 0))')}>
        <CommonNavigationHeader
          title={t('rent_free_zone')}
          titleColor={colours.MainTitleColor}
          rightButton={
            <ClickImageView
              icon={CircleHelp}
              label={t('helper_center')}
              tintColor={colours.MainTitleColor}
              onPress={() => page.push('/HelpByTypeDetails', { title: t('helper_center'), contentNo: HELP })}
            />
          }
        />
        <View style={{ height: 48, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center' }}>
          <SearchButton
            text={word}
            placeholder={t('sy_input_key')}
            onPress={() => page.push('/HomeSearch', { type: 'rent', searchText: word, from: NAME, onSearch: setWord })}
            onClear={() => setWord('')}
          />
        </View>
      </View>
      <RentFreeTypeTabs types={types} chosen={TypeId} onChange={setType} />
      <View
        style={{
          minHeight: 44,
          marginHorizontal: 15,
          marginTop: space.s,
          paddingHorizontal: space.m,
          gap: space.s,
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'space-between',
          borderRadius: corner.m,
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        <Touchable
          label={`${t('rent_free_chances')}, ${chances.data?.RentFreeTimes ?? ''}`}
          onPress={() => setTold(true)}
          style={{ flexShrink: 1, gap: 6, flexDirection: 'row', alignItems: 'center' }}
        >
          <Gift size={20} strokeWidth={1.8} color={colours.PriceColor} />
          <AppText size={20} bold tone="price" style={tabularNums}>
            {chances.data?.RentFreeTimes}
          </AppText>
          <AppText size="small" tone="sub" numberOfLines={1} style={{ flexShrink: 1 }}>
            {t('rent_free_monday')}
          </AppText>
        </Touchable>
        <Touchable
          label={t('rent_free_more')}
          onPress={() => void openNotice.run()}
          style={{ flexDirection: 'row', alignItems: 'center' }}
        >
          <AppText size="small" tone="price">
            {t('rent_free_more')}
          </AppText>
          <ChevronRight size={14} color={colours.PriceColor} />
        </Touchable>
      </View>
      <PagedList
        list={{ ...list, refresh }}
        idOf={idOfType}
        columns={2}
        contentStyle={{ paddingHorizontal: gridGap / 2, paddingTop: 2 }}
        loading={
          <View style={{ padding: gridGap / 2 }}>
            <GoodsGridSkeleton />
          </View>
        }
        onClear={word ? () => setWord('') : undefined}
        renderRow={renderRow}
      />
      {isTold && (
        <Sheet
          title={t('rent_free_chances')}
          onClose={() => setTold(false)}
          bottom={<Button title={t('got_it')} onPress={() => setTold(false)} style={{ margin: space.l }} />}
        >
          <View style={{ paddingHorizontal: space.l, paddingTop: space.s, gap: space.m }}>
            {(['rent_free_how_1', 'rent_free_how_2', 'rent_free_how_3'] as const).map((text, index) => (
              <View key={text} style={{ gap: space.m, flexDirection: 'row' }}>
                <AppText size={20} bold tone="price" style={tabularNums}>
                  {index + 1}
                </AppText>
                <AppText style={{ flex: 1, lineHeight: 22 }}>{t(text)}</AppText>
              </View>
            ))}
          </View>
        </Sheet>
      )}
    </View>
  );
}
