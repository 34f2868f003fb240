import { ActivityIndicator, View } from 'react-native';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { Avatar } from '@/components/images/Avatar';
import { Tick } from '@/components/forms/TickRow';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useQuickAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { GiftRecipient } from './api';
import { dayOf, nameOf } from './names';

interface GiftRecipientRowProps {
  recipient: GiftRecipient;
  isMarked: boolean;
  /** Whether the list is in selection mode, where recipients with a dead trade link can be selected, too. */
  isEditing: boolean;
  onPress: () => void;
  onRefresh: () => Promise<unknown>;
  onEdit: () => void;
}

const sign = { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' } as const;

/** A recipient of gifts, with the trade link. */
export function GiftRecipientRow({
  recipient,
  isMarked,
  isEditing,
  onPress,
  onRefresh,
  onEdit,
}: GiftRecipientRowProps) {
  const colours = useColours();
  const t = useTexts();
  const refresh = useQuickAction(onRefresh);
  const { Img, JoinTime, TradeLink, TradeLinkIsEnable } = recipient;
  const isOpen = TradeLinkIsEnable || isEditing;
  return (
    <View
      style={{
        marginHorizontal: space.m,
        marginBottom: space.s,
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <Touchable
        role={isEditing ? 'checkbox' : 'radio'}
        aria-checked={isMarked}
        label={`${nameOf(recipient)}${TradeLinkIsEnable ? '' : `, ${t('sy_unavailable')}`}`}
        disabled={!isOpen}
        hitSlop={0}
        onPress={onPress}
        style={{ padding: space.m, gap: 10 }}
      >
        <View style={{ paddingRight: 80, gap: 10, flexDirection: 'row', alignItems: 'center' }}>
          <Tick size={18} isOn={isMarked} isDisabled={!isOpen} />
          <Avatar address={Img} size={36} />
          <View style={{ flex: 1, gap: 2 }}>
            <AppText size={15} bold numberOfLines={1}>
              {nameOf(recipient)}
            </AppText>
            <AppText size="small" tone="light" style={tabularNums}>
              {t('sy_joinsteamtime')}
              {dayOf(JoinTime)}
            </AppText>
          </View>
        </View>
        <View
          style={{
            height: 32,
            paddingHorizontal: 10,
            gap: space.s,
            flexDirection: 'row',
            alignItems: 'center',
            borderRadius: corner.s,
            backgroundColor: colours.BackGroundColor,
          }}
        >
          <AppText size="small" tone={TradeLinkIsEnable ? 'sub' : 'light'} numberOfLines={1} style={{ flex: 1 }}>
            {t('steam_trade_link', { link: TradeLink })}
          </AppText>
          {!TradeLinkIsEnable && (
            <AppText size="small" tone="danger">
              {t('sy_unavailable')}
            </AppText>
          )}
        </View>
      </Touchable>
      <View style={{ position: 'absolute', top: 10, right: space.xs, flexDirection: 'row' }}>
        <Touchable
          label={t('refresh_of', { name: nameOf(recipient) })}
          hitSlop={0}
          disabled={refresh.isBusy}
          aria-busy={refresh.isBusy}
          onPress={() => void refresh.run()}
          style={sign}
        >
          {refresh.isBusy ? <ActivityIndicator size="small" /> : <RefreshCw size={17} color={colours.SubTitleColor} />}
        </Touchable>
        <Touchable label={t('edit_of', { name: nameOf(recipient) })} hitSlop={0} onPress={onEdit} style={sign}>
          <SquarePen size={17} color={colours.SubTitleColor} />
        </Touchable>
      </View>
    </View>
  );
}
