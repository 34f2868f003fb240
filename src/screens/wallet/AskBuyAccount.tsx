import { View } from 'react-native';
import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import ArrowUpFromLine from 'lucide-react-native/icons/arrow-up-from-line';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { Figure, Figures, FundsCard } from '@/components/layout/FundsCard';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getPurchaseFund } from '@/core/api/payments';
import { getTip } from '@/core/api/tips';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { needCertificate } from '@/trade/actions/checks';
import { hasRefundableRecharge } from './api';
import type { MyWalletParams } from './MyWallet';

/** The same parameters as those of the wallet. */
export type AskBuyAccountParams = MyWalletParams;

/** The fund that pays for purchase requests. */
export default function AskBuyAccount() {
  const page = usePage();
  const t = useTexts();
  const fund = useApiQuery(getPurchaseFund, undefined);
  const tip = useApiQuery(getTip, { tipType: 10 }, { quiet: true }).data?.tipContent;

  const recharge = useQuickAction(async () => {
    await needCertificate(page, 0);
    page.push('/Recharge', { type: 1 });
  });
  // Recharges are refunded to where they came from. Only the rest can be withdrawn.
  const withdraw = useQuickAction(async () => {
    if (await callApi(hasRefundableRecharge)) page.push('/RechargeRecords', { type: 1 });
    else page.push('/Withdraw', { type: 1 });
  });
  const { data } = fund;

  return (
    <FormPage>
      <FundsCard queries={[fund]}>
        <Figure isLarge title={t('wallet_ask_balance')} amount={data?.Remaining} />
        <Figures>
          <Figure title={t('wallet_withdraw_money_available')} amount={data?.CashOut} />
          <Figure title={t('wallet_transfer_out_money')} amount={data?.TransferOut} />
        </Figures>
      </FundsCard>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Button
          title={t('wallet_withdraw')}
          isMain={false}
          isBusy={withdraw.isBusy}
          onPress={() => void withdraw.run()}
          style={{ flex: 1 }}
        />
        <Button title={t('rechage')} isBusy={recharge.isBusy} onPress={() => void recharge.run()} style={{ flex: 1 }} />
      </View>
      <Tile
        icon={ArrowDownToLine}
        title={t('wallet_balance_transfer_in')}
        about={t('wallet_balance_transfer_in_about')}
        onPress={() => page.push('/WalletBalanceTransfer')}
      />
      <Tile
        icon={ArrowUpFromLine}
        title={t('wallet_transfer_out_wallet')}
        about={t('wallet_transfer_out_wallet_about')}
        onPress={() => page.push('/TransferOutToWallet')}
      />
      {!!tip && <ServerHtml html={tip} />}
    </FormPage>
  );
}

interface TileProps {
  icon: typeof ArrowDownToLine;
  title: string;
  about: string;
  onPress: () => void;
}

function Tile({ icon: Icon, title, about, onPress }: TileProps) {
  const colours = useColours();
  return (
    <Touchable
      label={title}
      hitSlop={0}
      onPress={onPress}
      style={{
        minHeight: 68,
        paddingHorizontal: space.l,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <Icon size={22} color={colours.ThemeColor} />
      <View style={{ flex: 1, gap: 2 }}>
        <AppText size={15} bold>
          {title}
        </AppText>
        <AppText size="small" tone="light">
          {about}
        </AppText>
      </View>
      <ChevronRight size={18} color={colours.SubLightGrayTitleColor} />
    </Touchable>
  );
}
