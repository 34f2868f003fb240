import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Button } from '@/components/buttons/Button';
import { LeftTextRightTextAndImgView, RowGroup } from '@/components/forms/SettingRows';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { FailedView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { isPositive } from '@/core/helpers/money';
import { getSbpSendGiftTime } from '@/core/helpers/timeTexts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { FormScroll } from '@/components/forms/FormPage';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { getGiftOptions, getGifts, getTeamValue, sendLuckBug, type GiftConfig } from '../news/api';
import { costOf, isCovered } from './cost';
import { LuckyBagRulesDialog, LuckyBagTypeDialog, WelfareOptionDialog } from './sheets';

/** The possible participants, in the order of the server's codes, which begin at 1. */
const participants: readonly TextKey[] = [
  'spb_all_members',
  'spb_selling_successful_members',
  'spb_purchased_successful_members',
  'spb_invitation_join_group_members',
];

/** Sends a lucky bag to the members of the user's team. */
export default function SPBWelfareView() {
  const { teamID } = useParams('/SPBWelfareView');
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const value = useApiQuery(getTeamValue, { TeamID: teamID }, { fresh: true });
  const options = useApiQuery(getGiftOptions, undefined);
  const gifts = useApiQuery(getGifts, { type: 1 }, { empty: [] });
  const queries = [value, options, gifts];
  const failed = queries.find(({ failure }) => failure);
  const isLoading = queries.some(({ data }) => data === undefined);
  const [chosen, setChosen] = useState<GiftConfig>();
  const [open, setOpen] = useState<'type' | 'players' | 'winners' | 'time' | 'rules'>();
  const [at, setAt] = useState({ players: 0, winners: 0, time: 0 });
  const close = () => setOpen(undefined);
  useHeader({
    right: <HeaderButton label={t('spb_team_lucky_bag_rules')} icon={CircleHelp} onPress={() => setOpen('rules')} />,
  });

  // The first gift is selected by default.
  const gift = chosen ?? gifts.data?.[0];
  const counts = options.data?.GiftNumConfig ?? [];
  const times = options.data?.GiftTimeConfig ?? [];
  const winners = counts[at.winners]?.NumberOfParticipants ?? 0;
  const time = times[at.time]?.LotteryExpireHour;
  const hasValue = isLoading || isCovered(gift, winners, 'WelfareValue', value.data);
  const hasGoods = isLoading || isCovered(gift, winners, 'GoodsAmount', value.data);

  const openNews = () => page.replace('/SPBTeamNews');
  const send = useAction(async () => {
    const bag = {
      GiftID: gift?.ID ?? '',
      PlayerType: String(at.players + 1),
      CanWinner: winners,
      ...(time !== undefined && { Countdown: time }),
      TeamID: teamID ?? '',
    };
    await callApi(sendLuckBug, bag, { ifUnanswered: openNews });
    openNews();
    ToastUtil.showText(t('spb_send_lucky_bag_successfully'));
  });

  const people = (count: number) => `${count}${t('spb_people_unit')}`;
  const sheets = {
    players: { title: t('spb_participants'), labels: participants.map((name) => t(name)) },
    winners: {
      title: t('spb_number_of_winners'),
      labels: counts.map(({ NumberOfParticipants }) => people(NumberOfParticipants)),
    },
    time: {
      title: t('spb_countdown'),
      labels: times.map(({ LotteryExpireHour }) => getSbpSendGiftTime(LotteryExpireHour, t)),
    },
  };
  const option = open && open in sheets ? (open as keyof typeof sheets) : undefined;

  return (
    <View style={{ flex: 1 }}>
      <FormScroll contentContainerStyle={{ paddingBottom: insets.bottom + space.xl }}>
        {!value.failure && (
          <View style={[styles.notice, { backgroundColor: colours.RemarkBgColor }]}>
            <AppText size="small" colour={colours.RemarkColor} style={{ lineHeight: 18 }}>
              {value.data
                ? t('spb_group_head_tip', {
                    value: isPositive(value.data.Value) ? value.data.Value : 0,
                    amount: value.data.GoodsAmount ?? 0,
                  })
                : ' '}
            </AppText>
          </View>
        )}
        {failed?.failure ? (
          <FailedView failure={failed.failure} />
        ) : (
          <View style={styles.form}>
            <RowGroup>
              <LeftTextRightTextAndImgView
                title={t('spb_lucky_bag_type')}
                value={gift?.Name}
                onPress={() => setOpen('type')}
              />
              <LeftTextRightTextAndImgView
                title={t('spb_participants')}
                value={sheets.players.labels[at.players]}
                onPress={() => setOpen('players')}
              />
              <LeftTextRightTextAndImgView
                title={t('spb_number_of_winners')}
                value={winners ? people(winners) : ''}
                onPress={() => setOpen('winners')}
              />
              <LeftTextRightTextAndImgView
                title={t('spb_countdown')}
                value={sheets.time.labels[at.time]}
                onPress={() => setOpen('time')}
              />
            </RowGroup>
            <AppText tone="sub" align="center" style={{ marginTop: space.l, lineHeight: 21 }}>
              {isLoading
                ? ' '
                : t('spb_send_lucky_bag_tip', {
                    value: costOf(gift, winners, 'WelfareValue') ?? 0,
                    amount: costOf(gift, winners, 'GoodsAmount') ?? 0,
                  })}
            </AppText>
            <Button
              commits
              title={t(
                hasValue ? (hasGoods ? 'spb_send_lucky_bag' : 'spb_send_lucky_bag_tip1') : 'spb_send_lucky_bag_tip2',
              )}
              isDisabled={isLoading || !hasValue || !hasGoods}
              isBusy={send.isBusy}
              onPress={() => void send.run()}
            />
          </View>
        )}
      </FormScroll>
      {open === 'type' && (
        <LuckyBagTypeDialog
          gifts={gifts.data ?? []}
          chosen={gift}
          onChoose={(next) => {
            setChosen(next);
            close();
          }}
          onClose={close}
        />
      )}
      {option && (
        <WelfareOptionDialog
          key={option}
          {...sheets[option]}
          index={at[option]}
          onChoose={(index) => {
            setAt({ ...at, [option]: index });
            close();
          }}
          onClose={close}
        />
      )}
      {open === 'rules' && <LuckyBagRulesDialog onClose={close} />}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { paddingHorizontal: 15, paddingVertical: space.s, minHeight: 36, justifyContent: 'center' },
  form: { padding: 15, gap: space.m },
});
