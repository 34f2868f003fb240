import type { ReactNode } from 'react';
import { Keyboard, ScrollView, View } from 'react-native';
import { BottomBar } from '@/components/layout/BottomBar';
import { Button } from '@/components/buttons/Button';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { Price } from '@/components/text/Price';
import { TickRow } from '@/components/forms/TickRow';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useAction } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { tabularNums, space } from '@/core/theme/design';
import type { Amount } from '@/core/helpers/money';
import { stored, useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';

/** The agreements that a buyer has to accept. The tick is stored for each user. */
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

/** The frame of the confirmation pages: the order, the agreement, and the button to the cash desk. */
export function ConfirmPage({ agreement, price, terms, onPay, children }: ConfirmPageProps) {
  const colours = useColours();
  const t = useTexts();
  const { link, title, id } = agreements[agreement];
  const tick = `${useStored('USERINFO')?.UserId ?? ''}-${agreement}` as const;
  const isAgreed = useStored(tick) ?? false;
  const pay = useAction(async () =>
    isAgreed ? onPay() : ToastUtil.showText(`${t('please_read_and_agree')}${t(link)}`),
  );

  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader
        title={t('sy_confirmorder')}
        titleColor={colours.MainTitleColor}
        backgroundColor={colours.ItemBackGroundColor}
        onGoBack={() => Router.pop()}
      />
      <ScrollView contentContainerStyle={{ padding: space.m, gap: space.m }}>{children}</ScrollView>
      <BottomBar
        above={
          <View style={{ marginTop: space.xs, flexDirection: 'row', alignItems: 'center' }}>
            <TickRow
              label={t('spb_read_and_agree')}
              isOn={isAgreed}
              onChange={(isOn) => {
                Keyboard.dismiss();
                stored.set(tick, isOn);
              }}
            />
            <Touchable
              hitSlop={{ top: 12, bottom: 12 }}
              onPress={() => Router.push('/AggrementWeb', { id, title: t(title) })}
            >
              <AppText size="small" colour={colours.AgreementColor}>
                {t(link)}
              </AppText>
            </Touchable>
          </View>
        }
      >
        <View style={{ flex: 1 }}>
          <View style={{ gap: 6, flexDirection: 'row', alignItems: 'baseline' }}>
            <AppText size="small" tone="light">
              {t('sy_totalprice')}
            </AppText>
            <Price amount={price} size={20} />
          </View>
          {!!terms && (
            <AppText size="small" tone="light" numberOfLines={1} style={tabularNums}>
              {terms}
            </AppText>
          )}
        </View>
        <Button
          title={t('os_pay_now')}
          height={40}
          isBusy={pay.isBusy}
          onPress={() => void pay.run()}
          style={{ minWidth: 112 }}
        />
      </BottomBar>
    </View>
  );
}
