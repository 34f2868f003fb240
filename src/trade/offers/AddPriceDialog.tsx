import { View } from 'react-native';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { PriceInput } from '@/components/forms/PriceInput';
import { Fact } from '@/components/text/Fact';
import { accSub, compareMoney, sum, toMoney, type Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';

interface AddPriceDialogProps {
  title: string;
  /** The listing's price, and the current offer. */
  defPrice: Amount;
  newPrice: Amount;
  typed: string;
  onType: (text: string) => void;
  /** The title of the second button. Leave it out for a single button. */
  cancel?: string;
  sure: string;
  /** Called with the additional amount in yuan, such as "0.50". */
  sureClick: (amount: string) => void;
  cancelClick?: () => void;
}

/** Asks how much a buyer adds to their counter-offer, up to the listing's price. Mount it only while it is open. */
export function AddPriceDialog({
  title,
  defPrice,
  newPrice,
  typed,
  onType,
  cancel,
  sure,
  sureClick,
  cancelClick,
}: AddPriceDialogProps) {
  const t = useTexts();
  const highest = accSub(defPrice, newPrice);
  const isTooMuch = (text: string) => compareMoney(text, highest) > 0;
  const change = (text: string) => {
    if (isTooMuch(text)) ToastUtil.showText(t('co_raise_too_high'));
    onType(isTooMuch(text) ? '' : text);
  };
  const rows = [
    [t('co_raise_price'), `${RMB}${toMoney(defPrice)}`, false],
    [t('co_raise_offered'), `${RMB}${toMoney(newPrice)}`, true],
    [t('co_raise_result'), typed ? `${RMB}${toMoney(sum(newPrice, typed))}` : '- -', true],
  ] as const;
  return (
    <CommonAlert
      visible
      title={title}
      custom={
        <View style={{ marginTop: space.l, paddingHorizontal: space.l, gap: space.s }}>
          <PriceInput
            label={title}
            placeholder={t('co_raise_range', { max: Number(highest) })}
            value={typed}
            onChangeText={change}
            autoFocus
          />
          {rows.map(([label, amount, isPrice]) => (
            <Fact key={label} title={label} size={13} tone={isPrice ? 'price' : 'main'}>
              {amount}
            </Fact>
          ))}
        </View>
      }
      cancel={cancel}
      sure={sure}
      // Another phone may have raised the offer in the meantime.
      sureDisabled={!(Number(typed) > 0) || isTooMuch(typed)}
      closeClick={cancelClick}
      sureClick={() => sureClick(toMoney(typed))}
    />
  );
}
