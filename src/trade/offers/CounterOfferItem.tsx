import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import MoveRight from 'lucide-react-native/icons/move-right';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { ItemRow } from '@/components/goods/ItemRow';
import { specialPropertyOf } from '@/components/goods/labels';
import { NamedAvatar } from '@/components/images/NamedAvatar';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CounterOfferState, type CounterOfferRecord } from '@/core/api/counterOffers';
import { Role, TradeType } from '@/core/api/orders';
import { firstFilled, isEmpty } from '@/core/helpers/checks';
import { toMoney } from '@/core/helpers/money';
import { formatTimeWithDay } from '@/core/helpers/timeTexts';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { OrderCard } from '@/trade/orders/list/OrderCard';
import type { OrderRow } from '@/trade/orders/list/useOrderList';
import { WaitingLine } from '@/trade/orders/list/WaitingLine';
import { isIncomplete, secondsOf } from '@/trade/orders/stateLine';
import { StateLineText } from '@/trade/orders/StateLineText';
import { openBargain } from './openBargain';
import { hasTalk, isOrder, isUnderWay, lineInList, reserveOf } from './rules';
import { stepOf } from './states';
import type { ActionName, useCounterOfferActions } from './useCounterOfferActions';

export type OfferRow = OrderRow<CounterOfferRecord>;
type Ask = ReturnType<typeof useCounterOfferActions>['ask'];

interface RowProps {
  offer: OfferRow;
  role: Role;
  ask: Ask;
  /** The action that is running: its button spins, and the others are disabled. */
  running?: ActionName;
  /** Called when a countdown has ended. */
  onEnd: () => void;
}

/** Opens the offer's page. An agreed pre-sale has the page of purchases. */
function open(offer: OfferRow, role: Role): void {
  const { OrderNo: orderId, OrderType, IsPurchasePreSale } = offer;
  if (IsPurchasePreSale && isOrder(offer))
    frontPage().push('/OrderBuyDetail', { orderId, roleType: role, orderType: role === Role.buyer ? '4' : OrderType });
  else
    frontPage().push('/OrderCounterOfferDetail', {
      orderId,
      roleType: role,
      orderType: role === Role.buyer ? 6 : OrderType,
    });
}

const raise = ({ OrderNo: orderId }: OfferRow) =>
  frontPage().push('/OrderCounterOfferDetail', {
    orderId,
    roleType: Role.buyer,
    orderType: TradeType.preSale,
    addPriceShow: true,
  });

/** The state and, until the seller decides, the time that is left. */
function StateTime({ offer, role, onEnd }: Pick<RowProps, 'offer' | 'role' | 'onEnd'>) {
  const t = useTexts();
  const inSeconds = offer.State === CounterOfferState.waiting ? secondsOf(offer.ExceptionTime) : 0;
  const left = useCountdown(inSeconds > 0 ? { inSeconds, since: offer.answeredAt } : undefined, onEnd);
  const step = stepOf(offer.State, role);
  const state = step ? t(step.inList ?? step.title) : '';
  return inSeconds > 0 ? `${state} ${formatTimeWithDay(left, t)}` : state;
}

/**
 * The last message of the conversation, or a hint to write one. `Tail` connects it to the button that opens the
 * conversation.
 */
function Bubble({ text }: { text: string }) {
  return (
    <View style={styles.bubble}>
      <AppText size="small" tone="sub" numberOfLines={2}>
        {text}
      </AppText>
    </View>
  );
}

const TalkButton = ({ onPress, hasBubble }: { onPress: () => void; hasBubble: boolean }) => {
  const t = useTexts();
  return (
    <View>
      {hasBubble && <View style={styles.tail} />}
      <ActionButton title={t('order_yi_jia')} onPress={onPress} />
    </View>
  );
};

const ActionButton = ({ isMain = false, ...button }: ComponentProps<typeof Button>) => (
  <Button isMain={isMain} height={32} {...button} />
);

type ButtonsProps = Pick<RowProps, 'offer' | 'ask' | 'running'>;

function BuyersButtons({ offer, ask, running }: ButtonsProps) {
  const t = useTexts();
  return (
    <>
      <Bubble text={t('co_chat_tip')} />
      <View style={styles.buttons}>
        <TalkButton hasBubble onPress={() => openBargain(offer, Role.buyer)} />
        <ActionButton title={t('os_cancel_counter_offer')} isBusy={!!running} onPress={() => ask('cancel', offer)} />
        {offer.IsCanMarkUp && (
          <ActionButton title={t('co_add_money')} isMain isDisabled={!!running} onPress={() => raise(offer)} />
        )}
      </View>
    </>
  );
}

function SellersButtons({ offer, ask, running }: ButtonsProps) {
  const page = usePage();
  const t = useTexts();
  const reserve = reserveOf(offer);
  return (
    <View style={styles.bar}>
      <Touchable onPress={() => page.push('/SetBasePrice', { data: offer })} style={styles.reserve}>
        <AppText size="small" tone="theme">
          {reserve ? t('bp_your_base_price', { price: reserve }) : t('bp_set_base_price')}
        </AppText>
      </Touchable>
      <View style={[styles.buttons, styles.sellers]}>
        {hasTalk(offer) && (
          <TalkButton hasBubble={!isEmpty(offer.LatestMsgContent)} onPress={() => openBargain(offer, Role.seller)} />
        )}
        <ActionButton
          title={t('co_refuse')}
          isBusy={running === 'refuse'}
          isDisabled={running === 'agree'}
          onPress={() => ask('refuse', offer)}
        />
        <ActionButton
          title={t('co_agree')}
          isMain
          isBusy={running === 'agree'}
          isDisabled={running === 'refuse'}
          onPress={() => ask('agree', offer)}
        />
      </View>
    </View>
  );
}

/** The row of a counter-offer, for its buyer or its seller. */
export function CounterOfferItem({ offer, role, ask, running, onEnd }: RowProps) {
  const t = useTexts();
  const colours = useColours();
  const isBuyer = role === Role.buyer;
  const { Asset, State } = offer;
  const line = lineInList(offer, role, t);
  const isWaiting = State === CounterOfferState.waiting;
  const Buttons = isBuyer ? BuyersButtons : SellersButtons;
  const [avatar, name] = isBuyer
    ? [offer.SellerHeadSculpture, offer.SellerNickname]
    : [offer.BuyerHeadSculpture, offer.BuyerNickname];
  const latest = !isBuyer && hasTalk(offer) ? offer.LatestMsgContent : '';
  return (
    <OrderCard
      time={offer.CreateTime}
      state={<StateTime offer={offer} role={role} onEnd={onEnd} />}
      isOpen={isUnderWay(offer)}
      onPress={() => open(offer, role)}
    >
      <ItemRow
        name={offer.GoodsName}
        picture={{
          goodsPic: offer.GoodsImg,
          gameId: Asset?.GameId,
          propertyList: firstFilled(Asset?.Property, offer.Property),
          showTipIcon: !isEmpty(offer.FrauDwarnings),
          CDTime: Asset?.CDTime || offer.CDTime,
        }}
        facts={Asset}
        special={isBuyer || !Asset ? undefined : specialPropertyOf(Asset, t)}
      >
        <NamedAvatar address={avatar} name={name} />
        <View
          accessible
          accessibilityLabel={`${RMB}${toMoney(offer.OriginalPrice)} → ${RMB}${toMoney(offer.Price)}`}
          style={styles.prices}
        >
          <AppText size="small" tone="light" style={[tabularNums, styles.before]}>
            {`${RMB}${toMoney(offer.OriginalPrice)}`}
          </AppText>
          <MoveRight size={14} color={colours.LightGrayTitleColor} />
          <Price amount={offer.Price} size="large" />
        </View>
      </ItemRow>
      {!!latest && <Bubble text={latest} />}
      {isWaiting && <Buttons offer={offer} ask={ask} running={running} />}
      {line && !isIncomplete(line) && (
        <WaitingLine key={State} inSeconds={line.countdownSeconds} since={offer.answeredAt} onEnd={onEnd}>
          {(left) => <StateLineText line={line} left={left} size="small" />}
        </WaitingLine>
      )}
    </OrderCard>
  );
}

const tint = 'rgba(240, 142, 23, 0.15)';

const styles = StyleSheet.create({
  prices: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: space.s },
  before: { textDecorationLine: 'line-through' },
  bubble: { marginTop: space.m, padding: space.s, borderRadius: corner.s, backgroundColor: tint },
  buttons: {
    marginTop: space.m,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: space.s,
  },
  bar: {
    flexDirection: 'row',
    // If the row wraps, the buttons are below the bubble.
    flexWrap: 'wrap-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: space.s,
  },
  sellers: { flexGrow: 1 },
  reserve: { minHeight: 32, marginTop: space.m, justifyContent: 'center' },
  tail: {
    position: 'absolute',
    top: -space.m,
    alignSelf: 'center',
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderTopWidth: 7,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: tint,
  },
});
