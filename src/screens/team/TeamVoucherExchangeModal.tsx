import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SidewaysScroll } from '@/components/layout/Framed';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Stepper } from '@/components/forms/Stepper';
import { Avatar } from '@/components/images/Avatar';
import { Dialog } from '@/components/overlays/Dialog';
import { FailedPart, FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { accDiv, isPositive, saveDownNumberToNum } from '@/core/helpers/money';
import { useIsMounted } from '@/core/helpers/useIsMounted';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { exchangeVouchers, getSpbConfig, getStrongest, getTeamLimit } from './api';
import { recipientsOf } from './ranking';

/** Exchanges the rest of a team's limit for withdrawal vouchers, for its leader or a member. */
export function TeamVoucherExchangeModal({ teamId, onClose }: { teamId: string; onClose: () => void }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const limit = useApiQuery(getTeamLimit, { TeamId: teamId }, { fresh: true });
  const config = useApiQuery(getSpbConfig, undefined, { quiet: true });
  const members = useApiQuery(getStrongest, { TeamId: teamId }, { quiet: true, empty: [] });
  const price = config.data?.WithdrawalVoucherConfig?.WithdrawalVoucherAmount ?? 0;
  const most = limit.data && isPositive(price) ? saveDownNumberToNum(accDiv(limit.data.RemainingLimit, price)) : 0;
  const recipients = recipientsOf(members.data ?? []);
  const [chosen, setChosen] = useState('');
  const recipient = recipients.find(({ UserId }) => !chosen || UserId === chosen);
  // `Infinity` stands for the maximum, until the user types a number. The limit caps a number that has become too high.
  const [typed, setTyped] = useState<number | undefined>(Infinity);
  const count = typed && Math.min(typed, most);

  const isOpen = useIsMounted();
  const exchange = useAction(async () => {
    if (!count) return ToastUtil.showText(t('spb_input_quantity_cannot_empty'));
    if (!recipient) return;
    const { UserId: RecipientUserId, UserName: userName } = recipient;
    if (!(await page.ask({ message: t('spb_redeem_cash_coupon_tip', { userName, sureCountNum: count }) }))) return;
    // If the response is lost, the dialog stays: its limit shows whether the exchange has worked.
    const stay = () => undefined;
    await callApi(exchangeVouchers, { RecipientUserId, ExchangeCount: count }, { ifUnanswered: stay });
    ToastUtil.showText(t('spb_redemption_successful'));
    // If the user has closed this dialog, another one may be open.
    if (isOpen()) onClose();
  });

  const failure = limit.failure ?? config.failure;
  // Some servers leave out a 0.
  const line = (title: string, value: number | string = 0, colour?: string) => (
    <View style={styles.line}>
      <AppText tone="sub">{title}</AppText>
      <AppText colour={colour} style={tabularNums}>
        {value}
        {t('price_unit')}
      </AppText>
    </View>
  );
  return (
    <Dialog label={t('spb_exchange_benefits')} onClose={onClose}>
      {failure ? (
        <FailedView failure={failure} />
      ) : !limit.data || !config.data ? (
        <LoadingView />
      ) : (
        <View style={{ padding: space.l, gap: space.m }}>
          <AppText size="title" bold align="center" accessibilityRole="header">
            {most > 0 ? t('spb_redeemable_cash_vouchers', { tickerMaxNum: most }) : t('spb_unable_redeem_cash_coupons')}
          </AppText>
          {most > 0 ? (
            <View style={{ alignItems: 'center' }}>
              <Stepper
                kind="box"
                label={t('spb_input_quantity_cannot_empty')}
                value={count}
                onChange={setTyped}
                least={1}
                most={most}
                style={{ width: 90, height: 40 }}
              />
            </View>
          ) : (
            <AppText tone="sub" align="center">
              {t('spb_emaining_balance_insufficient')}
            </AppText>
          )}
          {line(t('spb_redeemed_amount'), limit.data.Limit)}
          {line(t('spb_remaining_amount'), limit.data.RemainingLimit, colours.PriceColor)}
          <AppText>{t('spb_please_select_recipient')}</AppText>
          {members.failure && <FailedPart />}
          <SidewaysScroll contentContainerStyle={{ gap: space.s }}>
            {recipients.map(({ UserId, UserHead, UserName, UserRole }) => {
              const isChosen = UserId === recipient?.UserId;
              return (
                <Touchable
                  key={UserId}
                  role="radio"
                  aria-checked={isChosen}
                  label={UserName}
                  hitSlop={0}
                  onPress={() => setChosen(UserId)}
                  style={[styles.recipient, { borderColor: isChosen ? colours.ThemeColor : colours.separatorColor }]}
                >
                  <Avatar address={UserHead} size={36} />
                  <AppText size="small" numberOfLines={1}>
                    {UserName}
                  </AppText>
                  {UserRole === 1 && (
                    <AppText size="tiny" tone="theme">
                      {t('sy_teamleader')}
                    </AppText>
                  )}
                </Touchable>
              );
            })}
          </SidewaysScroll>
          {most > 0 ? (
            <Button
              title={t('spb_exchange')}
              isDisabled={!recipient}
              isBusy={exchange.isBusy}
              onPress={() => void exchange.run()}
            />
          ) : (
            <View style={{ flexDirection: 'row', gap: space.m }}>
              <Button title={t('cancel')} isMain={false} onPress={onClose} style={{ flex: 1 }} />
              <Button
                title={t('spb_add_goods_shelves')}
                onPress={() => {
                  onClose();
                  page.navigate('/StockContainer');
                }}
                style={{ flex: 1 }}
              />
            </View>
          )}
          <AppText size="small" tone="light" align="center" style={{ lineHeight: 18 }}>
            {`${t('spb_free_cash_voucher_quota', { withdrawalVoucherConfig: price })}\n${t('spb_valid_for_one_year')}`}
          </AppText>
        </View>
      )}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  recipient: {
    width: 84,
    minHeight: 84,
    padding: 6,
    gap: 4,
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: corner.m,
  },
});
