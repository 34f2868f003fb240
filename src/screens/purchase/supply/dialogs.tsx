import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { Fact } from '@/components/text/Fact';
import { toMoney, type Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useLanguage } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { space } from '@/core/theme/design';
import { incomeOf } from './rules';

interface ConfirmSupplyAlertProps {
  count: number;
  fee: Amount;
  price: Amount;
  /** The time limit for the Steam offer in minutes. While it is 0 or missing, the dialog doesn't mention it. */
  overTime?: number;
  /** The number of missed deliveries that leads to a penalty. */
  noDelivery?: number;
  /** The number of Steam offers that the seller sends now. */
  offers: number;
  /** The number of items in their cool-down, and of the remaining ones. */
  preSellCount?: number;
  deposit?: number;
  from?: 'commonSupply' | 'BatchSupply';
  /** The number of buyers that get items. */
  askBuyUsers?: number;
  onDone: (isSure: boolean) => void;
}

/** Sums up the items and buyers before they are supplied. */
export function ConfirmSupplyAlert({
  count,
  fee,
  price,
  overTime = 0,
  noDelivery = 0,
  offers,
  preSellCount = 0,
  deposit = 0,
  from = 'commonSupply',
  askBuyUsers = 0,
  onDone,
}: ConfirmSupplyAlertProps) {
  const t = useTexts();
  const isChinese = useLanguage() !== 'en';
  const hasDeposit = preSellCount > 0 && deposit > 0;
  const title = t(from === 'BatchSupply' && !hasDeposit ? 'quick_supply' : 'sy_confirmsupply');
  return (
    // Ignores taps outside: the second half of a double tap would close the dialog again.
    <Dialog
      label={title}
      onClose={() => onDone(false)}
      maskClosable={false}
      style={{ padding: space.xl, gap: space.m }}
    >
      <AppText size="title" bold align="center" accessibilityRole="header" style={{ marginBottom: space.s }}>
        {title}
      </AppText>
      <Fact title={t('sy_count')}>{t('count_of', { count })}</Fact>
      {preSellCount > 0 && (
        <Fact title={t('with_pre_sale')} tone="sub">
          {t('count_of', { count: preSellCount })}
        </Fact>
      )}
      <Fact title={t('sy_feemoney')}>{isChinese ? `${toMoney(fee)}元` : `${RMB} ${toMoney(fee)}`}</Fact>
      <Fact title={t('sy_expectincome')} tone="price" bold>{`${RMB} ${toMoney(incomeOf(price, fee))}`}</Fact>
      {preSellCount > 0 && <Fact title={t('supply_deposit')} tone="price" bold>{`${RMB} ${toMoney(deposit)}`}</Fact>}
      <Fact title={t('offers_to_send')}>{offers}</Fact>
      {askBuyUsers > 0 && (
        <AppText size="small" tone="sub" style={{ lineHeight: 18 }}>
          {t(offers ? 'supplied_to_you_send' : 'supplied_to', { count: askBuyUsers })}
        </AppText>
      )}
      <View style={{ marginTop: space.s, flexDirection: 'row', gap: space.m }}>
        <Button
          title={t('cancel')}
          isMain={false}
          onPress={() => onDone(false)}
          style={{ flex: 1, paddingHorizontal: space.s }}
        />
        <Button
          commits
          title={t(hasDeposit ? 'supply_and_pay' : 'sy_confirmsupply')}
          onPress={() => onDone(true)}
          titleStyle={hasDeposit && { fontSize: 13 }}
          style={{ flex: hasDeposit ? 2 : 1, paddingHorizontal: space.s }}
        />
      </View>
      {offers > 0 && !preSellCount && overTime > 0 && (
        <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
          {`${t('sy_fabaojiashijian', { overTime })}${isChinese ? '，' : '. '}${t('sy_leijiweifahuo', { totalCount: noDelivery })}`}
        </AppText>
      )}
      {preSellCount > 0 && (
        <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
          {t('pre_sale_deposit_note')}
        </AppText>
      )}
    </Dialog>
  );
}

interface CompleteSupplyAlertProps {
  title: string;
  msg: string;
  noDelivery?: number;
  sureBtnTitle: string;
  /** Leave it out for a dialog with one button. */
  cancelBtnTitle?: string;
  onDone: (isSure: boolean) => void;
}

/** The result of a supply, and the next step. */
export function CompleteSupplyAlert({
  title,
  msg,
  noDelivery = 0,
  sureBtnTitle,
  cancelBtnTitle,
  onDone,
}: CompleteSupplyAlertProps) {
  const t = useTexts();
  return (
    <Dialog
      title={title}
      onClose={() => onDone(false)}
      maskClosable={false}
      style={{ padding: space.xl, gap: space.m }}
      bottom={
        <View
          style={{ marginTop: space.s, paddingHorizontal: cancelBtnTitle ? 0 : 30, flexDirection: 'row', gap: space.m }}
        >
          {!!cancelBtnTitle && (
            <Button title={cancelBtnTitle} isMain={false} onPress={() => onDone(false)} style={{ flex: 1 }} />
          )}
          <Button commits title={sureBtnTitle} onPress={() => onDone(true)} style={{ flex: 1 }} />
        </View>
      }
    >
      <AppText align="center" style={{ lineHeight: 21 }}>
        {msg}
      </AppText>
      {noDelivery > 0 && (
        <AppText size="small" tone="price" align="center" style={{ lineHeight: 18 }}>
          {t('sy_leijiweifahuo', { totalCount: noDelivery })}
        </AppText>
      )}
    </Dialog>
  );
}
