import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { Toggle } from '@/components/forms/Toggle';
import { BottomBar } from '@/components/layout/BottomBar';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { ServerHtml } from '@/components/text/ServerHtml';
import { setUnsettledFirst, usePurchaseFund } from '@/core/account/fund';
import { CS2, useGame } from '@/core/account/selectedGame';
import type { SteamAccount } from '@/core/api/steam';
import { getTip } from '@/core/api/tips';
import { getQgFreezeMoneyFirst } from '@/core/api/user';
import { accMul } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useQuickAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { space, useScreen } from '@/core/theme/design';
import { useReceiver } from '@/trade/accounts/useReceiver';
import { getPurchaseInfo, type RequestDetail } from '../api';
import { FormRow, Help } from '../FormRow';
import { FundBand } from '../FundBand';
import { anyItem, conditionsOf, type Form } from './form';
import type { AskedItem } from './params';
import { Questions } from './Questions';
import { RequestFields } from './RequestFields';
import { usePublishing } from './usePublishing';

/** The form for a new purchase request, or for changing one: price, count and conditions. */
export default function PublishAskBuyDetails() {
  const { skuInfo, type } = useParams('/PublishAskBuyDetails');
  const isEdit = type === '修改';
  // If the request ends while it is edited, the form stays, with what was typed.
  const shown = { when: isEdit, fresh: true, keep: true };
  const request = useApiQuery(getPurchaseInfo, { Id: String(skuInfo.Id ?? '') }, shown);
  if (!isEdit) return <RequestForm item={skuInfo} />;
  if (request.failure) return <FailedView failure={request.failure} />;
  return request.data ? <RequestForm item={skuInfo} request={request.data} /> : <PageLoading />;
}

function newForm(isCS2: boolean): Omit<Form, 'account'> {
  const user = session.owner;
  return {
    price: '',
    count: '1',
    conditions: anyItem,
    takesPreSale: isCS2 && !!user && stored.get(`${user}-supportPreSupply`) === true,
  };
}

const formOf = (request: RequestDetail): Partial<Form> => ({
  price: String(request.UnitPrice),
  count: String(request.CurCount || 0),
  conditions: conditionsOf(request),
  takesPreSale: !!request.IsSupportPreSale,
  ...(request.SteamID && {
    account: { SteamId: request.SteamID, NickName: request.SteamNickName, Img: request.SteamHead } as SteamAccount,
  }),
});

interface RequestFormProps {
  item: AskedItem;
  /** The request that is edited; `undefined` for a new one. */
  request?: RequestDetail;
}

function RequestForm({ item, request }: RequestFormProps) {
  const page = usePage();
  const t = useTexts();
  const { width, isNarrow } = useScreen();
  const isCS2 = useGame() === CS2;
  const [begun] = useState(() => newForm(isCS2));
  const [account] = useReceiver(useStored('ASKBUYSTEAMINFO'));
  const [edits, setEdits] = useState<Partial<Form>>({});
  // Fields that weren't edited follow the request, since somebody may supply it in the meantime.
  const form = { ...begun, account, ...(request && formOf(request)), ...edits };
  const change = (part: Partial<Form>) => setEdits((now) => ({ ...now, ...part }));
  const { price, count } = form;

  const type = request?.PresettingGoodsId || item.PresettingGoodsId;
  const fund = usePurchaseFund();
  const tip = useApiQuery(getTip, { tipType: 30 }, { quiet: true }).data?.tipContent;
  const settled = useApiQuery(getQgFreezeMoneyFirst, undefined, { when: !request && isCS2, quiet: true });
  const prefer = useQuickAction(setUnsettledFirst);
  const publishing = usePublishing({ form, entered: { ...begun, ...edits }, request, type });
  const { info, isBusy } = publishing;
  const [paysLater, setPaysLater] = useState(!!request?.IsFreePurchase);
  const start = (isLater: boolean) => {
    setPaysLater(isLater);
    publishing.start(isLater);
  };

  const explainSettled = () =>
    void page.tell({
      title: t('settled_first'),
      message: t('settled_first_tip'),
      textAlign: 'left',
      sure: t('i_know'),
    });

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
                  <Help label={t('settled_first')} onPress={explainSettled} />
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
              commits
              title={t('pay_after_use')}
              isMain={!!request?.IsFreePurchase}
              isBusy={isBusy && paysLater}
              isDisabled={isBusy && !paysLater}
              height={40}
              onPress={() => start(true)}
              style={{ paddingHorizontal: space.m }}
            />
            {!request?.IsFreePurchase && (
              <Button
                commits
                title={t('ask_publish')}
                isBusy={isBusy && !paysLater}
                isDisabled={isBusy && paysLater}
                height={40}
                onPress={() => start(false)}
                style={{ minWidth: 84, paddingHorizontal: space.m }}
              />
            )}
          </BottomBar>
        }
      >
        <RequestFields item={item} request={request} type={type} form={form} change={change} info={info}>
          {settledRow && (
            <FormRow title={t('settled_first')} onHelp={explainSettled}>
              <Toggle
                label={t('settled_first')}
                isOn={false}
                isBusy={prefer.isBusy}
                onChange={(isOn) => void prefer.run(isOn)}
              />
            </FormRow>
          )}
        </RequestFields>
        {!!tip && (
          <View style={{ paddingHorizontal: space.s }}>
            <ServerHtml html={tip} width={width - 2 * space.m - 2 * space.s} />
          </View>
        )}
      </FormPage>

      <Questions form={form} publishing={publishing} />
    </View>
  );
}
