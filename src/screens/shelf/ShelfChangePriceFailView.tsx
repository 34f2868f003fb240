import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { specialPropertyOf } from '@/components/goods/labels';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { GoodsWearAndStickersView } from '@/components/goods/Wear';
import { useHeader } from '@/components/layout/useHeader';
import { LoadingWrapper } from '@/components/states/LoadingWrapper';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { getAssetPreviews } from '@/core/api/market';
import { withTimeout } from '@/core/helpers/withTimeout';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useApiQuery } from '@/core/net/queries';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { List } from '@/platform/list';
import { joinFacts } from '@/trade/listings/facts';
import type { ListingRecord } from '@/trade/listings/listing';
import type { ShelfFailure } from '@/trade/shelf/publish';

/** The items that couldn't be listed or repriced, each with the reason. */
export default function ShelfChangePriceFailView() {
  const page = usePage();
  const { results = [], isChangePrice = false } = useParams('/ShelfChangePriceFailView') ?? {};
  const t = useTexts();
  const { insets } = useScreen();
  const SteamGameId = useGame();
  const sent = { SteamGameId, AssetIds: results.map(({ AssetId }) => AssetId) };
  const facts = useApiQuery(getAssetPreviews, sent, {
    when: results.length > 0,
    fresh: true,
    // If the items' details don't load, the reasons are shown without them.
    load: async ({ signal }) => (await withTimeout(callApi(getAssetPreviews, sent, { signal, quiet: true }))) ?? [],
  });
  useHeader({ title: t(isChangePrice ? 'kc_change_money_fail' : 'kc_available_fail') });
  const rows = joinFacts(results, facts.data ?? []) as (ShelfFailure & ListingRecord)[];
  const open = (startPageIndex: number) =>
    page.push('/GoodsDetailContainer', {
      datas: rows,
      from: '库存',
      type: 'buy',
      canLoad: false,
      startPageIndex,
      isSelf: true,
    });
  return (
    <LoadingWrapper isLoading={facts.isLoading}>
      <List
        data={rows}
        keyExtractor={({ StockId }) => StockId}
        ListHeaderComponent={
          <AppText align="center" style={{ marginVertical: space.m }}>
            <AppText colour={CommonF67027} bold>
              {rows.length}
            </AppText>
            {t(isChangePrice ? 'shelf_price_failed' : 'shelf_failed')}
          </AppText>
        }
        ListEmptyComponent={<CommonLoadingEmptyView />}
        renderItem={({ item, index }) => <FailureRow key={item.StockId} item={item} onOpen={() => open(index)} />}
        contentContainerStyle={{ paddingBottom: insets.bottom + space.m }}
        style={{ flex: 1 }}
      />
    </LoadingWrapper>
  );
}

function FailureRow({ item, onOpen }: { item: ShelfFailure & ListingRecord; onOpen: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View
      style={{
        marginHorizontal: space.m,
        marginBottom: space.s,
        padding: space.m,
        borderRadius: corner.m,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <Touchable
        label={item.GoodsName}
        hitSlop={0}
        onPress={onOpen}
        style={{ marginBottom: space.s, flexDirection: 'row', gap: space.m }}
      >
        <SmallGoodsPicOnGradientLayer propertyList={item.Property} goodsPic={item.GoodsImg || item.Icon} />
        <AppText numberOfLines={3} style={{ flex: 1, alignSelf: 'flex-start', lineHeight: 20 }}>
          {item.GoodsName}
        </AppText>
      </Touchable>
      {Number(item.PaintWear) > 0 && (
        <GoodsWearAndStickersView
          paintWear={item.PaintWear}
          speicalProperty={specialPropertyOf(item, t)}
          keychains={item.Keychains}
          stickers={item.Stickers}
        />
      )}
      <View
        style={{
          width: 10,
          height: 10,
          marginLeft: 24,
          marginBottom: -5,
          transform: [{ rotate: '45deg' }],
          backgroundColor: colours.TagBackGroundColor,
        }}
      />
      <AppText
        size={13}
        style={{
          padding: space.m,
          borderRadius: corner.s,
          lineHeight: 19,
          backgroundColor: colours.TagBackGroundColor,
        }}
      >
        {`${t('shelf_failure_reason')}${item.Error ?? ''}`}
      </AppText>
    </View>
  );
}
