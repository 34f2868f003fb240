import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { TickRow } from '@/components/forms/TickRow';
import { ProgressBar } from '@/components/layout/ProgressBar';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import type { PreRentOrder } from '@/core/api/market';
import { getTip } from '@/core/api/tips';
import { useEvent } from '@/core/events';
import { toMoney, type Amount } from '@/core/helpers/money';
import { formatDate } from '@/core/helpers/time';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { useAction, useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { CommonE6432D, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { needRealName, needSteamAccount } from '@/trade/actions/checks';
import { progress, serviceFee, shareText, wholeRent, type Share } from '@/trade/leases/sums';
import { numberOf, type ListingRecord } from '@/trade/listings/listing';
import { ListingCard } from '@/trade/listings/ListingCard';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { ConfirmFrame } from '@/trade/payment/ConfirmFrame';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { claimOf, costsOf } from './income';

/** What "/ConfirmTransferOrder" is opened with: the listing with its detail. */
export interface ConfirmTransferParams {
  goodsInfo: ListingRecord;
}

const money = (amount: Amount) => `${RMB}${toMoney(amount)}`;
const RENT_TERMS = 103;
const TRANSFER_TERMS = 118;
const TIP = 45;

/** Takes over an item that is rented out, together with its lease. */
export default function ConfirmTransferOrder() {
  const params = useParams('/ConfirmTransferOrder');
  const { goodsInfo } = params;
  const key = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const [isAgreed, setAgreed] = useState(false);
  const [told, setTold] = useState<'extra' | 'income' | 'sure'>();
  const tip = useApiQuery(getTip, { tipType: TIP }, { quiet: true }).data?.tipContent;

  const num = numberOf(goodsInfo);
  const { ClaimType, Deposits, ClaimFeeRate, SellPrice, RentTotalAmount, RentExpire } = goodsInfo;
  const { rentAmount, extra, total } = costsOf(goodsInfo);
  const byDeposit = Number(ClaimType) === 1;
  const claim = claimOf(Deposits, ClaimFeeRate);
  const most = byDeposit
    ? t('transfer_claim_deposit', { net: `${RMB}${claim.net}`, fee: `${RMB}${claim.fee}` })
    : t('transfer_claim_market', { deposit: money(Deposits) });
  const claimName = (type: number | string | undefined) =>
    Number(type) === 1 ? t('claim_deposit') : Number(type) === 2 ? t('claim_market') : '';
  const { days, triple } = progress(goodsInfo);
  const orders = goodsInfo.PreOrders ?? [];
  const close = () => setTold(undefined);

  // The order exists, paid or not: it can't be made again.
  useEvent('RemoveTransferGoods', (nums) => {
    if (nums.includes(num)) Router.whenClosed('/CashDeskView', () => Router.close(key));
  });

  const check = useAction(async () => {
    if (!isAgreed) return ToastUtil.showText(`${t('please_read_and_agree')}${t('transfer_agreement_link')}`);
    if (goodsInfo.IsSeller) return ToastUtil.showText(t('sy_cannotbuyyourselfgoods'));
    await needSteamAccount();
    await needRealName();
    return setTold('sure');
  });
  const order = useAction(async () => {
    close();
    await getGotoCashDesk({
      type: CashDeskType.takeOverLease,
      money: total,
      returnUrl: '/OrderBuyDetail',
      params: { ...params, from: '租赁过户', sellPrice: SellPrice, rentAmount, roleType: 0, orderType: 15 },
      goodsNums: [num],
    });
  });

  const rentTerms = (
    <AppText
      size={13}
      colour={colours.AgreementColor}
      accessibilityRole="link"
      onPress={() => Router.push('/HelpByTypeDetails', { title: t('rent_agreement_page'), contentNo: RENT_TERMS })}
    >
      {t('rent_agreement_link')}
    </AppText>
  );
  const high = (text: string) => (
    <AppText size={13} tone="price" style={tabularNums}>
      {text}
    </AppText>
  );

  return (
    <ConfirmFrame
      header={
        <View style={{ padding: space.m, paddingBottom: space.xs }}>
          <ListingCard listing={goodsInfo} />
        </View>
      }
      agreement={{
        title: t('transfer_agreement_link'),
        isOn: isAgreed,
        onChange: setAgreed,
        onOpen: () =>
          Router.push('/HelpByTypeDetails', { title: t('transfer_agreement_page'), contentNo: TRANSFER_TERMS }),
      }}
      price={total}
      buttons={
        <Button
          title={t('transfer_now')}
          height={40}
          isBusy={check.isBusy || order.isBusy}
          onPress={() => void check.run()}
          style={{ minWidth: 112 }}
        />
      }
    >
      <Section title={t('transfer_costs')}>
        <Line name={t('transfer_price')}>{high(money(SellPrice))}</Line>
        <Foldable
          title={t('transfer_extra')}
          onExplain={() => setTold('extra')}
          value={high(`${RMB}${extra}`)}
          more={
            <>
              <Line name={t('transfer_rent_so_far')}>{money(goodsInfo.RentAmount)}</Line>
              <Line name={t('transfer_relet_so_far')}>{money(goodsInfo.ReletAmount)}</Line>
            </>
          }
        />
        <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
          {t('transfer_extra_about')}
        </AppText>
        <Line name={t('transfer_sum')}>{high(`${RMB}${total}`)}</Line>
      </Section>

      <Section title={t('transfer_income')} onExplain={() => setTold('income')}>
        <Case title={t('transfer_case_1')}>
          {t('transfer_case_1_returned')}
          {high(t('transfer_income_of', { money: money(RentTotalAmount) }))}
          {t('transfer_case_1_more')}
        </Case>
        <Case title={t('transfer_case_2')}>
          {t('transfer_case_2_kept')}
          {rentTerms}
          {byDeposit ? t('transfer_case_2_deposit', { percent: claim.percent }) : t('transfer_case_2_market')}
          {high(`${t('transfer_most')}${most}`)}
          {t('full_stop')}
        </Case>
        <AppText size="small" tone="light" style={[tabularNums, { lineHeight: 18 }]}>
          {t('transfer_expiry', { time: RentExpire ? formatDate(RentExpire * 1000) : '--' })}
        </AppText>
      </Section>

      <FoldableSection
        title={t('rent_terms')}
        rows={[
          [t('lease_days'), t('count_days', { count: goodsInfo.RentDay ?? 0 })],
          [
            t('lease_price'),
            `${money(goodsInfo.RentPrice)}${t('of_days', { count: goodsInfo.RentDay ?? 0 })}`,
            'always',
          ],
          [t('yajin'), money(Deposits)],
          [t('lease_fee'), `${RMB}${serviceFee(goodsInfo)}`],
          [t('lease_progress'), <Progress key="days" share={days} />, 'always'],
          ...(triple ? ([[t('lease_triple'), <Progress key="triple" share={triple} />]] as const) : []),
          [t('lease_end'), RentExpire ? formatDate(RentExpire * 1000) : ''],
          [t('lease_claim'), high(claimName(ClaimType))],
        ]}
      >
        <AppText size={13} tone="light" style={{ lineHeight: 19 }}>
          {t('claim_note_market')}
          {rentTerms}
        </AppText>
      </FoldableSection>

      {orders[0] && <PreRents count={orders.length} first={orders[0]} claim={high(claimName(orders[0].ClaimType))} />}
      {!!tip && <ServerHtml html={tip} width={width - 30} />}

      <CommonAlert
        visible={told === 'extra'}
        title={t('transfer_extra')}
        message={t('transfer_extra_about')}
        textAlign="left"
        sure={t('i_know')}
        sureClick={close}
        closeClick={close}
      />
      <CommonAlert
        visible={told === 'income'}
        title={t('transfer_income')}
        message={t('transfer_income_about')}
        textAlign="left"
        sure={t('i_know')}
        sureClick={close}
        closeClick={close}
      />
      {told === 'sure' && (
        <SureDialog
          total={`${RMB}${total}`}
          rent={money(wholeRent(goodsInfo))}
          claim={t(byDeposit ? 'claims_by_deposit' : 'claims_ordinary')}
          most={most}
          onSure={() => void order.run()}
          onClose={close}
        />
      )}
    </ConfirmFrame>
  );
}

function PreRents({ count, first, claim }: { count: number; first: PreRentOrder; claim: ReactNode }) {
  const t = useTexts();
  return (
    <FoldableSection
      title={t('pre_rents')}
      rows={[
        [t('pre_rent_orders'), t('pre_rent_count', { count }), 'always'],
        [t('pre_rent_price'), `${money(first.RentPrice)}${t('sale_day')}`],
        [t('pre_rent_days'), t('count_days', { count: first.RentDay }), 'always'],
        [t('yajin'), money(first.Deposits)],
        [t('lease_claim'), claim],
      ]}
    />
  );
}

interface SureDialogProps {
  total: string;
  /** The whole rent, when the item comes back. */
  rent: string;
  /** What compensates the buyer when it doesn't, and how much that is at most. */
  claim: string;
  most: string;
  onSure: () => void;
  onClose: () => void;
}

/** The last question: what the buyer may earn, and lose. */
function SureDialog({ total, rent, claim, most, onSure, onClose }: SureDialogProps) {
  const colours = useColours();
  const t = useTexts();
  const [isKnown, setKnown] = useState(false);
  const high = (text: string) => (
    <AppText size={13} tone="price" style={tabularNums}>
      {text}
    </AppText>
  );
  return (
    <CommonAlert
      visible
      title={t('rent_notice_title')}
      custom={
        <View style={{ paddingHorizontal: space.l, paddingTop: space.m, gap: space.m }}>
          <AppText size={13} style={{ lineHeight: 20 }}>
            {t('transfer_sure_1')}
            {high(total)}
            {t('transfer_sure_2')}
          </AppText>
          <View
            style={{
              padding: space.m,
              gap: space.m,
              borderRadius: corner.m,
              backgroundColor: colours.TagBackGroundColor,
            }}
          >
            <Case title={t('transfer_case_1')} about={t('transfer_sure_returned')}>
              {t('transfer_sure_rent')}
              {high(rent)}
            </Case>
            <View style={{ height: 0.5, backgroundColor: colours.separatorColor }} />
            <Case title={t('transfer_case_2')} about={t('transfer_sure_kept')}>
              {t('transfer_sure_claim', { claim })}
              {high(most)}
            </Case>
            <AppText size="small" colour={CommonE6432D} style={{ lineHeight: 17 }}>
              {t('transfer_sure_warning')}
            </AppText>
          </View>
          <TickRow label={t('transfer_sure_read')} isOn={isKnown} onChange={setKnown} />
        </View>
      }
      cancel={t('cancel')}
      sure={t('sy_confirm')}
      sureDisabled={!isKnown}
      sureClick={onSure}
      cancelClick={onClose}
      closeClick={onClose}
    />
  );
}

function Section({ title, onExplain, children }: { title: string; onExplain?: () => void; children: ReactNode }) {
  const colours = useColours();
  return (
    <View style={[styles.section, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.xs }}>
        <AppText bold accessibilityRole="header">
          {title}
        </AppText>
        {onExplain && <Explain name={title} onPress={onExplain} />}
      </View>
      {children}
    </View>
  );
}

function Explain({ name, onPress }: { name: string; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable label={`${name}: ${t('explain')}`} hitSlop={12} onPress={onPress}>
      <CircleHelp size={15} color={colours.LightGrayTitleColor} />
    </Touchable>
  );
}

function Line({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.line}>
      <AppText size={13} tone="sub">
        {name}
      </AppText>
      {typeof children === 'string' ? (
        <AppText size={13} align="right" style={[tabularNums, { flexShrink: 1 }]}>
          {children}
        </AppText>
      ) : (
        children
      )}
    </View>
  );
}

const Arrow = ({ isOpen }: { isOpen: boolean }) => (
  <ChevronDown size={16} color={useColours().LightGrayTitleColor} style={isOpen && styles.turned} />
);

/** A line whose value opens what it is made of. */
function Foldable({
  title,
  onExplain,
  value,
  more,
}: {
  title: string;
  onExplain: () => void;
  value: ReactNode;
  more: ReactNode;
}) {
  const colours = useColours();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <View style={styles.line}>
        <View style={{ gap: space.xs, flexDirection: 'row', alignItems: 'center' }}>
          <AppText size={13} tone="sub">
            {title}
          </AppText>
          <Explain name={title} onPress={onExplain} />
        </View>
        <Touchable
          kind="plain"
          accessibilityState={{ expanded: isOpen }}
          onPress={() => setOpen(!isOpen)}
          style={{ flexDirection: 'row', alignItems: 'center' }}
        >
          {value}
          <Arrow isOpen={isOpen} />
        </Touchable>
      </View>
      {isOpen && (
        <View
          style={{ paddingHorizontal: space.m, borderRadius: corner.m, backgroundColor: colours.TagBackGroundColor }}
        >
          {more}
        </View>
      )}
    </>
  );
}

type SectionRow = readonly [name: string, value: ReactNode, isShown?: 'always'];

/** A section that shows some of its rows until it is opened. */
function FoldableSection({
  title,
  rows,
  children,
}: {
  title: string;
  rows: readonly SectionRow[];
  children?: ReactNode;
}) {
  const colours = useColours();
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={[styles.section, { backgroundColor: colours.ItemBackGroundColor }]}>
      <Touchable
        kind="plain"
        accessibilityState={{ expanded: isOpen }}
        onPress={() => setOpen(!isOpen)}
        style={{ minHeight: 28, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}
      >
        <AppText bold accessibilityRole="header">
          {title}
        </AppText>
        <Arrow isOpen={isOpen} />
      </Touchable>
      {rows.map(
        ([name, value, isShown]) =>
          (isOpen || isShown) && (
            <Line key={name} name={name}>
              {value}
            </Line>
          ),
      )}
      {isOpen && children}
    </View>
  );
}

function Case({ title, about, children }: { title: string; about?: string; children: ReactNode }) {
  const colours = useColours();
  return (
    <View style={{ gap: 6 }}>
      <View style={{ gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
        <View style={{ paddingHorizontal: 6, borderRadius: corner.s, backgroundColor: colours.PriceColor }}>
          <AppText size={11} colour={CommonWhite} style={{ lineHeight: 18 }}>
            {title}
          </AppText>
        </View>
        {!!about && (
          <AppText size={13} bold style={{ flexShrink: 1 }}>
            {about}
          </AppText>
        )}
      </View>
      <AppText size={13} tone="sub" style={{ lineHeight: 20 }}>
        {children}
      </AppText>
    </View>
  );
}

const orange = ['rgba(246, 112, 39, 0.2)', 'rgba(246, 112, 39, 1)'] as const;

function Progress({ share }: { share: Share }) {
  const [done, of] = shareText(share).split('/');
  return (
    <View style={{ gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
      <ProgressBar
        progress={share.of > 0 ? share.done / share.of : 0}
        height={4}
        barColor={orange[0]}
        fillColor={orange[1]}
        containerStyle={{ width: 100 }}
      />
      <AppText size={13} tone="price" style={tabularNums}>
        {done}
        <AppText size={13} tone="sub">{`/${of}`}</AppText>
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { padding: space.m, gap: space.s, borderRadius: corner.l },
  line: {
    minHeight: 30,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  turned: { transform: [{ rotate: '180deg' }] },
});
