import { useRef, type ReactNode } from 'react';
import { PriceInput } from '@/components/forms/PriceInput';
import { RowGroup } from '@/components/forms/SettingRows';
import { Toggle } from '@/components/forms/Toggle';
import { PricedItem } from '@/components/goods/PricedItem';
import { Avatar } from '@/components/images/Avatar';
import { FailedPart } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { CS2, useGame } from '@/core/account/selectedGame';
import { toMoney } from '@/core/helpers/money';
import { sameId } from '@/core/helpers/sameId';
import { setStreamStyleName } from '@/core/helpers/tags';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { usePage } from '@/core/navigation/page';
import { useApiQuery } from '@/core/net/queries';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { firstFilled } from '@/core/helpers/checks';
import { ReceiveSteamAccountPicker, type ReceiveAccountHandle } from '@/trade/accounts/ReceiveSteamAccountPicker';
import { getWearSeedIndexModel, type RequestDetail, type PurchasePriceInfo } from '../api';
import { CountRow, FormRow } from '../FormRow';
import { anyItem, chosenConditions, styleOf, summaryOf, type Form } from './form';
import type { AskedItem } from './params';

/** The rules by which the reference price of purchase requests is set. */
const rules: readonly TextKey[] = [
  'ask_reference_price',
  'ask_reference_price_1',
  'ask_reference_price_2',
  'ask_reference_price_3',
  'ask_reference_price_4',
];

interface RequestFieldsProps {
  item: AskedItem;
  request: RequestDetail | undefined;
  /** The item type's id. */
  type: string;
  form: Form;
  change: (part: Partial<Form>) => void;
  info: PurchasePriceInfo | undefined;
  /** Further rows of the form. */
  children: ReactNode;
}

/** The fields of a purchase request: item, price, count and conditions. */
export function RequestFields({ item, request, type, form, change, info, children }: RequestFieldsProps) {
  const page = usePage();
  const t = useTexts();
  const isCS2 = useGame() === CS2;
  const { price, count, conditions, takesPreSale, account } = form;
  const accounts = useRef<ReceiveAccountHandle>(null);
  const { data: model, failure } = useApiQuery(getWearSeedIndexModel, { Id: type }, { quiet: true, empty: {} });

  const explainPrice = () =>
    void page.tell({
      title: t('ask_reference_price_title'),
      message: rules.map((rule) => t(rule)).join('\n\n'),
      textAlign: 'left',
      sure: t('i_know'),
    });
  const explainPreSale = () =>
    void page.tell({ title: t('ask_pre_sale'), message: t('ask_pre_sale_tip'), textAlign: 'left', sure: t('i_know') });
  const openFilter = () => {
    const styles = (model?.Filter ?? []).map(({ PaintIndexLabelName }) => styleOf(PaintIndexLabelName)).filter(Boolean);
    const wears = model?.Wears ?? [];
    page.push('/PublishAskBuyFillter', {
      ...(model?.CanPaintWear && {
        wearList: wears.map(({ StartValue, EndValue }) => ({
          StartValue: toMoney(StartValue),
          EndValue: toMoney(EndValue),
        })),
        minWear: wears[0]?.StartValue ?? model.MinFloatValue ?? 0,
        maxWear: wears.at(-1)?.EndValue ?? model.MaxFloatValue,
      }),
      startWear: conditions.wear[0],
      endWear: conditions.wear[1],
      styleName: setStreamStyleName(conditions.style, t),
      styleList: styles.length ? [0, ...styles].map((style) => setStreamStyleName(style, t)) : [],
      supportFade: !!model?.CanFade,
      fadeStart: conditions.fade[0],
      fadeEnd: conditions.fade[1],
      onSureClick: (...chosen) =>
        change({ conditions: chosenConditions(chosen[0], chosen[1], chosen[2], chosen[3], chosen[4]) }),
      onRestClick: () => change({ conditions: anyItem }),
    });
  };

  const summary = summaryOf(conditions, t);
  const isBounded = !!info && (info.MinPrice > 0 || info.MaxPrice > 0);
  const range = isBounded && t('ask_price_range', { from: toMoney(info.MinPrice), to: toMoney(info.MaxPrice) });
  return (
    <>
      <PricedItem
        name={request?.GoodsName || item.GoodsName}
        picture={{
          goodsPic: request?.Icon || item.GoodsImg || item.Icon,
          propertyList: firstFilled(request?.Propertys, item.Property),
        }}
        prices={[
          { title: t('ask_onsale_lower'), amount: info?.BottomPrice },
          { title: t('ask_onsale_highter'), amount: info?.QGTopPrice },
        ]}
      />

      <RowGroup>
        <FormRow title={t('receive_account')} onPress={() => accounts.current?.showModal(account)}>
          {account && <Avatar address={account.Img || account.Avatar} size={22} />}
          <AppText numberOfLines={1} style={{ flexShrink: 1 }}>
            {account?.NickName}
          </AppText>
        </FormRow>
        <FormRow title={t('ask_one_price')} onHelp={explainPrice}>
          <PriceInput
            kind="plain"
            align="right"
            hidesClear
            value={price}
            label={t('ask_one_price')}
            placeholder={range || t('ask_price_unbounded')}
            onChangeText={(typed) => change({ price: typed })}
            onTooHigh={() => ToastUtil.showText(t('ask_max_input_9999999'))}
            // The field is as wide as its text, so that the currency sign stands right before the digits.
            style={{ width: price ? 24 + price.length * 9 : range ? 18 + range.length * 8 : 110 }}
          />
        </FormRow>
        <CountRow count={count} onChange={(typed) => change({ count: typed })} />
        {isCS2 && (
          <FormRow title={t('ask_pre_sale')} onHelp={explainPreSale}>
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
        {children}
        {/* The last row, since it appears late and would move the ones below. */}
        {failure && (
          <FormRow title={t('screen')}>
            <FailedPart />
          </FormRow>
        )}
        {(model?.CanPaintWear || model?.CanPaintLabel || model?.CanFade) && (
          <FormRow title={t('screen')} onPress={openFilter}>
            <AppText tone={summary === t('no_limit') ? 'light' : 'main'} numberOfLines={1} style={{ flexShrink: 1 }}>
              {summary}
            </AppText>
          </FormRow>
        )}
      </RowGroup>
      <ReceiveSteamAccountPicker
        ref={accounts}
        closeClick={(chosen) => {
          accounts.current?.hideModal();
          // When closed without a choice, the picker returns the previous account, or nothing while the accounts load.
          if (chosen && !sameId(chosen.SteamId, account?.SteamId)) change({ account: chosen });
        }}
      />
    </>
  );
}
