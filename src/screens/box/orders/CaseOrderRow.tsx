import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { boxOrderState } from '@/trade/orders/states';
import { CaseOrderState, CaseRole, type BoxOrderRecord } from '../api';
import { accent, orange } from '../colours';
import { CasePicture } from '../widgets/CasePicture';
import { CommonTextTimeView } from '../widgets/CommonTextTimeView';
import { stateLineOf } from './rules';

interface CaseOrderRowProps {
  item: BoxOrderRecord;
  roleType: CaseRole;
  onPress: () => void;
}

/** An order of cases in a list. */
export function CaseOrderRow({ item, roleType, onPress }: CaseOrderRowProps) {
  const colours = useColours();
  const t = useTexts();
  const isBuyer = roleType === CaseRole.buyer;
  const isWaiting = isBuyer && item.Status === CaseOrderState.unpaid;
  const colour = isWaiting ? orange : accent;
  const state = boxOrderState(item.Status, t);
  return (
    <Touchable
      hitSlop={0}
      onPress={onPress}
      style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }, isWaiting ? glows.orange : glows.blue]}
    >
      <View style={styles.line}>
        <AppText size="small" tone="light" style={[tabularNums, { flex: 1 }]}>
          {item.CreateTime}
        </AppText>
        {!!state && (
          <View style={[styles.badge, { borderColor: colour }]}>
            <AppText size={11} colour={colour}>
              {state}
            </AppText>
          </View>
        )}
      </View>
      <View style={styles.rule}>
        <View style={{ width: 24, height: 2, backgroundColor: colour }} />
        <View style={{ flex: 1, height: 1, backgroundColor: colours.separatorColor }} />
      </View>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <CasePicture address={item.BoxImg} isOrange={isWaiting} />
        <View style={{ flex: 1, justifyContent: 'space-around' }}>
          <View style={styles.line}>
            <AppText numberOfLines={1} style={{ flex: 1 }}>
              {item.BoxName}
            </AppText>
            <Price amount={item.UnitPrice} size="text" tone="main" />
          </View>
          <View style={styles.line}>
            <Avatar address={isBuyer ? item.SellerSteamPicture : item.BuyerSteamPicture} size={14} />
            <AppText size="small" tone="light" numberOfLines={1} style={{ flex: 1 }}>
              {isBuyer ? item.SellerSteamNickName : item.BuyerSteamNickName}
            </AppText>
            <AppText size="small" tone="sub" style={tabularNums}>
              x{item.TotalCount}
            </AppText>
          </View>
        </View>
      </View>
      <StateLine item={item} roleType={roleType} />
    </Touchable>
  );
}

function StateLine({ item, roleType }: Omit<CaseOrderRowProps, 'onPress'>) {
  const t = useTexts();
  const { showsReason, showsTime, showsAmount, label } = stateLineOf(item, roleType);
  if (!showsReason && !showsAmount) return null;
  return (
    <View style={[styles.line, { marginTop: 10, minHeight: 20, flexWrap: 'wrap', justifyContent: 'flex-end' }]}>
      {showsReason && (
        <AppText size="small" tone="light" style={{ flex: 1 }}>
          {t('box_order_cancel_reason', { reason: item.CurrentReasons ?? '' })}
        </AppText>
      )}
      {showsTime && (
        <View style={{ flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 4 }}>
          <CommonTextTimeView
            key={item.OrderNum}
            RemainingTime={item.RemainingTime}
            since={item.answeredAt ?? 0}
            textStyle={{ fontSize: 12, color: orange }}
          >
            <AppText size="small" tone="light">
              {t('box_order_last_time_cancel')}
            </AppText>
          </CommonTextTimeView>
        </View>
      )}
      {showsAmount && (
        <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 4 }}>
          {label && (
            <AppText size="small" tone="sub">
              {t(label)}
            </AppText>
          )}
          <Price amount={item.TotalMoney} size="large" />
        </View>
      )}
    </View>
  );
}

const glow = (colour: string) =>
  gradient(`linear-gradient(to bottom left, rgba(${colour}, 0.16), rgba(${colour}, 0) 45%)`);
const glows = { orange: glow('246, 112, 39'), blue: glow('0, 140, 255') };

const styles = StyleSheet.create({
  card: { marginBottom: 10, padding: space.m, borderRadius: corner.m, overflow: 'hidden' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  badge: { paddingHorizontal: 8, paddingVertical: 2, borderWidth: 0.5, borderRadius: corner.s },
  rule: { marginVertical: 8, flexDirection: 'row', alignItems: 'center' },
});
