import { useEffect, useEffectEvent, useId, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import Gift from 'lucide-react-native/icons/gift';
import { useDialog } from '@/components/overlays/useDialog';
import { Touchable } from '@/components/buttons/Touchable';
import { PagedList } from '@/components/lists/PagedList';
import { Floating } from '@/components/overlays/Floating';
import { FailedPart } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Marquee } from '@/components/text/Marquee';
import { emit } from '@/core/events';
import { isPositive } from '@/core/helpers/money';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { usePagedList, type Timed } from '@/core/net/pagedList';
import { useApiQuery, usePoll } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { Common2F3043, CommonF67027, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, topBarHeight, useScreen } from '@/core/theme/design';
import {
  addReaction,
  getQuickReplies,
  getTeamBase,
  getTeamMessage,
  getTeamMessages,
  takeLuckBag,
  type InteractiveMessage,
  type LuckBugInfo,
  type TeamMessage,
} from './api';
import { LuckBagJoinedModal, LuckBagLostModal, LuckBagWonModal, LuckMemberListModal } from './BagDialogs';
import { bagFill, bagOf, bagStateOf, isEmoji, withTimes } from './bags';
import { GoodsCard, LuckBugItemView, type CardActions } from './cards';
import { TeamReactionPicker, type ReactionTab } from './TeamReactionPicker';

const idOf = ({ ID }: TeamMessage) => String(ID);

const RESULT = { every: 3000, most: 22 };

type Open =
  | { kind: 'joined'; prize: string }
  | { kind: 'won' | 'lost'; bag: LuckBugInfo }
  | { kind: 'members'; bagId: string }
  | { kind: 'reaction'; message: TeamMessage; at: { x: number; y: number } }
  | { kind: 'tip' };

/** The news of the user's team: items that members have listed or shared, and the leader's lucky bags. */
export default function SPBTeamNews() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const base = useApiQuery(getTeamBase, undefined, { quiet: true, fresh: true });
  const replies = useApiQuery(getQuickReplies, undefined, { quiet: true, empty: [] }).data ?? [];
  const list = usePagedList(
    getTeamMessages,
    {},
    {
      idOf: (message: Timed<TeamMessage>) => idOf(message),
      // A new scope for each mount, so that the list reloads even if the user returns at once.
      scope: useId(),
      enrich: async (page) => ({ ...page, PageResult: page.PageResult.map((row) => withTimes(row)) }),
    },
  );
  const { first, rows } = list;
  const read = useEffectEvent(() => emit('readList', '3'));
  useEffect(() => {
    if (first) read();
  }, [first]);

  const refreshItemData = async (id: string, quiet = false) => {
    const message = await callApi(getTeamMessage, { MessaggID: id }, { quiet });
    if (message) list.edit(id, withTimes(message));
    return message;
  };

  // Polls for the result of each lucky bag that is being drawn. The value counts the requests.
  const asked = useRef<Record<string, number>>({});
  const hasBags = rows.some(({ LuckBugInfo: bag }) => bag && bag.Status === 1);
  usePoll(
    async () => {
      for (const row of rows) {
        const id = idOf(row);
        const times = asked.current[id] ?? 0;
        const { LuckBugInfo: bag } = row;
        // Bags without a countdown are due, too, since servers may leave out its 0.
        const isDue = bag?.Status === 1 && (bag.LotteryOverTime ?? 0) <= Date.now() / 1000;
        if (!isDue || times >= RESULT.most) continue;
        // A failed request isn't counted, and doesn't stop the others.
        const message = await callApi(getTeamMessage, { MessaggID: id }, { quiet: true }).catch(() => undefined);
        if (!message) continue;
        asked.current[id] = times + 1;
        // Any other state is only shown after the last request, since it may still change.
        if (message.LuckBugInfo?.Status === 2 || times + 1 === RESULT.most) list.edit(id, withTimes(message));
      }
    },
    RESULT.every,
    hasBags,
  );

  const { open, show, close } = useDialog<Open>();
  const [tab, setTab] = useState<ReactionTab>('emoji');

  // Locks the single reaction and not the message, so that users can add several in a row.
  const reacting = useRowAction(async (_reaction, TeamMessageID: string, kind: 1 | 2, RemarkInfo: string) => {
    const renew = () => refreshItemData(TeamMessageID, true);
    await callApi(addReaction, { TeamMessageID, RemarkInfo, InteractionsType: kind }, { ifUnanswered: renew });
    await renew();
  });
  const react = (message: TeamMessage, kind: 1 | 2, mark: string) =>
    void reacting.run(`${idOf(message)} ${mark}`, message.ID, kind, mark);
  const bagAction = useRowAction(async (id, bag: LuckBugInfo) => {
    const state = bagStateOf(bag);
    if (state === 'won' || state === 'lost') return show({ kind: state, bag });
    if (state === 'joined') return ToastUtil.showText(t('spb_have_participated'));
    if (state === 'drawing') return refreshItemData(id);
    await callApi(takeLuckBag, { TeamGiftID: bag.ID });
    show({ kind: 'joined', prize: bag.BugName });
  });

  const actions: CardActions = {
    onReaction: (message: TeamMessage, { MessageType, MarkInfo, Id, CharInfoConfig }: InteractiveMessage) =>
      isEmoji({ MessageType, Id, CharInfoConfig }, t('spb_expression'))
        ? react(message, 2, MarkInfo)
        : react(message, 1, Id || CharInfoConfig?.CharID || ''),
    onAdd: (message, at) => show({ kind: 'reaction', message, at }),
    onBag: (message, bag) => void bagAction.run(idOf(message), bag),
  };
  const renderRow = (message: Timed<TeamMessage>) => {
    const bag = bagOf(message, t('spb_team_benefits'));
    return bag ? (
      <LuckBugItemView message={message} bag={bag} isBusy={bagAction.isBusy(idOf(message))} {...actions} />
    ) : (
      <GoodsCard message={message} {...actions} />
    );
  };

  const team = base.data;
  return (
    <View style={{ flex: 1, paddingTop: insets.top, backgroundColor: colours.ItemBackGroundColor }}>
      <View style={styles.bar}>
        <Touchable label={t('back')} hitSlop={0} onPress={() => Router.pop()} style={styles.button}>
          <ArrowLeft size={22} color={colours.MainTitleColor} />
        </Touchable>
        <View style={{ flex: 1, alignItems: 'center' }}>
          {base.failure && !list.failure && <FailedPart />}
          {team && (
            <>
              <View style={{ alignSelf: 'stretch', flexDirection: 'row' }}>
                <Marquee size="large" bold align="center">
                  {team.TeamName}
                </Marquee>
              </View>
              <AppText size="small" tone="sub">
                <AppText size="small" bold colour={CommonF67027}>
                  {isPositive(team.Value) ? team.Value : 0}
                </AppText>
                {t('spb_welfare_value')}
              </AppText>
            </>
          )}
        </View>
        <Touchable label={t('spb_about')} hitSlop={0} onPress={() => show({ kind: 'tip' })} style={styles.button}>
          <CircleHelp size={22} color={colours.MainTitleColor} />
        </Touchable>
      </View>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        style={{ backgroundColor: colours.BackGroundColor }}
        contentStyle={{ paddingTop: 12 }}
      />
      {team?.TeamRole === 1 && (
        <Touchable
          label={t('spb_send_lucky_bag')}
          onPress={() => page.push('/SPBWelfareView', { teamID: team.TeamID })}
          style={[styles.send, { bottom: insets.bottom + 100 }, bagFill]}
        >
          <Gift size={30} strokeWidth={1.6} color={CommonWhite} />
        </Touchable>
      )}
      {open?.kind === 'tip' && (
        <Floating
          role="dialog"
          label={t('spb_about')}
          onClose={close}
          style={{ top: insets.top + topBarHeight, right: 13, width: 220 }}
        >
          <View style={styles.tip}>
            <AppText size="small" colour={CommonWhite} style={{ lineHeight: 18 }}>
              {t('spb_team_news_right_tip')}
            </AppText>
          </View>
        </Floating>
      )}
      {open?.kind === 'reaction' && (
        <TeamReactionPicker
          at={open.at}
          tab={tab}
          onTab={setTab}
          replies={replies}
          clickEmoji={(emoji) => {
            close();
            react(open.message, 2, emoji);
          }}
          clickText={({ Id }) => {
            close();
            react(open.message, 1, Id);
          }}
          onClose={close}
        />
      )}
      {open?.kind === 'joined' && <LuckBagJoinedModal prize={open.prize} onClose={close} />}
      {open?.kind === 'won' && (
        <LuckBagWonModal
          bag={open.bag}
          clickLuckMember={() => show({ kind: 'members', bagId: open.bag.ID })}
          onClose={close}
        />
      )}
      {open?.kind === 'lost' && (
        <LuckBagLostModal
          bag={open.bag}
          clickLuckMember={() => show({ kind: 'members', bagId: open.bag.ID })}
          onClose={close}
        />
      )}
      {open?.kind === 'members' && <LuckMemberListModal bagId={open.bagId} onClose={close} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: topBarHeight, flexDirection: 'row', alignItems: 'center' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  send: {
    position: 'absolute',
    right: 10,
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    boxShadow: '0 4px 12px rgba(228, 87, 46, 0.4)',
  },
  tip: { padding: space.m, borderRadius: corner.s, backgroundColor: Common2F3043 },
});
