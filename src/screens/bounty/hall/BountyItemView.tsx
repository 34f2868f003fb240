import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { moneyText } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useOwner } from '@/core/login/session';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { CommonE6432D, CommonWhite } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { RowButton } from '@/trade/listings/parts';
import { getBountyState } from '../api';
import { BountyCard, Pair } from '../BountyCard';
import { BountyState, type BountyInvitation, type HallBounty } from '../records';
import { takeBounty } from '../take/takeBounty';

/** Marks an unopened invitation. */
export function NewBadge() {
  const t = useTexts();
  return (
    <View style={styles.badge}>
      <AppText size={9} bold colour={CommonWhite}>
        {t('bounty_is_new')}
      </AppText>
    </View>
  );
}

interface BountyItemViewProps {
  item: HallBounty;
  /** The invitation, if the bounty is in the list of invitations. */
  invitation?: BountyInvitation;
  /** Called when an invitation is opened for the first time. */
  clickItem?: () => void;
}

/** A bounty that can be taken. */
export function BountyItemView({ item, invitation, clickItem }: BountyItemViewProps) {
  const page = usePage();
  const t = useTexts();
  const isSignedIn = !!useOwner();
  const { ID, SteamId } = item;
  const open = useRowAction(async (SJId) => {
    const now = await ToastUtil.showLoading(callApi(getBountyState, { SJId }));
    if (now?.Status !== BountyState.waiting) return ToastUtil.showText(t('bounty_expired'));
    if (invitation?.IsNew) clickItem?.();
    page.navigate('/BountryFurnaceInfnDetailView', { SJId, steamId: SteamId });
  });
  const inviter = invitation && (
    <View style={styles.line}>
      <Avatar address={invitation.UserProfile} size={20} />
      <AppText size="small" bold numberOfLines={1} style={styles.shrinks}>
        {invitation.UserName}
      </AppText>
      <AppText size="small" tone="light" numberOfLines={1}>
        {t('sj_invation_to_you')}
      </AppText>
      {invitation.IsNew && <NewBadge />}
    </View>
  );
  return (
    <BountyCard
      item={item}
      fee={item.AllMatRefPrice}
      chance={item.SynthesisRate}
      partner={invitation?.UserName}
      isCovered={item.Checked === false}
      onPress={() => void open.run(ID)}
      head={inviter}
    >
      <View style={styles.top}>
        <View style={styles.shrinks}>
          <AppText size="tiny" tone="light" numberOfLines={1}>
            {t('sj_paid_material_fee')}
          </AppText>
          <Price amount={item.AllMatRefPrice} size={16} />
        </View>
        {(invitation || item.Compatibility === 100) && (
          <RowButton
            key={ID}
            title={t('accept_orders_immediately')}
            height={24}
            onPress={() => takeBounty(page, ID, SteamId)}
            titleStyle={{ fontSize: 12 }}
            style={{ paddingHorizontal: space.s }}
          />
        )}
      </View>
      <Pair
        texts={[
          t('bounty_deposit_price', { price: moneyText(item.Deposit) }),
          t(item.IsRetrieve ? 'bounty_retrieve' : 'bounty_unretrieve'),
        ]}
      />
      <Pair
        texts={[
          t('bounty_money', { price: moneyText(item.RewardMoney) }),
          isSignedIn ? t('bounty_match', { odds: item.Compatibility ?? 0 }) : '',
        ]}
      />
    </BountyCard>
  );
}

const styles = StyleSheet.create({
  badge: {
    marginLeft: 3,
    paddingHorizontal: 4,
    height: 14,
    borderRadius: 7,
    backgroundColor: CommonE6432D,
    justifyContent: 'center',
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  shrinks: { flexShrink: 1 },
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    gap: space.xs,
  },
});
