import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Chip } from '@/components/filter/Chips';
import { RowGroup } from '@/components/forms/SettingRows';
import { TextField } from '@/components/forms/TextField';
import { BottomBar } from '@/components/layout/BottomBar';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { CS2 } from '@/core/account/selectedGame';
import { getTip } from '@/core/api/tips';
import { useEvent } from '@/core/events';
import { accDiv } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { useAction, useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { ReceiverRow } from '@/trade/accounts/ReceiverRow';
import { needSteamAccount } from '@/trade/actions/checks';
import { FurnaceSectionList } from '@/trade/furnace/FurnaceSectionList';
import type { BountyTerms } from '@/trade/furnace/payments';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { getPreGotoCashDesk } from '@/trade/payment/shortcuts';
import { getBountyFormula } from '../api';
import { BountyHelp } from '../BountyHead';
import { leaveForBounties } from '../leave';
import { costsOf, isRateTooLow, readRate } from '../rate';

export interface CreateBountyParams {
  formulaID: string | number;
}

const [DEPOSIT_TIP, HELP] = [46, 166];

/** Turns a formula into a bounty: how much it is, and whether the outcome is retrieved. */
export default function CreateBountyFurnaceView() {
  const { formulaID } = useParams('/CreateBountyFurnaceView');
  const key = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const screen = useScreen();
  const FormulaId = String(formulaID);
  const formula = useApiQuery(getBountyFormula, { FormulaId, GameId: CS2 }, { fresh: true });
  const tip = useApiQuery(getTip, { tipType: DEPOSIT_TIP }, { quiet: true }).data?.tipContent;
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const [rate, setRate] = useState('');
  const [isRetrieved, setRetrieved] = useState(true);
  const [receiver, setReceiver] = useState(() => stored.get('RECEIVEGOODSSTEAMINFO'));
  const [isExplaining, explain] = useState(false);

  const isReady = !!formula.data;
  useHeader({
    right: isReady ? (
      <HeaderButton
        label={t('setting_help_document')}
        icon={CircleHelp}
        onPress={() => Router.push('/HelpByTypeDetails', { title: t('setting_help_document'), contentNo: HELP })}
      />
    ) : null,
  });
  // Paid or not, the bounty is followed up there.
  useEvent('BountyFurnaceDepositPayNotice', () => leaveForBounties(key, 1));

  const create = useAction(async () => {
    if (!rate) return ToastUtil.showText(t('bounty_rate_missing'));
    if (isRateTooLow(rate)) return ToastUtil.showText(t('bounty_rate_low'));
    // Without an account the outcome would have nowhere to go.
    if (isRetrieved) await needSteamAccount();
    const account = receiver ?? stored.get('RECEIVEGOODSSTEAMINFO');
    const money = costsOf(formula.data?.AllMaterialPrice ?? 0, rate).total;
    const cashSelfParams: BountyTerms = {
      FormulaId,
      ...(account?.SteamId && { ReceiveSteamID: account.SteamId }),
      RewardRate: accDiv(rate, 100),
      PublishType: 1,
      IsRetrieve: isRetrieved,
      PayMoney: money,
      PayScene: 4,
    };
    getPreGotoCashDesk({ type: CashDeskType.createBounty, money, cashSelfParams });
  });

  if (!formula.data)
    return formula.failure ? (
      <FailedView failure={formula.failure} onRetry={() => void formula.refresh()} />
    ) : (
      <PageLoading />
    );

  const form = (
    <View style={styles.form}>
      <RowGroup>
        <View style={styles.row}>
          <AppText size={15}>{t('bounty_proportion')}</AppText>
          <Touchable label={t('bounty_money_title')} onPress={() => explain(true)} hitSlop={12} style={styles.help}>
            <CircleHelp size={17} color={colours.LightGrayTitleColor} />
          </Touchable>
          <TextField
            value={rate}
            onChangeText={(typed) => setRate(readRate(typed))}
            keyboardType="number-pad"
            label={t('bounty_proportion')}
            placeholder="5-20"
            hidesClear
            align="right"
            style={{ width: 96, height: 36 }}
          >
            <AppText tone="sub" style={{ paddingRight: space.s }}>
              %
            </AppText>
          </TextField>
        </View>
        <View style={styles.row}>
          <AppText size={15} style={{ flex: 1 }}>
            {t('publish_replacement_style')}
          </AppText>
          <Chip isOnly isOn title={t('publish_state_open')} onPress={() => undefined} style={styles.chip} />
        </View>
        <View style={styles.row}>
          <AppText size={15} style={{ flex: 1 }}>
            {t('product_recycle')}
          </AppText>
          {([true, false] as const).map((choice) => (
            <Chip
              key={String(choice)}
              isOnly
              title={t(choice ? 'furnace_public_less_wear_ok' : 'furnace_public_less_wear_no')}
              isOn={isRetrieved === choice}
              onPress={() => setRetrieved(choice)}
              style={styles.chip}
            />
          ))}
        </View>
        {isRetrieved && accounts.length > 1 && (
          <ReceiverRow receiver={receiver} onChange={(account) => account && setReceiver(account)} />
        )}
        {!isRetrieved && (
          <AppText size="small" tone="price" style={[styles.note, { backgroundColor: colours.RemarkBgColor }]}>
            {t('create_bounty_no_retrieve_tip')}
          </AppText>
        )}
      </RowGroup>
      {!!tip && (
        <RowGroup title={t('deposit_payment')}>
          <View style={{ padding: space.l }}>
            <ServerHtml html={tip} width={screen.width - 2 * space.m - 2 * space.l} />
          </View>
        </RowGroup>
      )}
    </View>
  );

  return (
    <View style={{ flex: 1 }}>
      <View style={{ flex: 1 }}>
        <FurnaceSectionList
          type={2}
          materials={formula.data.Materials ?? []}
          outcomes={formula.data.Results ?? []}
          detailsInfoData={formula.data}
          ListFooterComponent={form}
        />
      </View>
      <BottomBar>
        <Button title={t('spb_creat')} isBusy={create.isBusy} onPress={() => void create.run()} style={{ flex: 1 }} />
      </BottomBar>
      <BountyHelp about={isExplaining ? 'money' : undefined} onClose={() => explain(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { padding: space.m, paddingBottom: space.xl, gap: space.m },
  row: { minHeight: 52, paddingHorizontal: space.l, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  help: { flex: 1 },
  chip: { minWidth: 76 },
  note: { paddingHorizontal: space.l, paddingVertical: space.m },
});
