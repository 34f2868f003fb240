import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { Keyboard, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { RowGroup } from '@/components/forms/SettingRows';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { BottomBar } from '@/components/layout/BottomBar';
import { SidewaysScroll } from '@/components/layout/Framed';
import { FailedView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { ServerHtml } from '@/components/text/ServerHtml';
import { useGame } from '@/core/account/selectedGame';
import type { SteamAccount } from '@/core/api/steam';
import { getTip } from '@/core/api/tips';
import { emit } from '@/core/events';
import { isEmptyZero } from '@/core/helpers/checks';
import { compareMoney, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction, useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { ReceiveSteamAccountPicker, type ReceiveAccountHandle } from '@/trade/accounts/ReceiveSteamAccountPicker';
import { unlessLeft } from '@/trade/actions/checks';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { getBoxPurchasePage, preConfirmBox, publishBox, type BoxPurchaseGoods, type BoxPurchasePage } from '../api';
import { CountRow, FormRow } from '../FormRow';
import { wearText } from '../publish/form';
import { askFund, checkReceiver, keepReceiver, rechargeFund } from '../publish/publishing';
import { CasePurchaseConfirmDialog } from './CasePurchaseConfirmDialog';
import { exteriors, highestOf, rarityOf } from './rules';

interface Choice {
  /** The place of its tab; -1 for none. */
  tab: number;
  category: number;
  exterior: number;
  /** As it was at the last change of tab or category: a choice of the exterior alone loads nothing. */
  queried: number;
}

type Wear = readonly [from: number | string, to: number | string];
const anyWear: Wear = [0, 0];

/** Asks for all items of one rarity that a weapon case can drop, at the platform's prices. */
export default function PublishWeaponCasePurchase() {
  const params = useParams('/PublishWeaponCasePurchase');
  const { caseInfo = {}, listData = [], formulaId } = params;
  const key = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const GameId = useGame();
  const accounts = useStored('STEAMINFOLIST') ?? [];

  const [choice, setChoice] = useState<Choice>({
    tab: params.quality ?? 0,
    category: params.category ?? 0,
    exterior: params.exterior ?? 0,
    queried: 0,
  });
  const { tab, category, exterior } = choice;
  const [count, setCount] = useState('1');
  const [wear, setWear] = useState<Wear>(anyWear);
  const [account, setAccount] = useState<SteamAccount | undefined>(() => stored.get('ASKBUYSTEAMINFO'));
  const picker = useRef<ReceiveAccountHandle>(null);
  const [asked, setAsked] = useState<{ goods: readonly BoxPurchaseGoods[]; balance: number }>();

  // With a trade-up, the server makes the first choice.
  const [isByFormula, setByFormula] = useState(formulaId !== undefined && formulaId !== '');
  const BoxHashName = caseInfo.BoxHashName || caseInfo.HashName || '';
  const group = listData[tab];
  const Rarity = rarityOf(group?.name ?? params.qualityName);
  const query = useApiQuery(
    getBoxPurchasePage,
    {
      GameId,
      BoxHashName,
      ...(isByFormula ? { FormulaId: String(formulaId) } : { Rarity, Quality: category, Exterior: choice.queried }),
    },
    { keep: true },
  );
  const page = query.isChanging ? undefined : query.data;
  const prices = query.data?.PriceList ?? [];
  const [taken, take] = useState<BoxPurchasePage>();
  if (page && page !== taken) {
    take(page);
    if (isByFormula) {
      setByFormula(false);
      const named = page.Exterior < (page.PriceList?.length ?? 0) ? page.Exterior : 0;
      setChoice({
        tab: listData.findIndex(({ name }) => rarityOf(name) === page.Rarity),
        category: page.Quality,
        exterior: named,
        queried: named,
      });
    }
  }
  const place = exterior < prices.length ? exterior : 0;
  const price = prices[place];

  const tip = useApiQuery(getTip, { tipType: 30 }, { quiet: true }).data?.tipContent;

  const publish = useAction(async (goods: readonly BoxPurchaseGoods[]) => {
    await callApi(publishBox, {
      PurchaseGoodsList: goods.map(({ PurchaseId, PurchaseUnitPrice }) => ({
        PresettingGoodsId: PurchaseId,
        UnitPrice: PurchaseUnitPrice,
      })),
      PurchaseCount: count,
      WearMin: wear[0],
      WearMax: wear[1],
      ...(account?.SteamId && { SteamID: account.SteamId }),
    });
    ToastUtil.showText(t('published'));
    keepReceiver(account);
    Router.close(key);
    emit('PublishAskBuy');
  });

  const start = useAction(async () => {
    Keyboard.dismiss();
    if (!count) return ToastUtil.showText(t('ask_input_goods_num_please1'));
    if (!page) {
      if (query.failure) void query.refresh();
      return ToastUtil.showText(t('case_wait'));
    }
    await checkReceiver(account);
    const balance = await unlessLeft(askFund());
    const answer = await unlessLeft(
      callApi(preConfirmBox, {
        GameId,
        BoxHashName: page.BoxHashName,
        Rarity,
        Quality: category,
        Exterior: place,
        PurchaseCount: count,
        WearMin: wear[0],
        WearMax: wear[1],
      }),
    );
    const goods = answer?.BoxPurchaseGoodsList ?? [];
    if (!highestOf(goods)) return ToastUtil.showText(t('case_no_goods'));
    return setAsked({ goods, balance });
  });

  const recharge = useAction((goods: readonly BoxPurchaseGoods[], missing: string) =>
    rechargeFund(missing, {
      type: CashDeskType.fundForCases,
      returnUrl: '/PublishWeaponCasePurchase',
      params: { ...params, askPbulish: true, json: goods },
    }),
  );
  // The cash desk is back. Whether the money has arrived, only the fund can tell.
  const resume = useAction(async (goods: readonly BoxPurchaseGoods[]) => {
    if (compareMoney(await askFund(), highestOf(goods)) < 0) return ToastUtil.showLongText(t('fund_still_short'));
    return publish.run(goods);
  });
  const { askPbulish, json } = params;
  const returned = useEffectEvent((goods: readonly BoxPurchaseGoods[]) => void resume.run(goods));
  useEffect(() => {
    if (askPbulish && json) returned(json);
  }, [askPbulish, json]);

  const openFilter = () => {
    const [, minWear, maxWear] = exteriors[place] ?? [undefined, '0', '1'];
    Router.push('/PublishAskBuyFillter', {
      wearList: [],
      startWear: wear[0],
      endWear: wear[1],
      minWear,
      maxWear,
      styleList: [],
      onSureClick: (from, to) => setWear(Number(from) > Number(to) ? [to, from] : [from, to]),
      onRestClick: () => setWear(anyWear),
    });
  };
  const choose = (part: Partial<Choice>) => {
    setByFormula(false);
    setChoice((now) => ({ ...now, ...part, queried: part.exterior === undefined ? now.exterior : now.queried }));
    if (part.exterior !== undefined) setWear(anyWear);
  };

  const wearFilter = wearText(wear);
  const icons = group?.list ?? group?.data ?? [];
  const tile = Math.floor((width - 2 * space.m - 2 * space.l - 3 * space.s) / 4);
  return (
    <View style={{ flex: 1 }}>
      <FormPage
        bottom={
          <BottomBar>
            <Button
              title={t('ask_publish')}
              isBusy={start.isBusy || publish.isBusy || recharge.isBusy || resume.isBusy}
              onPress={() => void start.run()}
              style={{ flex: 1 }}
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

        {listData.length > 0 && (
          <Card>
            <SidewaysScroll role="tablist" style={{ flexGrow: 0 }} contentContainerStyle={{ gap: space.l }}>
              {listData.map(({ name, color }, at) => (
                <Touchable
                  key={name}
                  kind="plain"
                  role="tab"
                  accessibilityState={{ selected: at === tab }}
                  hitSlop={0}
                  onPress={() => choose({ tab: at })}
                  style={{
                    height: 40,
                    justifyContent: 'center',
                    borderBottomWidth: 2,
                    borderColor: at === tab ? color : 'transparent',
                  }}
                >
                  <AppText bold={at === tab} colour={color}>
                    {name}
                  </AppText>
                </Touchable>
              ))}
            </SidewaysScroll>
            <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space.s }}>
              {icons.map(({ Icon }, at) => (
                <View
                  key={`${Icon} ${at}`}
                  style={{
                    width: tile,
                    height: tile * 0.75,
                    alignItems: 'center',
                    justifyContent: 'center',
                    borderRadius: corner.s,
                    backgroundColor: colours.TagBackGroundColor,
                  }}
                >
                  <Picture address={Icon} width={tile - 8} height={tile * 0.66} />
                </View>
              ))}
            </View>
            <AppText tone="sub">{t('leibie')}</AppText>
            <View style={{ flexDirection: 'row', gap: space.s }}>
              {(['case_normal', 'case_stattrak'] as const).map((title, at) => (
                <Option key={title} isOn={category === at} label={t(title)} onPress={() => choose({ category: at })}>
                  {t(title)}
                </Option>
              ))}
            </View>
            {query.failure && <FailedView failure={query.failure} onRetry={() => void query.refresh()} />}
            {prices.length > 0 && (
              <>
                <AppText tone="sub">{t('waiguan')}</AppText>
                <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space.s, opacity: page ? 1 : 0.5 }}>
                  {prices.map(({ WearName, MinPrice, MaxPrice }, at) => (
                    <Option
                      key={WearName}
                      isHalf
                      isOn={place === at}
                      label={WearName}
                      note={MaxPrice ? `￥${toMoney(MinPrice)}-￥${toMoney(MaxPrice)}` : t('zanwu')}
                      onPress={() => choose({ exterior: at })}
                    >
                      {WearName}
                    </Option>
                  ))}
                </View>
              </>
            )}
          </Card>
        )}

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
                <AppText tone="light">{t('zanwu')}</AppText>
              )}
            </FormRow>
          )}
          <CountRow count={count} onChange={setCount} />
          {accounts.length > 1 && account && (
            <FormRow title={t('ask_receive_account')} onPress={() => picker.current?.showModal(account)}>
              <Avatar address={account.Img ?? account.Avatar} size={22} />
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
              onLink={(url) => Router.push('/CommonWebView', { title: '', url })}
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
            if (missing) void recharge.run(goods, missing);
            else void publish.run(goods);
          }}
        />
      )}
    </View>
  );
}

function Card({ children }: { children: ReactNode }) {
  const colours = useColours();
  return (
    <View
      style={{ padding: space.l, gap: space.m, borderRadius: corner.l, backgroundColor: colours.ItemBackGroundColor }}
    >
      {children}
    </View>
  );
}

interface OptionProps {
  label: string;
  isOn: boolean;
  /** Two stand side by side. */
  isHalf?: boolean;
  note?: string;
  onPress: () => void;
  children: string;
}

function Option({ label, isOn, isHalf, note, onPress, children }: OptionProps) {
  const colours = useColours();
  return (
    <Touchable
      kind="plain"
      role="radio"
      label={label}
      aria-checked={isOn}
      hitSlop={0}
      onPress={onPress}
      style={{
        width: isHalf ? '48%' : undefined,
        minHeight: 40,
        paddingHorizontal: space.m,
        paddingVertical: space.s,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: 1,
        borderRadius: corner.m,
        borderColor: isOn ? colours.ThemeColor : colours.borderColor,
      }}
    >
      <AppText size={13} tone={isOn ? 'theme' : 'main'} numberOfLines={1}>
        {children}
      </AppText>
      {!!note && (
        <AppText size="tiny" tone="light" numberOfLines={1} adjustsFontSizeToFit style={tabularNums}>
          {note}
        </AppText>
      )}
    </Touchable>
  );
}
