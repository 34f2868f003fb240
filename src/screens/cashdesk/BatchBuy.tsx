import { useState, type ReactNode } from 'react';
import { Keyboard, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { BottomBar } from '@/components/layout/BottomBar';
import { Button } from '@/components/buttons/Button';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/text/Price';
import { FormPage } from '@/components/forms/FormPage';
import { PriceInput } from '@/components/forms/PriceInput';
import { TextField } from '@/components/forms/TextField';
import { RowGroup } from '@/components/forms/SettingRows';
import { Toggle } from '@/components/forms/Toggle';
import { Touchable } from '@/components/buttons/Touchable';
import { useBlurWithKeyboard } from '@/components/forms/useBlurWithKeyboard';
import { AppText } from '@/components/text/AppText';
import { CS2, useGame } from '@/core/account/selectedGame';
import { getItemType } from '@/core/api/market';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { gameOf, isOtherType, itemIdOf, itemKeyOf } from '@/trade/listings/item';
import { noConditions } from '@/trade/propertyFilter/conditions';
import { summaryOf, takenOver } from './batch/conditions';
import { useBatch } from './batch/useBatch';

function Row({ title, children }: { title: ReactNode; children: ReactNode }) {
  return (
    <View
      style={{ minHeight: 58, paddingHorizontal: space.l, gap: space.s, flexDirection: 'row', alignItems: 'center' }}
    >
      {typeof title === 'string' ? <AppText size={15}>{title}</AppText> : title}
      <View style={{ flex: 1, gap: space.xs, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' }}>
        {children}
      </View>
    </View>
  );
}

const field = { align: 'right', hidesClear: true, style: { width: 156, height: 40 } } as const;

/** How many are available. */
function Available({
  available,
  isAsking,
  failure,
  refresh,
}: Pick<ReturnType<typeof useBatch>, 'available' | 'isAsking' | 'failure' | 'refresh'>) {
  const t = useTexts();
  if (failure) {
    return (
      <Touchable onPress={() => void refresh()}>
        <AppText size="small" tone="theme">
          {t('load_failed')} · {t('try_again')}
        </AppText>
      </Touchable>
    );
  }
  return (
    <AppText size="small" tone="light" aria-live="polite" style={tabularNums}>
      {isAsking || available === undefined ? t('sy_chaxunzhong') : t('sy_onlysomecanbuy', { count: available })}
    </AppText>
  );
}

/** Buys several copies of an item at once, for the user or as a gift: the cheapest that match the conditions. */
export default function BatchBuy() {
  const params = useParams('/BatchBuy');
  const { goodsInfo, colorsGroup, wearGroup = [] } = params;
  const colours = useColours();
  const t = useTexts();
  const selectedGame = useGame();
  const answer = useApiQuery(getItemType, itemKeyOf(goodsInfo, selectedGame), { keep: true });
  const item = answer.data ?? goodsInfo;
  const game = gameOf(item) || selectedGame;
  const isCs2 = game === CS2;
  const batch = useBatch({ GoodsId: itemIdOf(item), game, from: params.conditions });
  const { conditions } = batch;
  const [showsTip, setShowsTip] = useState(false);
  useBlurWithKeyboard();

  const summary = summaryOf(conditions, item.TypeKey, t);
  const hasConditions = isCs2 && !!item.TypeKey && item.TypeKey !== 'CSGO_Tool_Sticker' && !isOtherType(item);
  const filter = () =>
    Router.push('/PropertyFilterModal', {
      ...params,
      business: 'BatchBuy',
      item: { SteamGameId: game, TypeKey: item.TypeKey ?? '', Property: item.Property ?? [] },
      conditions,
      // This page's filter has no prices: earlier ones stay, unless all conditions are reset.
      onSureRestClick: (chosen) =>
        batch.setConditions(
          chosen === noConditions ? noConditions : { ...takenOver(chosen), startPrice: conditions.startPrice },
        ),
    });
  const confirm = (present: boolean) => {
    Keyboard.dismiss();
    batch.take((goodsList) =>
      Router.push('/ConfirmBatchBuy', {
        goodsInfo: item,
        goodsList,
        colorsGroup,
        supportWear: wearGroup.length > 0,
        present,
      }),
    );
  };

  const prices = [
    { name: t('ask_onsale_lower'), price: item.BottomPrice },
    { name: t('sy_onsellhighest'), price: item.TopPrice },
  ];

  return (
    <>
      <FormPage
        bottom={
          <BottomBar>
            {/* On small phones the buttons wrap below the total, which is never cut. */}
            <View
              style={{
                flex: 1,
                columnGap: space.m,
                rowGap: space.xs,
                flexDirection: 'row',
                flexWrap: 'wrap',
                alignItems: 'center',
              }}
            >
              <View style={{ flexGrow: 1000 }}>
                <AppText size="small" tone="light">
                  {t('sy_totalprice')}
                </AppText>
                {batch.total === undefined ? (
                  <AppText size={20} tone="price">
                    -
                  </AppText>
                ) : (
                  <Price amount={batch.total} size={20} />
                )}
              </View>
              <View style={{ flexGrow: 1, gap: space.m, flexDirection: 'row' }}>
                {!batch.includesPreSell && (
                  <Button
                    title={t('batch_gift_short')}
                    isMain={false}
                    height={40}
                    isDisabled={batch.isTaking}
                    onPress={() => confirm(true)}
                    style={{ flexGrow: 1 }}
                  />
                )}
                <Button
                  title={t('batch_buy_short')}
                  height={40}
                  isBusy={batch.isTaking}
                  onPress={() => confirm(false)}
                  style={{ flexGrow: 1, minWidth: 96 }}
                />
              </View>
            </View>
          </BottomBar>
        }
      >
        <View
          style={{
            padding: space.m,
            gap: space.m,
            borderRadius: corner.l,
            backgroundColor: colours.ItemBackGroundColor,
          }}
        >
          <View style={{ gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
            <GoodsPicOnGradientLayer
              width={120}
              height={80}
              simplify
              goodsPic={item.GoodsImg}
              propertyList={item.Property}
              gameId={game}
            />
            <AppText size="large" bold numberOfLines={2} style={{ flex: 1, lineHeight: 22 }}>
              {item.GoodsName}
            </AppText>
          </View>
          <View style={{ flexDirection: 'row', paddingVertical: space.xs }}>
            {prices.map(({ name, price }, at) => (
              <View
                key={name}
                style={{
                  flex: 1,
                  gap: 3,
                  alignItems: 'center',
                  borderLeftWidth: at ? 0.5 : 0,
                  borderColor: colours.separatorColor,
                }}
              >
                <Price amount={price} size={18} tone="main" />
                <AppText size="small" tone="light">
                  {name}
                </AppText>
              </View>
            ))}
          </View>
        </View>

        <RowGroup>
          {hasConditions && (
            <Touchable label={`${t('screen')}, ${summary.join('、') || t('no_limit')}`} hitSlop={0} onPress={filter}>
              <Row title={t('screen')}>
                <AppText
                  tone={summary.length ? 'theme' : 'light'}
                  align="right"
                  numberOfLines={3}
                  style={{ flexShrink: 1, paddingVertical: space.m, lineHeight: 20 }}
                >
                  {summary.join('、') || t('no_limit')}
                </AppText>
                <ChevronRight size={18} color={colours.SubLightGrayTitleColor} style={{ marginRight: -space.xs }} />
              </Row>
            </Touchable>
          )}
          <Row
            title={
              <Touchable
                label={`${t('sy_maxprice')}, ${t('sy_batchbuypricetip')}`}
                kind="plain"
                onPress={() => setShowsTip(true)}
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
              <View style={{ gap: 2 }}>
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
          {isCs2 && (
            <Row title={t('kc_trade_stats')}>
              <AppText tone="sub">{t('includes_presale')}</AppText>
              <Toggle label={t('includes_presale')} isOn={batch.includesPreSell} onChange={batch.setIncludesPreSell} />
            </Row>
          )}
        </RowGroup>
      </FormPage>

      <CommonAlert
        visible={showsTip}
        title={t('sy_batchbuypricetip')}
        textAlign="left"
        sure={t('got_it')}
        sureClick={() => setShowsTip(false)}
        closeClick={() => setShowsTip(false)}
      />
    </>
  );
}
