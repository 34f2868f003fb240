import { useRef, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { RowGroup } from '@/components/forms/SettingRows';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { Avatar } from '@/components/images/Avatar';
import { BottomBar } from '@/components/layout/BottomBar';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { ServerHtml } from '@/components/text/ServerHtml';
import { CS2 } from '@/core/account/selectedGame';
import { getTip } from '@/core/api/tips';
import { emit } from '@/core/events';
import { isEmptyZero } from '@/core/helpers/checks';
import { compareMoney } from '@/core/helpers/money';
import { hasId } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi, type CallOptions } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useStored } from '@/core/store';
import { space, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { ReceiveSteamAccountPicker, type ReceiveAccountHandle } from '@/trade/accounts/ReceiveSteamAccountPicker';
import { useReceiver } from '@/trade/accounts/useReceiver';
import { CashDeskType } from '@/trade/payment/payable';
import { exteriors } from '@/trade/propertyFilter/exteriors';
import { preConfirmBox, publishBox, type BoxPurchaseGoods } from '../api';
import { CountRow, FormRow } from '../FormRow';
import { wearText } from '../publish/form';
import { askFund, checkReceiver, keepReceiver } from '../publish/publishing';
import { useRecharge } from '../publish/useRecharge';
import { Card, CaseChoice } from './CaseChoice';
import { CasePurchaseConfirmDialog } from './CasePurchaseConfirmDialog';
import { highestOf } from './rules';
import { anyWear, useCaseChoice } from './useCaseChoice';

/** Publishes requests for all items of one rarity that a weapon case can drop, at the platform's prices. */
export default function PublishWeaponCasePurchase() {
  const params = useParams('/PublishWeaponCasePurchase');
  const { caseInfo = {}, listData = [] } = params;
  const page = usePage();
  const t = useTexts();
  const { width } = useScreen();
  const accounts = useStored('STEAMINFOLIST') ?? [];

  const choice = useCaseChoice(params);
  const { group, price, prices, Rarity } = choice;
  const { category, exterior, wear } = choice.choice;
  const [count, setCount] = useState('1');
  const [account, setAccount] = useReceiver(useStored('ASKBUYSTEAMINFO'));
  const picker = useRef<ReceiveAccountHandle>(null);
  const [asked, setAsked] = useState<{ goods: readonly BoxPurchaseGoods[]; balance: number }>();

  const tip = useApiQuery(getTip, { tipType: 30 }, { quiet: true }).data?.tipContent;

  /** Loads the items that match the choice. */
  const findGoods = async (options?: CallOptions) => {
    const answer = await callApi(
      preConfirmBox,
      {
        GameId: CS2,
        BoxHashName: choice.page?.BoxHashName ?? '',
        Rarity,
        Quality: category,
        Exterior: exterior,
        PurchaseCount: count,
        WearMin: wear[0],
        WearMax: wear[1],
      },
      options,
    );
    return answer?.BoxPurchaseGoodsList ?? [];
  };
  const publish = useAction(async (goods: readonly BoxPurchaseGoods[]) => {
    const sent = {
      PurchaseGoodsList: goods.map(({ PurchaseId, PurchaseUnitPrice }) => ({
        PresettingGoodsId: PurchaseId,
        UnitPrice: PurchaseUnitPrice,
      })),
      PurchaseCount: count,
      WearMin: wear[0],
      WearMax: wear[1],
      ...(account?.SteamId && { SteamID: account.SteamId }),
    };
    const hasArrived = async () => {
      const asked = (await findGoods({ quiet: true })).filter(({ IsAlreadyPurchase }) => IsAlreadyPurchase);
      const ids = asked.map(({ PurchaseId }) => PurchaseId);
      return goods.every(({ PurchaseId, PurchaseUnitPrice }) => !PurchaseUnitPrice || hasId(ids, PurchaseId));
    };
    await callApi(publishBox, sent, { ifUnanswered: page.close, hasArrived });
    ToastUtil.showText(t('published'));
    keepReceiver(account);
    if (page.isInFront()) emit('PublishAskBuy');
    page.close();
  });

  // Runs after the cash desk has closed. Only the fund's balance shows whether the money has arrived.
  const resume = useAction(async (goods: readonly BoxPurchaseGoods[]) => {
    if (compareMoney(await askFund(), highestOf(goods)) < 0) return ToastUtil.showLongText(t('fund_still_short'));
    return publish.run(goods);
  });
  const fund = useRecharge(
    CashDeskType.fundForCases,
    { ...choice.choice, count, account: account?.SteamId },
    (goods: readonly BoxPurchaseGoods[]) => void resume.run(goods),
  );
  const recharge = useAction(fund.recharge);

  const start = useAction(async () => {
    Keyboard.dismiss();
    fund.forget();
    if (!count) return ToastUtil.showText(t('ask_input_goods_num_please1'));
    if (!choice.page) {
      if (choice.failure) choice.refresh();
      return ToastUtil.showText(t('case_wait'));
    }
    await checkReceiver(account);
    const balance = await askFund();
    const found = await findGoods();
    // The server may leave out the price field of an item without a price.
    const goods = found.map((item) => ({
      ...item,
      PurchaseUnitPrice: item.PurchaseUnitPrice || 0,
    }));
    if (!highestOf(goods)) return ToastUtil.showText(t('case_no_goods'));
    return setAsked({ goods, balance });
  });

  const openFilter = () => {
    const [, minWear, maxWear] = exteriors[exterior] ?? [undefined, '0', '1'];
    page.push('/PublishAskBuyFillter', {
      wearList: [],
      startWear: wear[0],
      endWear: wear[1],
      minWear,
      maxWear,
      styleList: [],
      onSureClick: (from, to) => choice.chooseWear([from, to]),
      onRestClick: () => choice.chooseWear(anyWear),
    });
  };
  const wearFilter = wearText(wear);
  return (
    <View style={{ flex: 1 }}>
      <FormPage
        bottom={
          <BottomBar>
            <Button
              commits
              title={t('ask_publish')}
              isBusy={start.isBusy || publish.isBusy || recharge.isBusy || resume.isBusy}
              onPress={() => void start.run()}
            />
          </BottomBar>
        }
      >
        <Card>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
            <CommonSKUImg width={120} height={81} goodsPic={caseInfo.Icon} />
            <View style={{ flex: 1, gap: space.s }}>
              <AppText bold numberOfLines={2} style={{ lineHeight: 20 }}>
                {caseInfo.GoodsName}
              </AppText>
              <AppText size="small" tone="light">
                {t('sy_priceinsell')}{' '}
                {isEmptyZero(caseInfo.MinPrice) ? t('zanwu') : <Price amount={caseInfo.MinPrice} size={16} />}
              </AppText>
            </View>
          </View>
        </Card>

        {listData.length > 0 && <CaseChoice {...choice} listData={listData} />}

        <RowGroup>
          {prices.length > 0 && (
            <FormRow title={t('screen')} onPress={openFilter}>
              <AppText tone={wearFilter ? 'main' : 'light'}>{wearFilter || t('no_limit')}</AppText>
            </FormRow>
          )}
          {price && (
            <FormRow title={t('lowest_price')}>
              {price.MinPrice ? (
                <Price amount={price.MinPrice} size={16} />
              ) : (
                <AppText tone="light">{price.MinPrice === undefined ? '--' : t('zanwu')}</AppText>
              )}
            </FormRow>
          )}
          <CountRow count={count} onChange={setCount} />
          {accounts.length > 1 && account && (
            <FormRow title={t('receive_account')} onPress={() => picker.current?.showModal(account)}>
              <Avatar address={account.Img || account.Avatar} size={22} />
              <AppText numberOfLines={1} style={{ flexShrink: 1 }}>
                {account.NickName}
              </AppText>
            </FormRow>
          )}
        </RowGroup>
        {!!tip && (
          <View style={{ paddingHorizontal: space.s }}>
            <ServerHtml
              html={tip}
              width={width - 2 * space.m - 2 * space.s}
              onLink={(url) => page.push('/CommonWebView', { title: '', url })}
            />
          </View>
        )}
      </FormPage>

      <ReceiveSteamAccountPicker
        ref={picker}
        closeClick={(chosen) => {
          picker.current?.hideModal();
          setAccount(chosen);
        }}
      />
      {asked && (
        <CasePurchaseConfirmDialog
          {...asked}
          rarity={group ?? {}}
          filter={wearFilter}
          count={count}
          closeClick={() => setAsked(undefined)}
          sureClick={(goods, missing) => {
            setAsked(undefined);
            if (missing) void recharge.run(missing, goods);
            else void publish.run(goods);
          }}
        />
      )}
    </View>
  );
}
