import type { ReactNode } from 'react';
import { Button } from '@/components/buttons/Button';
import type { Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useAction } from '@/core/net/actions';
import { useOwner } from '@/core/login/session';
import { stored, useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { ConfirmFrame } from '@/trade/payment/ConfirmFrame';
import { useOnceOrdered } from '@/trade/payment/usePaymentEnd';

/** The agreements that a buyer has to accept. Acceptance is stored for each user. */
const agreements = {
  gift: { link: 'sy_buyeragreement', title: 'user_agreement_title', id: '101' },
  presell: { link: 'sy_presaleagreement', title: 'presale_agreement_title', id: '109' },
} as const;

interface ConfirmPageProps {
  agreement: keyof typeof agreements;
  price: Amount;
  /** Small print under the price. */
  terms?: string;
  onPay: () => Promise<unknown>;
  children: ReactNode;
}

/** The layout of the pages that confirm a purchase. */
export function ConfirmPage({ agreement, price, terms, onPay, children }: ConfirmPageProps) {
  const page = usePage();
  const t = useTexts();
  const { link, title, id } = agreements[agreement];
  const tick = `${useOwner() ?? ''}-${agreement}` as const;
  const isAgreed = useStored(tick) ?? false;
  useOnceOrdered(page.close);
  const pay = useAction(async () =>
    isAgreed ? onPay() : ToastUtil.showText(`${t('please_read_and_agree')}${t(link)}`),
  );
  return (
    <ConfirmFrame
      agreement={{
        title: t(link),
        isOn: isAgreed,
        onChange: (isOn) => stored.set(tick, isOn),
        onOpen: () => page.push('/AggrementWeb', { id, title: t(title) }),
      }}
      price={price}
      terms={terms}
      buttons={
        <Button
          title={t('os_pay_now')}
          height={40}
          isBusy={pay.isBusy}
          onPress={() => void pay.run()}
          style={{ minWidth: 112 }}
        />
      }
    >
      {children}
    </ConfirmFrame>
  );
}
