import { Button } from '@/components/buttons/Button';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { Fact } from '@/components/text/Fact';
import { toMoney, type Amount } from '@/core/helpers/money';
import { setStreamStyleName } from '@/core/helpers/tags';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { space } from '@/core/theme/design';
import { dueOf, fadeText, wearText, type Conditions } from './form';

/** Writes "P2" as "Phase2". Gems keep their names. */
const longStyle = (name: string) => name.replace(/^P(?=[1-4]$)/, 'Phase');

interface SureAskBuyDialogProps {
  unitPrice: string;
  buyNum: string;
  /** The fund's balance. */
  userAskBuyMoney: Amount;
  /** The request is paid after use. */
  freePay: boolean;
  conditions: Conditions;
  closeClick: () => void;
  /** Called with the amount that the fund lacks; "0.00" if it lacks nothing. */
  cancelClick: (missing: string) => void;
}

/** Confirms a purchase request: its conditions, and the amount to pay now. */
export function SureAskBuyDialog(props: SureAskBuyDialogProps) {
  const { unitPrice, buyNum, userAskBuyMoney, freePay, conditions, closeClick, cancelClick } = props;
  const t = useTexts();
  const { title, amount, tip } = dueOf(unitPrice, userAskBuyMoney, freePay);
  const style = conditions.style && longStyle(setStreamStyleName(conditions.style, t));
  const fade = fadeText(conditions.fade);
  const wear = wearText(conditions.wear);
  return (
    <Dialog label={t('ask_publish_confirm')} onClose={closeClick} style={{ padding: space.xl, gap: space.m }}>
      <AppText size="title" bold align="center" accessibilityRole="header" style={{ marginBottom: space.s }}>
        {t('ask_publish_confirm')}
      </AppText>
      {!!style && <Fact title={t('sy_kuanshiyaoqiu')}>{style}</Fact>}
      {!!fade && <Fact title={t('sy_jianbianqujian')}>{fade}</Fact>}
      {!!wear && <Fact title={t('sy_mosunqujian')}>{wear}</Fact>}
      <Fact title={t('ask_one_price')}>{`${RMB} ${toMoney(unitPrice)}`}</Fact>
      <Fact title={t('ask_goods_num')}>{`${buyNum}${t('sy_sellamount')}`}</Fact>
      <Fact title={t('ask_publish_need_pay')} tone="price" bold>{`${RMB} ${amount}`}</Fact>
      <Button commits title={t(title)} onPress={() => cancelClick(amount)} style={{ marginTop: space.s }} />
      <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
        {tip ? t(tip) : <RechargeNote amount={amount} />}
      </AppText>
    </Dialog>
  );
}

/** An inline note: the amount that the fund lacks, and what happens after the recharge. */
export function RechargeNote({ amount }: { amount: string }) {
  const t = useTexts();
  return (
    <>
      {t('ask_publish_need_pay_tip1')}
      <AppText size="small" bold tone="price">
        {`${amount}${t('price_unit')}`}
      </AppText>
      {t('ask_publish_need_pay_tip2')}
    </>
  );
}
