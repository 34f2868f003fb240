import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Touchable } from '@/components/buttons/Touchable';
import { RowGroup } from '@/components/forms/SettingRows';
import { TextField } from '@/components/forms/TextField';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { accDiv } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { ReceiverRow } from '@/trade/accounts/ReceiverRow';
import { useReceiver } from '@/trade/accounts/useReceiver';
import { needSteamAccount } from '@/trade/actions/checks';
import type { BountyTerms } from '@/trade/furnace/payments';
import { ChoiceRow, TermsForm } from '@/trade/furnace/TermsForm';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { usePaymentEnd } from '@/trade/payment/usePaymentEnd';
import { getBountyFormula } from '../api';
import { BOUNTY_HELP, explain } from '../BountyHead';
import { costsOf, isRateTooLow, readRate, unpaidBounty } from '../rate';

export interface CreateBountyParams {
  formulaID: string;
}

const DEPOSIT_TIP = 46;

/** Creates a bounty from a formula, with its reward, and whether the employer gets the outcome. */
export default function CreateBountyFurnaceView() {
  const { formulaID: FormulaId } = useParams('/CreateBountyFurnaceView');
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const formula = useApiQuery(getBountyFormula, { FormulaId, GameId: CS2 }, { fresh: true });
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const [rate, setRate] = useState('');
  const [isRetrieved, setRetrieved] = useState(true);
  const [receiver, setReceiver] = useReceiver();
  // Opens the user's bounties, which show the new one, paid or not.
  usePaymentEnd(({ isNext }) => {
    if (!isNext) page.replace('/BountyReplaceContaier', { index: 1 });
  });

  const create = useAction(async () => {
    if (!rate) return ToastUtil.showText(t('bounty_rate_missing'));
    if (isRateTooLow(rate)) return ToastUtil.showText(t('bounty_rate_low'));
    // The outcome is sent to a Steam account, so the user needs one.
    if (isRetrieved) await needSteamAccount(page);
    const account = receiver ?? stored.get('RECEIVEGOODSSTEAMINFO');
    const { reward, total: money } = costsOf(formula.data?.AllMaterialPrice ?? 0, rate);
    const body: BountyTerms = {
      FormulaId,
      ...(account?.SteamId && { ReceiveSteamID: account.SteamId }),
      RewardRate: accDiv(rate, 100),
      PublishType: 1,
      IsRetrieve: isRetrieved,
      PayMoney: Number(money),
      PayScene: 4,
    };
    await getGotoCashDesk(page, { type: CashDeskType.createBounty, money, alias: unpaidBounty(reward), body });
  });

  return (
    <>
      <TermsForm
        formula={formula}
        type={2}
        depositTip={DEPOSIT_TIP}
        help={BOUNTY_HELP}
        onCreate={() => void create.run()}
        isBusy={create.isBusy}
      >
        <RowGroup>
          <View style={styles.rate}>
            <AppText size={15}>{t('bounty_proportion')}</AppText>
            <Touchable
              label={t('bounty_money_title')}
              onPress={() => void explain(page, 'money')}
              hitSlop={12}
              style={{ flex: 1 }}
            >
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
          <ChoiceRow
            title={t('publish_replacement_style')}
            choices={[{ value: true, title: t('publish_state_open') }]}
            chosen
            onChoose={() => undefined}
          />
          <ChoiceRow
            title={t('product_recycle')}
            choices={[
              { value: true, title: t('furnace_public_less_wear_ok') },
              { value: false, title: t('furnace_public_less_wear_no') },
            ]}
            chosen={isRetrieved}
            onChoose={setRetrieved}
          />
          {isRetrieved && accounts.length > 1 && <ReceiverRow receiver={receiver} onChange={setReceiver} />}
          {!isRetrieved && (
            <AppText size="small" tone="price" style={[styles.note, { backgroundColor: colours.RemarkBgColor }]}>
              {t('create_bounty_no_retrieve_tip')}
            </AppText>
          )}
        </RowGroup>
      </TermsForm>
    </>
  );
}

const styles = StyleSheet.create({
  rate: { minHeight: 52, paddingHorizontal: space.l, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  note: { paddingHorizontal: space.l, paddingVertical: space.m },
});
