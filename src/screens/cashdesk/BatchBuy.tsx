import type { ReactNode } from 'react';
import { Keyboard, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import X from 'lucide-react-native/icons/x';
import { PricedItem } from '@/components/goods/PricedItem';
import { FormPage } from '@/components/forms/FormPage';
import { PriceInput } from '@/components/forms/PriceInput';
import { TextField } from '@/components/forms/TextField';
import { RowGroup } from '@/components/forms/SettingRows';
import { Toggle } from '@/components/forms/Toggle';
import { Touchable } from '@/components/buttons/Touchable';
import { useBlurWithKeyboard } from '@/components/forms/useBlurWithKeyboard';
import { DelayNotice, TryAgain } from '@/components/states/Delay';
import { AppText } from '@/components/text/AppText';
import { CS2, useGame, useGameOf } from '@/core/account/selectedGame';
import { getItemType } from '@/core/api/market';
import { useDelay } from '@/core/net/delays';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { tabularNums, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { gameOf, isOtherType, itemIdOf, itemKeyOf } from '@/trade/listings/item';
import { noConditions } from '@/trade/propertyFilter/conditions';
import { summaryOf, takenOver } from './batch/conditions';
import { BatchBar } from './batch/BatchBar';
import { useBatch } from './batch/useBatch';

/** The width of an input field; a title that is too long for the row wraps. */
const FIELD = 156;

function Row({ title, children }: { title: ReactNode; children: ReactNode }) {
  return (
    <View
      style={{ minHeight: 58, paddingHorizontal: space.l, gap: space.s, flexDirection: 'row', alignItems: 'center' }}
    >
      {typeof title === 'string' ? <AppText size={15}>{title}</AppText> : title}
      <View
        style={{
          flex: 1,
          minWidth: FIELD,
          gap: space.xs,
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'flex-end',
        }}
      >
        {children}
      </View>
    </View>
  );
}

const field = { align: 'right', hidesClear: true, style: { width: FIELD, height: 40 } } as const;

/** The number of matching listings that can be bought. */
function Available({
  available,
  isAsking,
  failure,
}: Pick<ReturnType<typeof useBatch>, 'available' | 'isAsking' | 'failure'>) {
  const t = useTexts();
  const delay = useDelay(isAsking);
  if (failure) return <TryAgain />;
  if (delay) return <DelayNotice delay={delay} align="left" />;
  return (
    <AppText size="small" tone="light" aria-live="polite" style={tabularNums}>
      {isAsking || available === undefined ? t('sy_chaxunzhong') : t('sy_onlysomecanbuy', { count: available })}
    </AppText>
  );
}

/** Buys several copies of an item at once, the cheapest that match the conditions, for the user or as a gift. */
export default function BatchBuy() {
  const params = useParams('/BatchBuy');
  const page = usePage();
  const { goodsInfo, colorsGroup, wearGroup = [] } = params;
  const colours = useColours();
  const t = useTexts();
  const answer = useApiQuery(getItemType, itemKeyOf(goodsInfo, useGame()), { keep: true });
  const item = answer.data ?? goodsInfo;
  const game = useGameOf(gameOf(item));
  const isCS2 = game === CS2;
  const GoodsId = itemIdOf(item);
  const batch = useBatch({ GoodsId, missing: GoodsId ? undefined : answer.failure, game, from: params.conditions });
  const { conditions } = batch;
  useBlurWithKeyboard();

  const summary = summaryOf(conditions, item.TypeKey, t);
  const hadFilter = summaryOf(takenOver(params.conditions), item.TypeKey, t).length > 0;
  const hasFilter = isCS2 && !!item.TypeKey && item.TypeKey !== 'CSGO_Tool_Sticker' && !isOtherType(item);
  const Icon = hasFilter ? ChevronRight : X;
  const filter = () =>
    page.push('/PropertyFilterModal', {
      ...params,
      business: 'BatchBuy',
      item: { SteamGameId: game, TypeKey: item.TypeKey ?? '', Property: item.Property ?? [] },
      conditions,
      // The filter of this page has no price fields, so the prices from the earlier list stay until all conditions are reset.
      onSureRestClick: (chosen) =>
        batch.setConditions(
          chosen === noConditions ? noConditions : { ...takenOver(chosen), startPrice: conditions.startPrice },
        ),
    });
  const confirm = (present: boolean) => {
    Keyboard.dismiss();
    batch.take((goodsList) =>
      page.push('/ConfirmBatchBuy', {
        goodsInfo: item,
        goodsList,
        colorsGroup,
        supportWear: wearGroup.length > 0,
        present,
        selectedOn: page.key,
      }),
    );
  };

  return (
    <>
      <FormPage bottom={<BatchBar batch={batch} onConfirm={confirm} />}>
        <PricedItem
          name={item.GoodsName}
          picture={{ goodsPic: item.GoodsImg, propertyList: item.Property, gameId: game }}
          prices={[
            { title: t('ask_onsale_lower'), amount: item.BottomPrice },
            { title: t('sy_onsellhighest'), amount: item.TopPrice },
          ]}
        />
        <RowGroup>
          {/* Items without a filter may have conditions from the earlier list. The row stays once they are cleared, so that no field moves up under the finger. */}
          {(hasFilter || (hadFilter && !answer.isLoading)) && (
            <Touchable
              disabled={!hasFilter && !summary.length}
              label={`${t(hasFilter ? 'screen' : 'clear_filter')}, ${summary.join('、') || t('no_limit')}`}
              hitSlop={0}
              onPress={hasFilter ? filter : () => batch.setConditions(noConditions)}
            >
              <Row title={t('screen')}>
                <AppText
                  tone={summary.length ? 'theme' : 'light'}
                  align="right"
                  numberOfLines={3}
                  style={{ flexShrink: 1, paddingVertical: space.m, lineHeight: 20 }}
                >
                  {summary.join('、') || t('no_limit')}
                </AppText>
                {(hasFilter || summary.length > 0) && (
                  <Icon size={18} color={colours.SubLightGrayTitleColor} style={{ marginRight: -space.xs }} />
                )}
              </Row>
            </Touchable>
          )}
          <Row
            title={
              <Touchable
                label={`${t('sy_maxprice')}, ${t('sy_batchbuypricetip')}`}
                onPress={() => void page.tell({ title: t('sy_batchbuypricetip') })}
                style={{ gap: space.xs, flexDirection: 'row', alignItems: 'center' }}
              >
                <AppText size={15}>{t('sy_maxprice')}</AppText>
                <CircleHelp size={15} color={colours.LightGrayTitleColor} />
              </Touchable>
            }
          >
            <PriceInput
              {...field}
              label={t('sy_maxprice')}
              value={batch.typedPrice}
              onChangeText={batch.typePrice}
              onBlur={batch.leavePrice}
              placeholder={t('no_limit')}
            />
          </Row>
          <Row
            title={
              <View style={{ gap: 2, flexShrink: 1 }}>
                <AppText size={15}>{t('sy_buycount')}</AppText>
                <Available {...batch} />
              </View>
            }
          >
            <TextField
              {...field}
              label={t('sy_buycount')}
              value={batch.count}
              onChangeText={batch.typeCount}
              placeholder={t('sy_pleaseinputbuycount')}
              keyboardType="number-pad"
              size={batch.count ? 'large' : 'text'}
              inputStyle={tabularNums}
            />
          </Row>
          {isCS2 && (
            <Row title={t('kc_trade_stats')}>
              <AppText tone="sub" style={{ marginRight: space.xs }}>
                {t('includes_presale')}
              </AppText>
              <Toggle label={t('includes_presale')} isOn={batch.includesPreSell} onChange={batch.setIncludesPreSell} />
            </Row>
          )}
        </RowGroup>
      </FormPage>
    </>
  );
}
