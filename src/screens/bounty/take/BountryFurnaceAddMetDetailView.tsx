import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { BottomBar } from '@/components/layout/BottomBar';
import { FadingPage } from '@/components/layout/FadingPage';
import { CommonListViewFooter } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import type { SteamAccount } from '@/core/api/steam';
import { getTip } from '@/core/api/tips';
import { accAdd, accMul, money, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useEntered } from '@/core/navigation/leaving';
import { InForm } from '@/core/navigation/sending';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { showFailure, useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useStored } from '@/core/store';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { ReceiveSteamAccountPicker, type ReceiveAccountHandle } from '@/trade/accounts/ReceiveSteamAccountPicker';
import { CashDeskType } from '@/trade/payment/payable';
import { PayButton } from '@/trade/payment/PayButton';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { usePaymentEnd } from '@/trade/payment/usePaymentEnd';
import { checkMaterials, matchMaterials } from '../api';
import { BountyHead, faint, HeadFigure } from '../BountyHead';
import type { BountyReceiveInfo } from '../records';
import { badgeOf } from '../states';
import { findFree } from './findFree';
import { SlotGrid } from './SlotGrid';
import { depositOf, isFull, place, type Placed } from './slots';

export interface AddMaterialsParams {
  data: BountyReceiveInfo;
}

const DEPOSIT_TIP = 47;

/** The worker chooses an account and an item for each slot, and pays the deposit. */
export default function BountryFurnaceAddMetDetailView() {
  const { data } = useParams('/BountryFurnaceAddMetDetailView');
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const screen = useScreen();
  const hasAccounts = (useStored('STEAMINFOLIST') ?? []).length > 1;
  const tip = useApiQuery(getTip, { tipType: DEPOSIT_TIP }, { quiet: true }).data?.tipContent;
  const picker = useRef<ReceiveAccountHandle>(null);
  const [account, setAccount] = useState<SteamAccount>({
    SteamId: data.SteamId,
    NickName: data.SteamNackName,
    Img: data.SteamAvator,
  });
  const [placed, setPlaced] = useState<Placed>({});
  /** Whether the account has all materials; undefined when the check has failed. */
  const [fits, setFits] = useState<boolean | undefined>(true);
  useEntered(Object.keys(placed).length > 0);
  const slots = data.Materials ?? [];
  const { SJNum } = data;
  /** Identifies the payment by the bounty alone, since its deposit is only paid once, whatever the materials are. */
  const alias = `deposit ${SJNum}`;

  // The current account, to ignore responses for earlier ones.
  const chosen = useRef(data.SteamId);
  const check = async (SteamId: string) => {
    const isCurrent = () => chosen.current === SteamId;
    const found = await callApi(checkMaterials, { SteamId, SJNum }).catch((error: unknown) => {
      if (isCurrent()) showFailure(error);
      return undefined;
    });
    if (isCurrent()) setFits(found ?? undefined);
  };
  const addAll = useAction(async () => {
    const { SteamId } = account;
    void check(SteamId);
    const answer = (await callApi(matchMaterials, { SteamId, SJNum })) ?? [];
    const found = answer.flatMap(({ MatId, MatchMaterial }) =>
      MatchMaterial ? [[MatId, MatchMaterial] as const] : [],
    );
    if (!found.length) ToastUtil.showText(t('bounty_none_match'));
    setPlaced((now) => found.reduce((all, [slotId, item]) => place(all, slotId, item), now));
  });
  const choose = (next: SteamAccount | undefined) => {
    picker.current?.hideModal();
    if (!next || next.SteamId === account.SteamId) return;
    chosen.current = next.SteamId;
    setAccount(next);
    setPlaced({});
    void check(next.SteamId);
  };

  usePaymentEnd(({ end }) => {
    if (end !== 'unpaid') page.replace('/BountyReplaceContaier', { index: 2 });
  });

  /** Whether a deposit request may have been sent before. */
  const wasSent = useRef(false);
  const pay = useAction(async () => {
    if (!isFull(slots, placed)) return ToastUtil.showText(t('bounty_not_full'));
    const body = depositOf(data, account.SteamId, placed);
    // The server refuses the deposit when one item is gone, but doesn't say which, so this checks each of them.
    const free = wasSent.current ? await findFree(body).catch(() => []) : [];
    if (free.length && free.length < slots.length) {
      setPlaced(Object.fromEntries(free.map((id) => [id, placed[id]!])));
      return ToastUtil.showText(t('gone_removed', { count: slots.length - free.length }));
    }
    wasSent.current = true;
    await getGotoCashDesk(page, { type: CashDeskType.takeBounty, alias, money: toMoney(data.Deposite), body });
  });

  const fact = (title: string, value: string) => (
    <View style={styles.row}>
      <AppText size={13} colour={faint}>
        {title}
      </AppText>
      <AppText size={13} colour={CommonWhite}>
        {value}
      </AppText>
    </View>
  );
  const badge = badgeOf(102)!;
  const fee = money(data.MatsPrice);
  const top = (
    <BountyHead number={SJNum} badge={[badge[2], badge[3]]}>
      <HeadFigure title={t('bounty_deposit_due')} value={money(data.Deposite)} isMain />
      <View style={styles.sum}>
        <HeadFigure title={t('bounty_expected')} value={money(accAdd(data.MatsPrice, data.RewardMoney))} />
        <AppText colour={faint}>=</AppText>
        <HeadFigure title={t('bounty_material_fee')} value={fee} />
        <AppText colour={faint}>+</AppText>
        <HeadFigure title={t('bounty_reward')} value={`${fee}*${accMul(data.RewardRate, 100)}%`} />
      </View>
      {hasAccounts && (
        <InForm value>
          <Touchable
            label={`${t('bounty_account')}, ${account.NickName}`}
            onPress={() => picker.current?.showModal(account)}
            hitSlop={0}
            style={[styles.row, { minHeight: 40 }]}
          >
            <AppText size={13} colour={faint}>
              {t('bounty_account')}
            </AppText>
            <View style={styles.account}>
              <Avatar address={account.Img || account.Avatar} size={20} />
              <AppText size={13} colour={CommonWhite} numberOfLines={1} style={{ flexShrink: 1 }}>
                {account.NickName}
              </AppText>
              <ChevronRight size={16} color={faint} />
            </View>
          </Touchable>
        </InForm>
      )}
      {fact(t('bounty_way'), t('bounty_automatic'))}
      <AppText size="small" colour="#EA8710" style={styles.notice}>
        {t('accept_orders_bounty_tip')}
      </AppText>
    </BountyHead>
  );

  return (
    <View style={{ flex: 1 }}>
      <FadingPage title={t('bounty_replacement_title')} top={top}>
        <View style={[styles.bar, { borderColor: colours.separatorColor }]}>
          <AppText bold numberOfLines={1} style={{ flex: 1 }}>
            {t('bounty_materials_needed')}
            <AppText tone="sub" size="small" style={tabularNums}>
              {` ${Object.keys(placed).length}/${slots.length}`}
            </AppText>
          </AppText>
          <Button
            title={t('bounty_add_all')}
            isMain={false}
            height={28}
            isBusy={addAll.isBusy}
            onPress={() => void addAll.run()}
          />
        </View>
        <InForm value>
          <SlotGrid
            slots={slots}
            placed={placed}
            onChoose={(MatId) =>
              page.navigate('/BountryAddMetBottomView', {
                SteamId: account.SteamId,
                MatId,
                AddedAssetIds: slots.flatMap(({ ID }) => placed[ID]?.AssetId ?? []),
                onChoose: (item) => setPlaced((now) => place(now, MatId, item)),
              })
            }
            onRemove={(id) => setPlaced(place(placed, id))}
          />
        </InForm>
        {!!tip && (
          <View style={styles.tip}>
            <AppText bold>{t('deposit_payment')}</AppText>
            <ServerHtml html={tip} width={screen.width - 30} />
          </View>
        )}
      </FadingPage>
      <BottomBar
        above={
          <>
            {fits === false && (
              <AppText size="small" tone="price" align="center" style={{ paddingTop: space.s }}>
                {t('bounty_lacks_materials')}
              </AppText>
            )}
            {fits === undefined && (
              <CommonListViewFooter state="failed" height={40} onRetry={() => void check(account.SteamId)} />
            )}
          </>
        }
      >
        <PayButton
          purpose={{ alias }}
          title={t('pay_a_deposit')}
          isDisabled={!fits}
          isBusy={pay.isBusy}
          onPress={pay.run}
        />
      </BottomBar>
      <ReceiveSteamAccountPicker ref={picker} closeClick={choose} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.m, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  account: { flexShrink: 1, gap: 6, flexDirection: 'row', alignItems: 'center' },
  sum: { flexDirection: 'row', alignItems: 'flex-end' },
  notice: { padding: space.s, lineHeight: 17, borderRadius: 4, backgroundColor: '#3A3127', overflow: 'hidden' },
  bar: {
    minHeight: 40,
    paddingHorizontal: 15,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
  },
  tip: { paddingHorizontal: 15, paddingBottom: space.xl, gap: space.s },
});
