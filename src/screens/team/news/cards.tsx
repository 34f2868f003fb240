import { useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Gift from 'lucide-react-native/icons/gift';
import SmilePlus from 'lucide-react-native/icons/smile-plus';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsStickersView } from '@/components/goods/GoodsStickersView';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2, useGame } from '@/core/account/selectedGame';
import { isEmptyZero } from '@/core/helpers/checks';
import { spbFormatPreGoodsTime, spbFormatTime } from '@/core/helpers/timeTexts';
import { useCountdown, type Target } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import type { Timed } from '@/core/net/pagedList';
import { CommonF67027, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import type { InteractiveMessage, LuckBugInfo, NewsGoods, TeamMessage } from './api';
import { bagButtons, bagFill, bagStateOf, goodsOf, isEmoji, isWord } from './bags';

export interface CardActions {
  /** Adds the same reaction for the user. */
  onReaction: (message: TeamMessage, reaction: InteractiveMessage) => void;
  /** Opens the reaction picker at a position in the window. */
  onAdd: (message: TeamMessage, place: { x: number; y: number }) => void;
  onBag: (message: TeamMessage, bag: LuckBugInfo) => void;
}

function TeamNewsItemHeadView({
  senderName,
  senderHead,
  sendTime,
  isShowLeader = false,
}: {
  senderName: string;
  senderHead: string;
  sendTime: string;
  isShowLeader?: boolean;
}) {
  const t = useTexts();
  return (
    <View style={styles.head}>
      <Avatar address={senderHead} size={40} />
      <AppText bold numberOfLines={1} style={{ flexShrink: 1 }}>
        {senderName}
      </AppText>
      {isShowLeader && (
        <AppText size="tiny" colour={CommonWhite} style={styles.leader}>
          {t('sy_teamleader')}
        </AppText>
      )}
      <AppText size="tiny" tone="light" align="right" style={{ flexGrow: 1, flexShrink: 0 }}>
        {sendTime}
      </AppText>
    </View>
  );
}

function InteractiveMessageView({ message, onReaction, onAdd }: { message: TeamMessage } & Omit<CardActions, 'onBag'>) {
  const colours = useColours();
  const t = useTexts();
  const add = useRef<View>(null);
  return (
    <View style={styles.reactions}>
      {message.InteractiveMessages?.map((reaction, at) => {
        const { MarkInfo, UserList, CharInfoConfig } = reaction;
        const isWords = !isEmoji(reaction, t('spb_expression'));
        return (
          <View key={at} style={[styles.reaction, { backgroundColor: colours.TagBackGroundColor }]}>
            <Touchable
              label={`${MarkInfo}, ${UserList}`}
              onPress={() => onReaction(message, reaction)}
              style={isWords && [styles.word, { backgroundColor: CharInfoConfig?.BlackColor || '#D9F4E3' }]}
            >
              <AppText
                size={isWords ? 'tiny' : 'text'}
                colour={isWords ? CharInfoConfig?.Color || '#686D80' : undefined}
              >
                {MarkInfo}
              </AppText>
            </Touchable>
            <AppText size="tiny" tone="light" style={{ flexShrink: 1 }}>
              {UserList}
            </AppText>
          </View>
        );
      })}
      <Touchable
        ref={add}
        label={t('spb_react')}
        onPress={() => add.current?.measureInWindow((x, y) => onAdd(message, { x, y }))}
        style={styles.add}
      >
        <SmilePlus size={20} color={colours.LightGrayTitleColor} />
      </Touchable>
    </View>
  );
}

function Card({ message, children, ...actions }: { message: TeamMessage; children: ReactNode } & CardActions) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <TeamNewsItemHeadView
        senderName={message.SenderName}
        senderHead={message.SenderHead}
        sendTime={message.SendTime}
        isShowLeader={isWord('leader', message.SenderTeamRole, t('sy_teamleader'))}
      />
      <View style={styles.body}>
        {children}
        <InteractiveMessageView message={message} {...actions} />
      </View>
    </View>
  );
}

function TeamNewItemGoodsView({ goods, isOrder }: { goods: NewsGoods; isOrder: boolean }) {
  const t = useTexts();
  const isCS2 = useGame() === CS2;
  const { AssetInfo: asset, Price: price, GoodsName, Img } = goods;
  const { PaintSeed, PaintIndex, PaintWear, Stickers, Keychains, TypeKey, FrauDwarnings, Property } = asset ?? {};
  const hasSeed = !isOrder && isCS2 && (PaintSeed ?? -1) >= 0 && (PaintIndex ?? 0) > 0;
  const stickers = TypeKey === 'CSGO_Tool_Keychain' ? [] : [...(Keychains ?? []), ...(Stickers ?? [])];
  return (
    <View style={{ gap: space.s }}>
      <View style={styles.goods}>
        <GoodsPicOnGradientLayer
          width={96}
          height={72}
          simplify
          goodsPic={Img}
          propertyList={Property}
          showTipIcon={!!FrauDwarnings?.length}
          child={
            hasSeed ? (
              <View style={styles.seed}>
                <AppText size="tiny" colour={CommonWhite} numberOfLines={1}>
                  {t('sy_paintseed')} {PaintSeed}
                </AppText>
              </View>
            ) : null
          }
        />
        <View style={{ flex: 1, justifyContent: 'space-between' }}>
          <AppText numberOfLines={2}>{GoodsName}</AppText>
          {!isEmptyZero(PaintWear) && (
            <AppText size="tiny" tone="light" style={tabularNums}>
              {`${t('mosun')}: ${PaintWear}`}
            </AppText>
          )}
          <Price amount={price} size={16} />
        </View>
      </View>
      {stickers.length > 0 && <GoodsStickersView stickers={stickers} />}
    </View>
  );
}

/** An item that a member has put on sale, or an order that was shared. */
export function GoodsCard({ message, ...actions }: { message: Timed<TeamMessage> } & CardActions) {
  const page = usePage();
  const t = useTexts();
  const goods = goodsOf(message);
  const cooling = Math.ceil(message.GoodsInfo?.CoolingTime || 0);
  const left = useCountdown(cooling > 0 ? { inSeconds: cooling, since: message.answeredAt } : undefined);
  return (
    <Card message={message} {...actions}>
      <Touchable
        hitSlop={0}
        pressedOpacity={0.8}
        label={goods?.GoodsName}
        onPress={() =>
          page.push('/SKUNew', {
            goodsInfo: goods?.AssetInfo ?? {},
            type: 'buy',
            from: left > 0 ? 'preSell' : 'buy',
          })
        }
        style={{ gap: space.s }}
      >
        <View style={styles.line}>
          <AppText size="small" tone="sub" style={{ flex: 1 }}>
            {message.MessageType}
          </AppText>
          {left > 0 && (
            <AppText size="small" tone="light" style={tabularNums}>
              {`${t('sy_0CDtime')}: ${spbFormatPreGoodsTime(left, t)}`}
            </AppText>
          )}
        </View>
        {goods && <TeamNewItemGoodsView goods={goods} isOrder={goods !== message.GoodsInfo} />}
      </Touchable>
    </Card>
  );
}

const targetOf = ({ LotteryOverTime, LotteryExpireHour }: LuckBugInfo): Target =>
  LotteryOverTime && LotteryExpireHour
    ? { inSeconds: LotteryExpireHour, since: (LotteryOverTime - LotteryExpireHour) * 1000 }
    : undefined;

/** A lucky bag: its prize, the time left, and a button for its state. */
export function LuckBugItemView({
  message,
  bag,
  isBusy,
  ...actions
}: { message: TeamMessage; bag: LuckBugInfo; isBusy: boolean } & CardActions) {
  const t = useTexts();
  // `useCountdown` also re-renders the button each second.
  const left = useCountdown(targetOf(bag));
  const state = left > 0 ? bagStateOf(bag, 0) : bagStateOf(bag);
  const fact = (title: string, value: string | number) => (
    <AppText size="small" colour={CommonWhite} numberOfLines={2}>
      {`${title}${t('colon')}${value}`}
    </AppText>
  );
  return (
    <Card message={message} {...actions}>
      <AppText size="small" tone="sub">
        {message.MessageType}
      </AppText>
      <View style={[styles.bag, bagFill]}>
        <Gift size={44} strokeWidth={1.3} color={CommonWhite} />
        <View style={{ flex: 1, gap: 4 }}>
          {fact(t('spb_group_leader_lucky_bag'), bag.BugName)}
          {fact(t('spb_number_lucky_bags'), bag.Count)}
          {fact(t('spb_participants'), bag.Participants)}
        </View>
      </View>
      <View style={[styles.line, { flexWrap: 'wrap' }]}>
        <AppText size="small" tone="sub">
          {`${t('spb_countdown')}${t('colon')}`}
        </AppText>
        <AppText size="small" colour={CommonF67027} style={[tabularNums, { flexGrow: 1 }]}>
          {spbFormatTime(left, t)}
        </AppText>
        <AppText size="small" tone="sub">
          {`${bag.PlayersCount ?? 0}${t('spb_people_involved')}`}
        </AppText>
      </View>
      <Button
        title={t(bagButtons[state])}
        height={38}
        isMain={state === 'open'}
        isBusy={isBusy}
        onPress={() => actions.onBag(message, bag)}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 15, marginBottom: 12, padding: 12, borderRadius: corner.l },
  head: { minHeight: 40, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  leader: {
    flexShrink: 0,
    paddingHorizontal: 4,
    borderRadius: 3,
    overflow: 'hidden',
    backgroundColor: CommonF67027,
  },
  body: { marginLeft: 48, gap: space.s },
  line: { flexDirection: 'row', alignItems: 'center' },
  goods: { flexDirection: 'row', gap: space.m },
  seed: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 18,
    paddingHorizontal: 4,
    justifyContent: 'center',
    backgroundColor: 'rgba(20, 21, 28, 0.7)',
  },
  bag: { minHeight: 78, padding: 12, gap: space.m, flexDirection: 'row', alignItems: 'center', borderRadius: corner.m },
  reactions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  reaction: {
    maxWidth: '100%',
    minHeight: 28,
    paddingHorizontal: 6,
    paddingVertical: 3,
    gap: 5,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 14,
  },
  word: { paddingHorizontal: 5, paddingVertical: 1, borderRadius: 8 },
  add: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center' },
});
