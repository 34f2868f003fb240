import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Gift from 'lucide-react-native/icons/gift';
import PackageOpen from 'lucide-react-native/icons/package-open';
import Ticket from 'lucide-react-native/icons/ticket';
import X from 'lucide-react-native/icons/x';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { gradient } from '@/components/layout/GradientView';
import { Dialog } from '@/components/overlays/Dialog';
import { CommonLoadingEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { moneyAsGiven } from '@/core/helpers/money';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { getLuckyMembers, type LuckBugInfo } from './api';
import { bagFill } from './bags';

const INK = '#5B3A1E';
const RED = '#D4472C';

interface FrameProps {
  title: string;
  text?: string;
  picture?: ReactNode;
  button?: { title: string; onPress?: () => void };
  onClose: () => void;
  children?: ReactNode;
}

/** The frame of all lucky-bag dialogs. It looks the same in both themes. */
function BagDialog({ title, text, picture, button, onClose, children }: FrameProps) {
  const t = useTexts();
  return (
    <Dialog
      label={title}
      onClose={onClose}
      style={{ backgroundColor: CommonWhite, ...gradient('linear-gradient(180deg, #FFD9B8, #FFFFFF 55%)') }}
      header={
        <View style={styles.header}>
          <Touchable label={t('close')} onPress={onClose} style={styles.close}>
            <X size={18} color={INK} />
          </Touchable>
          <AppText size={20} bold align="center" colour={RED} accessibilityRole="header">
            {title}
          </AppText>
        </View>
      }
    >
      <View style={styles.content}>
        {!!text && (
          <AppText align="center" colour={INK}>
            {text}
          </AppText>
        )}
        {picture}
        {children}
        {button && (
          <Button
            title={button.title}
            isDisabled={!button.onPress}
            onPress={button.onPress}
            style={{ alignSelf: 'stretch' }}
          />
        )}
      </View>
    </Dialog>
  );
}

export function LuckBagJoinedModal({ prize, onClose }: { prize: string; onClose: () => void }) {
  const t = useTexts();
  return (
    <BagDialog
      title={t('spb_have_participated_team_benefits')}
      text={t('spb_prize_name_num', { giftName: prize, giftNum: 1 })}
      picture={<Gift size={96} strokeWidth={1.1} color={RED} />}
      button={{ title: t('spb_participated') }}
      onClose={onClose}
    />
  );
}

interface ResultProps {
  bag: LuckBugInfo;
  clickLuckMember: () => void;
  onClose: () => void;
}

export function LuckBagWonModal({ bag, clickLuckMember, onClose }: ResultProps) {
  const t = useTexts();
  const Icon = bag.GiftType === 2 ? Ticket : Gift;
  return (
    <BagDialog
      title={t('spb_congratulations_won_lucky_bag')}
      text={t('spb_won_gift_one_name', { giftName: bag.BugName })}
      picture={
        <View style={[styles.prize, bagFill]}>
          <Icon size={34} strokeWidth={1.4} color={CommonWhite} />
          <AppText size={24} bold colour={CommonWhite} style={tabularNums}>
            {moneyAsGiven(bag.FaceValue)}
          </AppText>
        </View>
      }
      button={{ title: t('spb_lucky_team_members'), onPress: clickLuckMember }}
      onClose={onClose}
    />
  );
}

export function LuckBagLostModal({ clickLuckMember, onClose }: ResultProps) {
  const t = useTexts();
  return (
    <BagDialog
      title={t('spb_sorry_not_win_lucky_bag')}
      text={t('spb_win_next_time')}
      picture={<PackageOpen size={96} strokeWidth={1.1} color="#B98C63" />}
      button={{ title: t('spb_lucky_team_members'), onPress: clickLuckMember }}
      onClose={onClose}
    />
  );
}

export function LuckMemberListModal({ bagId, onClose }: { bagId: string; onClose: () => void }) {
  const t = useTexts();
  const { data, failure } = useApiQuery(getLuckyMembers, { LuckGiftID: bagId }, { fresh: true, empty: [] });
  return (
    <BagDialog title={t('spb_lucky_team_members_list')} onClose={onClose}>
      {failure ? (
        <FailedView failure={failure} />
      ) : !data ? (
        <LoadingView />
      ) : data.length ? (
        <View style={{ alignSelf: 'stretch' }}>
          {data.map(({ UserHead, UserName, GiftName }, at) => (
            <View key={at} style={styles.member}>
              <Avatar address={UserHead} size={28} />
              <AppText colour={INK} numberOfLines={1} style={{ flex: 1, minWidth: 80 }}>
                {UserName}
              </AppText>
              <AppText size="small" align="right" colour={RED} numberOfLines={2} style={{ flexShrink: 1 }}>
                {GiftName}
              </AppText>
            </View>
          ))}
        </View>
      ) : (
        <CommonLoadingEmptyView />
      )}
    </BagDialog>
  );
}

const styles = StyleSheet.create({
  header: { paddingTop: space.xl, paddingBottom: space.m, paddingHorizontal: 40 },
  content: { padding: space.l, paddingTop: 0, gap: space.m, alignItems: 'center' },
  close: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
  },
  prize: { width: 118, height: 118, gap: 6, borderRadius: corner.l, alignItems: 'center', justifyContent: 'center' },
  member: { height: 50, gap: space.s, flexDirection: 'row', alignItems: 'center' },
});
