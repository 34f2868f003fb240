import { StyleSheet, View } from 'react-native';
import Clock from 'lucide-react-native/icons/clock';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { remainingSecondsToDays } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';
import { ItemState, type BoxResultItem } from '../api';
import { CommonTextTimeView } from './CommonTextTimeView';

/** The overlay of an item's picture for the buyer, depending on its state. */
export function ItemStage({ item }: { item: BoxResultItem }) {
  const t = useTexts();
  const { Status, RemainingTime, answeredAt = 0 } = item;
  switch (Status) {
    case ItemState.pending:
    case ItemState.toSend:
    case ItemState.sending:
      return <TimeBadge item={item} />;
    case ItemState.toAccept:
      return (
        <View style={styles.panel}>
          <AppText size="small" colour={CommonWhite} align="center">
            {t('box_cabinet_please_accept_offer')}
          </AppText>
          <CommonTextTimeView RemainingTime={RemainingTime} since={answeredAt} />
        </View>
      );
    case ItemState.protected:
      return <ProtectionBadge seconds={RemainingTime ?? 0} />;
    case ItemState.void:
      return <VoidPlate />;
    default:
      return null;
  }
}

/** The overlay for the owner of the case, who sees the remaining time in each state. */
export const DeliveryStage = ({ item }: { item: BoxResultItem }) => (
  <>
    {item.Status === ItemState.void && <VoidPlate />}
    {item.Status === ItemState.protected ? (
      <ProtectionBadge seconds={item.RemainingTime ?? 0} />
    ) : (
      <TimeBadge item={item} />
    )}
  </>
);

function TimeBadge({ item: { RemainingTime, answeredAt = 0 } }: { item: BoxResultItem }) {
  if (!((RemainingTime ?? 0) > 0)) return null;
  return (
    <View style={styles.badge}>
      <Clock size={10} color={CommonWhite} />
      <CommonTextTimeView RemainingTime={RemainingTime} since={answeredAt} textStyle={styles.small} />
    </View>
  );
}

function VoidPlate() {
  const t = useTexts();
  return (
    <View style={[styles.panel, { backgroundColor: 'rgba(40, 48, 60, 0.85)' }]}>
      <AppText size="small" colour={CommonWhite}>
        {t('box_cabinet_void')}
      </AppText>
    </View>
  );
}

/** The remaining days of Steam's trade protection. */
export function ProtectionBadge({ seconds }: { seconds: number }) {
  const t = useTexts();
  return (
    <View style={styles.badge}>
      <ShieldCheck size={10} color="#7FD08A" />
      <AppText colour={CommonWhite} style={styles.small}>
        {remainingSecondsToDays(seconds, t)}
      </AppText>
    </View>
  );
}

/** The Steam account that receives the item. */
export const ReceiverRow = ({ item }: { item: BoxResultItem }) => (
  <View style={{ height: 18, flexDirection: 'row', alignItems: 'center', gap: 4 }}>
    {!!item.RetrieveSteamNickName && (
      <>
        <Avatar address={item.RetrieveSteamAvatar} size={14} />
        <AppText size="tiny" tone="light" numberOfLines={1} style={{ flexShrink: 1 }}>
          {item.RetrieveSteamNickName}
        </AppText>
      </>
    )}
  </View>
);

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    left: 4,
    bottom: 4,
    height: 17,
    paddingHorizontal: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    borderRadius: 9,
    backgroundColor: 'rgba(6, 15, 27, 0.82)',
  },
  small: { fontSize: 10, lineHeight: 14 },
  panel: {
    position: 'absolute',
    paddingHorizontal: 12,
    paddingVertical: 6,
    alignItems: 'center',
    borderRadius: 4,
    backgroundColor: 'rgba(0, 110, 190, 0.85)',
  },
});
