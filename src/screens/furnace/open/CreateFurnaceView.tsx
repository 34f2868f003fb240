import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Chip } from '@/components/filter/Chips';
import { LeftTextRightTextAndImgView, RowGroup, SwitchRow } from '@/components/forms/SettingRows';
import { BottomBar } from '@/components/layout/BottomBar';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { CS2 } from '@/core/account/selectedGame';
import { getTip } from '@/core/api/tips';
import { emit, useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction, useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { ReceiverRow } from '@/trade/accounts/ReceiverRow';
import { unlessLeft } from '@/trade/actions/checks';
import { getFurnaceVoucherConfig } from '@/trade/furnace/api';
import { FurnaceSectionList } from '@/trade/furnace/FurnaceSectionList';
import type { FurnaceDepositPayInfo } from '@/trade/furnace/payments';
import { PublishState } from '@/trade/furnace/records';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { carryOut, moveFunds } from '@/trade/payment/movements';
import { getPreGotoCashDesk } from '@/trade/payment/shortcuts';
import { createFurnace, findOwedTopUp, getFurnaceFormula, type OwedTopUp } from './api';
import { Notice, RateDialog, TitleDialog } from './dialogs';
import { termsOf } from './form';

/** The explanations of the deposit and of the open fee, and the help article. */
const [DEPOSIT_TIP, FEE_TIP, HELP] = [17, 21, 107];

const visibilities = [
  [PublishState.open, 'publish_state_open'],
  [PublishState.private, 'publish_state_private'],
] as const;

const tellOfTopUp = ({ FurnaceID = '', FurnaceNum = '', Title = '' }: OwedTopUp) =>
  Router.push('/DepositeExtendPayTipView', { FurnaceID, FurnaceNum, FurnaceTitle: Title, isBottomClick: false });

type Shown = 'title' | 'rate' | 'fee' | 'wear' | 'failed' | { paid: string };

/** Opens a furnace from a formula: at once with its deposit, or without one where that has to be worked out first. */
export default function CreateFurnaceView() {
  const { formulaID, openRate: firstRate = '', tepmPublishState, des = '' } = useParams('/CreateFurnaceView');
  const key = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const screen = useScreen();
  const formula = useApiQuery(getFurnaceFormula, { FormulaID: formulaID, GameId: CS2 }, { fresh: true });
  const depositTip = useApiQuery(getTip, { tipType: DEPOSIT_TIP }, { quiet: true }).data?.tipContent;
  const feeTip = useApiQuery(getTip, { tipType: FEE_TIP }, { quiet: true }).data?.tipContent;
  const hasVoucher = useApiQuery(getFurnaceVoucherConfig, undefined, { quiet: true }).data
    ?.EnableFurnaceRegisterVoucher;
  const accounts = useStored('STEAMINFOLIST') ?? [];

  const [title, setTitle] = useState(des);
  const [openRate, setOpenRate] = useState(String(firstRate));
  const [publishState, setPublishState] = useState<string>(String(tepmPublishState ?? PublishState.open));
  const [isFreeAfterLoss, setFreeAfterLoss] = useState(true);
  const [receiver, setReceiver] = useState(() => stored.get('RECEIVEGOODSSTEAMINFO'));
  const [shown, show] = useState<Shown>();
  const close = () => show(undefined);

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

  const checkTopUp = useEffectEvent(async () => {
    const owed = await unlessLeft(callApi(findOwedTopUp, undefined, { quiet: true }));
    if (owed?.Has) tellOfTopUp(owed);
  });
  useEffect(() => {
    if (isReady) void checkTopUp().catch(() => undefined);
  }, [isReady]);

  /** My furnaces take the place of this form. */
  const openOwn = () => {
    const hasHall = Router.isContainRouterName('/PlayReplace');
    Router.navigate('/FurnaceContainer', { type: 1 });
    if (!hasHall) Router.close(key);
  };
  const openFurnace = (FurnaceID: string) => {
    if (Router.getCurrentKey() === key) Router.replace('/FurnaceInfnDetailView', { FurnaceID });
    else Router.close(key);
  };

  useEvent('FurnaceDepositPayNotice', (FurnaceID) => {
    if (!FurnaceID) {
      if (stored.get('FurnaceDepositPayFailTip') !== 'true') show('failed');
    } else if (stored.get('FurnaceDepositPaySuccessTip') === 'true') openFurnace(FurnaceID);
    else show({ paid: FurnaceID });
  });

  const terms = () =>
    termsOf(formulaID, CS2, { title, openRate, publishState, isFreeAfterLoss, receiver: receiver?.SteamId });

  const withoutDeposit = useAction(async () => {
    await moveFunds(carryOut(createFurnace, { ...terms(), AllowReplace: true }), openOwn);
    if (Router.getCurrentKey() === key) openOwn();
    else Router.close(key);
    emit('FurnaceWearDepositPayNotice', '');
  });

  const create = useAction(async () => {
    const owed = await unlessLeft(callApi(findOwedTopUp));
    if (owed?.Has) return tellOfTopUp(owed);
    if (!formula.data?.IsNoWear) {
      if (stored.get('HasWearCheckTip') === 'true') void withoutDeposit.run();
      else show('wear');
      return;
    }
    const cashSelfParams: FurnaceDepositPayInfo = { FurnaceID: '', ...terms(), PayScene: 4 };
    getPreGotoCashDesk({
      type: CashDeskType.createFurnace,
      money: formula.data.SimulaResultMaxPrice,
      cashSelfParams,
    });
  });

  if (!formula.data)
    return formula.failure ? (
      <FailedView failure={formula.failure} onRetry={() => void formula.refresh()} />
    ) : (
      <PageLoading />
    );
  const { HLMaterials, HLResult, IsNoWear, AllMaterialPrice } = formula.data;

  const form = (
    <View style={styles.form}>
      <RowGroup>
        <LeftTextRightTextAndImgView title={t('replace_style_title')} value={t('furnace_owner')} end={null} />
        <SwitchRow title={t('open_furnace_free')} isOn={isFreeAfterLoss} onChange={setFreeAfterLoss} />
        {accounts.length > 1 && (
          <ReceiverRow receiver={receiver} onChange={(account) => account && setReceiver(account)} />
        )}
      </RowGroup>
      {!!hasVoucher && (
        <AppText size="small" colour={CommonF67027} style={styles.remark}>
          *{t('invite_new_user_register')}
        </AppText>
      )}
      <RowGroup>
        <LeftTextRightTextAndImgView
          title={t('title_dec_furnce')}
          value={title || t('text_input_10_tip')}
          onPress={() => show('title')}
        />
        <View style={styles.fee}>
          <View style={{ flex: 1 }}>
            <LeftTextRightTextAndImgView
              title={t('furnace_cost_money')}
              value={`${openRate || t('furnace_rate_range')}%`}
              onPress={() => show('rate')}
            />
          </View>
          {!!feeTip && (
            <Touchable
              label={`${t('furnace_cost_money')}, ${t('furnace_help')}`}
              onPress={() => show('fee')}
              style={styles.help}
            >
              <CircleHelp size={17} color={colours.LightGrayTitleColor} />
            </Touchable>
          )}
        </View>
        <View style={styles.visibility}>
          <AppText size={15} style={{ flex: 1 }}>
            {t('furnace_public_title')}
          </AppText>
          {visibilities.map(([state, name]) => (
            <Chip
              key={state}
              isOnly
              title={t(name)}
              isOn={publishState === state}
              onPress={() => setPublishState(state)}
              style={{ minWidth: 76 }}
            />
          ))}
        </View>
      </RowGroup>
      {!!depositTip && (
        <RowGroup title={t('deposit_payment')}>
          <View style={{ padding: space.l }}>
            <ServerHtml html={depositTip} width={screen.width - 2 * space.m - 2 * space.l} />
          </View>
        </RowGroup>
      )}
    </View>
  );

  return (
    <View style={{ flex: 1 }}>
      <View style={{ flex: 1 }}>
        <FurnaceSectionList
          materials={HLMaterials ?? []}
          outcomes={HLResult ?? []}
          detailsInfoData={formula.data}
          ListFooterComponent={form}
        />
      </View>
      <BottomBar>
        <Button
          title={t('spb_creat')}
          isBusy={create.isBusy || withoutDeposit.isBusy}
          onPress={() => void create.run()}
          style={{ flex: 1 }}
        />
      </BottomBar>
      {shown === 'title' && (
        <TitleDialog
          value={title}
          onClose={close}
          onSure={(text) => {
            setTitle(text);
            close();
          }}
        />
      )}
      {shown === 'rate' && (
        <RateDialog
          value={openRate}
          materials={IsNoWear ? AllMaterialPrice : undefined}
          onClose={close}
          onSure={(rate) => {
            setOpenRate(rate);
            close();
          }}
        />
      )}
      <CommonAlert
        visible={shown === 'fee'}
        title={t('furnace_cost_money')}
        htmlString={feeTip}
        sure={t('trade_up_got_it')}
        sureClick={close}
        closeClick={close}
      />
      {shown === 'wear' && (
        <Notice
          text="show_has_waer_tip"
          onClose={close}
          onSure={(isSilenced) => {
            close();
            if (isSilenced) stored.set('HasWearCheckTip', 'true');
            void withoutDeposit.run();
          }}
        />
      )}
      {shown === 'failed' && (
        <Notice
          text="pay_fail_furnace"
          onSure={(isSilenced) => {
            close();
            if (isSilenced) stored.set('FurnaceDepositPayFailTip', 'true');
          }}
        />
      )}
      {typeof shown === 'object' && (
        <Notice
          text="pay_success_furnace"
          onSure={(isSilenced) => {
            close();
            if (isSilenced) stored.set('FurnaceDepositPaySuccessTip', 'true');
            openFurnace(shown.paid);
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { padding: space.m, paddingBottom: space.xl, gap: space.m },
  remark: { paddingHorizontal: space.l },
  fee: { flexDirection: 'row', alignItems: 'center' },
  help: { width: 40, height: 52, marginLeft: -space.s, alignItems: 'center', justifyContent: 'center' },
  visibility: {
    minHeight: 52,
    paddingHorizontal: space.l,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
  },
});
