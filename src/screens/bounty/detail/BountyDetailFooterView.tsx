import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Avatar } from '@/components/images/Avatar';
import { BottomBar } from '@/components/layout/BottomBar';
import { AppText } from '@/components/text/AppText';
import { formatSeconds } from '@/core/helpers/time';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { BountyRole, BountyState, type BountyDetail } from '../records';
import { stepOf } from '../states';

interface BountyDetailFooterViewProps {
  bounty: BountyDetail;
  /** When the bounty was loaded, as the start of the countdown. */
  since: number;
  onTake: () => void;
  onConfirm: () => void;
  onToken: () => void;
  isBusy: boolean;
}

/** The user's next action, or the step that the user waits for. */
export function BountyDetailFooterView({ bounty, since, isBusy, ...on }: BountyDetailFooterViewProps) {
  const colours = useColours();
  const t = useTexts();
  const { State, SJRole, SJReplaceSteamInfo: partner } = bounty;
  const step = stepOf(SJRole, State);
  const left = useCountdown(step?.notice ? { inSeconds: bounty.ExpirationTime || 0, since } : undefined);

  if (State === BountyState.waiting && SJRole !== BountyRole.employer)
    return (
      <BottomBar>
        <Button title={t('accept_orders_immediately')} isBusy={isBusy} onPress={on.onTake} />
      </BottomBar>
    );
  if (!step?.notice) return null;

  const time = (
    <AppText size={13} bold colour={CommonF67027} style={tabularNums}>
      {` ${formatSeconds(left)} `}
    </AppText>
  );
  const notice = (content: ReactNode) => (
    <AppText size={13} style={styles.notice}>
      {content}
    </AppText>
  );
  if (SJRole === BountyRole.worker && State === BountyState.onDisplay)
    return (
      <BottomBar>
        {notice(
          <>
            {t('bounty_auto_confirm_from')}
            {time}
            {t('bounty_auto_confirm_to')}
          </>,
        )}
      </BottomBar>
    );
  if (SJRole === BountyRole.worker)
    return (
      <BottomBar
        above={
          <View style={styles.above}>
            {notice(
              <>
                {t(step.now!)}
                {time}
              </>,
            )}
            <AppText size="small" tone="sub" style={styles.notice}>
              {t(step.notice)}
            </AppText>
          </View>
        }
      >
        <View style={[styles.partner, { backgroundColor: colours.TagBackGroundColor }]}>
          <Avatar address={partner?.SteamImage} size={36} />
          <View style={{ flex: 1, gap: 2 }}>
            <AppText size="tiny" tone="light" numberOfLines={1}>
              {t('bounty_partner')}
            </AppText>
            <AppText size="small" bold numberOfLines={1}>
              {partner?.SteamNickName}
            </AppText>
            <AppText size="tiny" tone="sub" numberOfLines={1} style={tabularNums}>
              {partner?.SteamJoinTime}
            </AppText>
          </View>
          <Button title={t('os_token_confirmation')} height={36} isDisabled={!partner} onPress={on.onToken} />
        </View>
      </BottomBar>
    );
  return (
    <BottomBar above={<View style={styles.above}>{notice(t(step.notice))}</View>}>
      <AppText size={13} style={{ flex: 1 }}>
        {t('bounty_state_now')}
        <AppText size={13} bold colour={CommonF67027}>
          {t(step.now!)}
        </AppText>
      </AppText>
      {step.action === 'confirm' && (
        <Button
          commits
          title={`${t(step.text)}  ${formatSeconds(left)}`}
          height={36}
          isBusy={isBusy}
          onPress={on.onConfirm}
          titleStyle={tabularNums}
          style={{ minWidth: 108 }}
        />
      )}
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  above: { paddingTop: space.m, gap: space.xs },
  notice: { lineHeight: 19 },
  partner: {
    padding: space.s,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.m,
  },
});
