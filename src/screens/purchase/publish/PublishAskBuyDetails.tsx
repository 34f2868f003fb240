import { CS2, getGame, useGame } from '@/core/account/selectedGame';
import { getQgFreezeMoneyFirst, flipQgFreezeMoneyFirst } from '@/core/api/user';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState, Keyboard, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { PriceInput } from '@/components/forms/PriceInput';
import { RowGroup } from '@/components/forms/SettingRows';
import { Toggle } from '@/components/forms/Toggle';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Avatar } from '@/components/images/Avatar';
import { BottomBar } from '@/components/layout/BottomBar';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { ServerHtml } from '@/components/text/ServerHtml';
import { isFundShort, usePurchaseFund } from '@/core/account/fund';
import type { SteamAccount } from '@/core/api/steam';
import { getTip } from '@/core/api/tips';
import { emit } from '@/core/events';
import { accMul, compareMoney, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useAction, useApiQuery, usePoll } from '@/core/net/queries';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { ReceiveSteamAccountPicker, type ReceiveAccountHandle } from '@/trade/accounts/ReceiveSteamAccountPicker';
import { unlessLeft } from '@/trade/actions/checks';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { carryOut } from '@/trade/payment/movements';
import { setStreamStyleName } from '@/trade/supply/demands';
import {
  getPurchaseInfo,
  getPurchasePriceInfo,
  getWearSeedIndexModel,
  type OwnRequest,
  type PurchasePriceInfo,
  type RequestBody,
} from '../api';
import { FundBand } from '../FundBand';
import { CountRow, FormRow, Help } from '../FormRow';
import { AskBuyRuleAlert, SureAskBuyDialog } from './dialogs';
import {
  anyItem,
  bodyOf,
  checkBounds,
  chosenConditions,
  conditionsOf,
  referenceOf,
  refusalOf,
  requirementsOf,
  styleOf,
  summaryOf,
  type Form,
  type Refusal,
} from './form';
import { itemTypeOf, type AskedItem } from './params';
import {
  askFund,
  askSignature,
  awaitSignature,
  checkReceiver,
  existingRequest,
  keepReceiver,
  rechargeFund,
  reopen,
  sendRequest,
} from './publishing';

/** A purchase request, new or to be changed: the price for one, how many, and what they have to be like. */
export default function PublishAskBuyDetails() {
  const { skuInfo, type } = useParams('/PublishAskBuyDetails');
  const isEdit = type === '修改';
  const request = useApiQuery(getPurchaseInfo, { Id: String(skuInfo.Id ?? '') }, { when: isEdit, fresh: true });
  if (!isEdit) return <RequestForm item={skuInfo} />;
  if (request.failure) return <FailedView failure={request.failure} onRetry={() => void request.refresh()} />;
  return request.data ? <RequestForm item={skuInfo} request={request.data} /> : <PageLoading />;
}

function beginForm(request: OwnRequest | undefined): Form {
  const account = stored.get('ASKBUYSTEAMINFO');
  if (!request) {
    const user = session.owner;
    const isCs2 = getGame() === CS2;
    return {
      price: '',
      count: '1',
      conditions: anyItem,
      takesPreSale: isCs2 && !!user && stored.get(`${user}-supportPreSupply`) === true,
      account,
    };
  }
  const { SteamID: SteamId, SteamNickName: NickName, SteamHead: Img } = request;
  return {
    price: String(request.UnitPrice),
    count: String(request.CurCount),
    conditions: conditionsOf(request),
    takesPreSale: request.IsSupportPreSale,
    account: SteamId ? ({ SteamId, NickName, Img } as SteamAccount) : account,
  };
}

type Question =
  | { kind: 'sure'; paysLater: boolean; balance: number; bounds: PurchasePriceInfo }
  | { kind: 'above'; reference: number; missing: string; body: RequestBody }
  | { kind: 'exists'; existing: OwnRequest; body: RequestBody }
  | { kind: 'rules' | 'preSale' | 'settled' };

interface RequestFormProps {
  item: AskedItem;
  /** The request that is changed. */
  request?: OwnRequest;
}

function RequestForm({ item, request }: RequestFormProps) {
  const params = useParams('/PublishAskBuyDetails');
  const key = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const { width, isNarrow } = useScreen();
  const isCs2 = useGame() === CS2;
  const [form, setForm] = useState(() => beginForm(request));
  const change = (part: Partial<Form>) => setForm((now) => ({ ...now, ...part }));
  const { price, count, conditions, takesPreSale, account } = form;
  const [question, setQuestion] = useState<Question>();
  const close = () => setQuestion(undefined);
  const accounts = useRef<ReceiveAccountHandle>(null);
  /** The request whose agreement isn't signed yet, as it was sent. */
  const unsigned = useRef<{ id: string; body: RequestBody }>(undefined);

  const type = request?.PresettingGoodsId ?? itemTypeOf(item);
  const { Style, FadeMin, FadeMax } = requirementsOf(conditions);
  const fund = usePurchaseFund();
  const model = useApiQuery(getWearSeedIndexModel, { Id: type }, { quiet: true }).data;
  const priced = { PresettingGoodsId: type, Style, FadeMin, FadeMax };
  const prices = useApiQuery(getPurchasePriceInfo, priced, { keep: true });
  const info = prices.isChanging ? undefined : prices.data;
  const tip = useApiQuery(getTip, { tipType: 30 }, { quiet: true }).data?.tipContent;
  const settled = useApiQuery(getQgFreezeMoneyFirst, undefined, { when: !request && isCs2, quiet: true });
  const flip = useAction(async () => {
    await carryOut(flipQgFreezeMoneyFirst).finally(() => settled.refresh());
  });

  const say = ({ says, values }: Refusal) => ToastUtil.showText(t(says, values));
  const target = {
    Id: request?.Id,
    PresettingGoodsId: type,
    AutoReceive: request?.AutoReceive,
    SteamID: request?.SteamID,
  };

  const finish = async (body: RequestBody) => {
    keepReceiver(account);
    unsigned.current = undefined;
    const buys = !body.Id || (await reopen(body.Id));
    if (buys) ToastUtil.showText(t(body.Id ? 'changed_request' : 'published'));
    else ToastUtil.showLongText(t('changed_still_paused'));
    if (request && params.needBackToSKU) {
      const { SteamID: _, UnitPrice, Count, ...terms } = body;
      Router.close(key);
      emit('EditAskBuy', { ...terms, Id: request.Id, UnitPrice: Number(UnitPrice), CurCount: Number(Count) });
      emit('UpdateCount');
    } else {
      if (Router.getCurrentKey() === key) Router.navigate('/Buy', { selectPos: 0 });
      else Router.close(key);
      emit('PublishAskBuy');
    }
  };

  const send = async (body: RequestBody) => {
    try {
      const { id, isUnsigned } = await sendRequest(body);
      if (!isUnsigned) return finish(body);
      unsigned.current = { id, body };
      return ToastUtil.showLongText(t('ask_not_signed'));
    } catch (error) {
      const id = !body.Id && existingRequest(error);
      if (!id) throw error;
      const existing = await unlessLeft(callApi(getPurchaseInfo, { Id: id }));
      if (!existing) throw emptyResponse();
      return setQuestion({ kind: 'exists', existing, body });
    }
  };

  /** `missing`: what the fund lacks. The cash desk returns here with the body, which is then sent. */
  const goOn = (missing: string, body: RequestBody) =>
    compareMoney(missing, 0) > 0
      ? rechargeFund(missing, {
          type: CashDeskType.fund,
          returnUrl: '/PublishAskBuyDetails',
          params: { ...params, askPbulish: true, json: body },
        })
      : send(body);
  const publishing = useAction(goOn);

  const start = useAction(async (paysLater: boolean) => {
    Keyboard.dismiss();
    if (unsigned.current) {
      const { id, body } = unsigned.current;
      const state = await askSignature(id);
      if (state === 2) return finish(body);
      if (state !== 0) return ToastUtil.showLongText(t('ask_not_signed'));
      unsigned.current = undefined;
    }
    const refusal = refusalOf(form, info);
    if (refusal) return say(refusal);
    if (paysLater && request?.IsFreePurchase && compareMoney(accMul(price, count), request.RemainingAmount) > 0)
      return ToastUtil.showText(t('free_pay_over_limit'));
    await checkReceiver(account);
    // The prices may have failed to load, or not be there yet for other conditions.
    const [balance, bounds] = await unlessLeft(Promise.all([askFund(), info ?? callApi(getPurchasePriceInfo, priced)]));
    if (!bounds) throw emptyResponse();
    return setQuestion({ kind: 'sure', paysLater, balance, bounds });
  });

  // Signed after all, in the payment app.
  const recheck = useAction(async () => {
    const sent = unsigned.current;
    if (sent && (await awaitSignature(sent.id)) && unsigned.current === sent) await finish(sent.body);
  });
  const returnedToApp = useEffectEvent(() => {
    if (unsigned.current && !start.isBusy && !publishing.isBusy && Router.getCurrentKey() === key) void recheck.run();
  });
  useEffect(() => {
    const app = AppState.addEventListener('change', (now) => void (now === 'active' && returnedToApp()));
    return () => app.remove();
  }, []);

  const confirm = (missing: string, paysLater: boolean, bounds: PurchasePriceInfo) => {
    close();
    const refusal = checkBounds(price, bounds, request?.UnitPrice);
    const body = bodyOf(form, target, paysLater || !!request?.IsFreePurchase);
    if (refusal === 'above') setQuestion({ kind: 'above', reference: referenceOf(bounds), missing, body });
    else if (refusal) say(refusal);
    else void publishing.run(missing, body);
  };

  // The cash desk is back. Whether the money has arrived, only the fund can tell.
  const [awaitsMoney, setAwaitsMoney] = useState(false);
  const resume = useAction(async (body: RequestBody) => {
    const balance = await askFund();
    if (compareMoney(balance, body.UnitPrice) >= 0) return send(body);
    setAwaitsMoney(true);
    return ToastUtil.showLongText(t('fund_still_short'));
  });
  usePoll(() => fund.refresh(), 3000, awaitsMoney && isFundShort(fund.data?.Remaining, price));
  const { askPbulish, json } = params;
  const returned = useEffectEvent((body: RequestBody) => void resume.run(body));
  useEffect(() => {
    if (askPbulish && json) returned(json);
  }, [askPbulish, json]);

  const openFilter = () => {
    const styles = (model?.Filter ?? []).map(({ PaintIndexLabelName }) =>
      setStreamStyleName(styleOf(PaintIndexLabelName), t),
    );
    const wears = model?.Wears ?? [];
    Router.push('/PublishAskBuyFillter', {
      ...(model?.CanPaintWear && {
        wearList: wears.map(({ StartValue, EndValue }) => ({
          StartValue: toMoney(StartValue),
          EndValue: toMoney(EndValue),
        })),
        minWear: wears[0]?.StartValue ?? model.MinFloatValue,
        maxWear: wears.at(-1)?.EndValue ?? model.MaxFloatValue,
      }),
      startWear: conditions.wear[0],
      endWear: conditions.wear[1],
      styleName: setStreamStyleName(conditions.style, t) || t('no_limit'),
      styleList: styles.length ? [t('no_limit'), ...styles.filter(Boolean)] : [],
      supportFade: !!model?.CanFade,
      fadeStart: conditions.fade[0],
      fadeEnd: conditions.fade[1],
      onSureClick: (...chosen) =>
        change({ conditions: chosenConditions(chosen[0], chosen[1], chosen[2], chosen[3], chosen[4]) }),
      onRestClick: () => change({ conditions: anyItem }),
    });
  };

  const name = request?.GoodsName ?? item.GoodsName;
  const summary = summaryOf(conditions, t);
  const isBusy = start.isBusy || publishing.isBusy || resume.isBusy || recheck.isBusy;
  const isBounded = !!info && (info.MinPrice > 0 || info.MaxPrice > 0);
  const range = isBounded && t('ask_price_range', { from: toMoney(info.MinPrice), to: toMoney(info.MaxPrice) });
  const total = Number(price) > 0 && Number(count) > 0 ? accMul(price, count) : 0;
  const settledRow = settled.data && !settled.data.IsFreezeMoney;

  return (
    <View style={{ flex: 1 }}>
      <FundBand balance={fund.data?.Remaining} />
      <FormPage
        bottom={
          <BottomBar
            above={
              settled.data?.IsFreezeMoney ? (
                <View style={{ paddingTop: space.s, gap: space.xs, flexDirection: 'row', alignItems: 'center' }}>
                  <AppText size="small" tone="sub">
                    {t('settled_first')}
                  </AppText>
                  <Help label={t('settled_first')} onPress={() => setQuestion({ kind: 'settled' })} />
                </View>
              ) : undefined
            }
          >
            <View style={{ flex: 1 }}>
              <AppText size="small" tone="light">
                {t('in_all_blank')}
              </AppText>
              <Price amount={total} size={isNarrow ? 17 : 20} />
            </View>
            <Button
              title={t('pay_after_use')}
              isMain={!!request?.IsFreePurchase}
              isDisabled={isBusy}
              height={40}
              onPress={() => void start.run(true)}
              style={{ paddingHorizontal: space.m }}
            />
            {!request?.IsFreePurchase && (
              <Button
                title={t('ask_publish')}
                isBusy={isBusy}
                height={40}
                onPress={() => void start.run(false)}
                style={{ minWidth: 84, paddingHorizontal: space.m }}
              />
            )}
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
          <View style={{ flexDirection: 'row', gap: space.m, alignItems: 'center' }}>
            <GoodsPicOnGradientLayer
              width={112}
              height={78}
              goodsPic={request?.Icon ?? item.GoodsImg ?? item.Icon}
              propertyList={request?.Propertys ?? item.Property}
              simplify
            />
            <AppText numberOfLines={3} style={{ flex: 1, lineHeight: 20 }}>
              {name}
            </AppText>
          </View>
          <View style={{ flexDirection: 'row' }}>
            <Figure title={t('ask_onsale_lower')} amount={info?.BottomPrice} />
            <Figure title={t('ask_onsale_highter')} amount={info?.QGTopPrice} />
          </View>
        </View>

        <RowGroup>
          {(model?.CanPaintWear || model?.CanPaintLabel || model?.CanFade) && (
            <FormRow title={t('screen')} onPress={openFilter}>
              <AppText tone={summary === t('no_limit') ? 'light' : 'main'} numberOfLines={1} style={{ flexShrink: 1 }}>
                {summary}
              </AppText>
            </FormRow>
          )}
          <FormRow title={t('ask_receive_account')} onPress={() => accounts.current?.showModal(account)}>
            {account && <Avatar address={account.Img ?? account.Avatar} size={22} />}
            <AppText numberOfLines={1} style={{ flexShrink: 1 }}>
              {account?.NickName}
            </AppText>
          </FormRow>
          <FormRow title={t('ask_one_price')} onHelp={() => setQuestion({ kind: 'rules' })}>
            <PriceInput
              kind="plain"
              align="right"
              hidesClear
              value={price}
              label={t('ask_one_price')}
              placeholder={range || t('ask_price_unbounded')}
              onChangeText={(typed) => change({ price: typed })}
              // As wide as its text, so that the currency sign stands before the figures.
              style={{ width: price ? 24 + price.length * 9 : range ? 28 + range.length * 7 : 110 }}
            />
          </FormRow>
          <CountRow count={count} onChange={(typed) => change({ count: typed })} />
          {isCs2 && (
            <FormRow title={t('ask_pre_sale')} onHelp={() => setQuestion({ kind: 'preSale' })}>
              <Toggle
                label={t('ask_pre_sale')}
                isOn={takesPreSale}
                onChange={(isOn) => {
                  change({ takesPreSale: isOn });
                  const user = session.owner;
                  if (!request && user) stored.set(`${user}-supportPreSupply`, isOn);
                }}
              />
            </FormRow>
          )}
          {settledRow && (
            <FormRow title={t('settled_first')} onHelp={() => setQuestion({ kind: 'settled' })}>
              <Toggle label={t('settled_first')} isOn={false} disabled={flip.isBusy} onChange={() => void flip.run()} />
            </FormRow>
          )}
        </RowGroup>
        {!!tip && (
          <View style={{ paddingHorizontal: space.s }}>
            <ServerHtml html={tip} width={width - 2 * space.m - 2 * space.s} />
          </View>
        )}
      </FormPage>

      <ReceiveSteamAccountPicker
        ref={accounts}
        closeClick={(chosen) => {
          accounts.current?.hideModal();
          change({ account: chosen });
        }}
      />
      {question?.kind === 'sure' && (
        <SureAskBuyDialog
          unitPrice={price}
          buyNum={count}
          userAskBuyMoney={question.balance}
          freePay={question.paysLater}
          conditions={conditions}
          closeClick={close}
          cancelClick={(missing) => confirm(missing, question.paysLater, question.bounds)}
        />
      )}
      {question?.kind === 'above' && (
        <CommonAlert
          visible
          message={t('above_reference', { price: toMoney(question.reference) })}
          cancel={t('cancel')}
          sure={t('ask_publish_confirm')}
          cancelClick={close}
          closeClick={close}
          sureClick={() => {
            close();
            void publishing.run(question.missing, question.body);
          }}
        />
      )}
      {question?.kind === 'exists' && (
        <CommonAlert
          visible
          message={t('asked_already', {
            price: toMoney(question.existing.UnitPrice),
            count: question.existing.CurCount,
          })}
          cancel={t('cancel')}
          sure={t('xiugai')}
          cancelClick={close}
          closeClick={close}
          sureClick={() => {
            close();
            const { Id, AutoReceive, PresettingGoodsId, SteamID } = question.existing;
            void publishing.run('0', {
              ...question.body,
              Id,
              AutoReceive,
              PresettingGoodsId,
              SteamID: question.body.SteamID ?? SteamID,
            });
          }}
        />
      )}
      {question?.kind === 'rules' && (
        <AskBuyRuleAlert title={t('ask_reference_price_title')} sure={t('i_know')} sureClick={close} />
      )}
      <CommonAlert
        visible={question?.kind === 'preSale' || question?.kind === 'settled'}
        title={t(question?.kind === 'settled' ? 'settled_first' : 'ask_pre_sale')}
        message={t(question?.kind === 'settled' ? 'settled_first_tip' : 'ask_pre_sale_tip')}
        textAlign="left"
        sure={t('i_know')}
        sureClick={close}
        closeClick={close}
      />
    </View>
  );
}

function Figure({ title, amount }: { title: string; amount: number | undefined }) {
  return (
    <View style={{ flex: 1, alignItems: 'center', gap: 2 }}>
      <Price amount={amount} size={17} />
      <AppText size="small" tone="light" align="center">
        {title}
      </AppText>
    </View>
  );
}
