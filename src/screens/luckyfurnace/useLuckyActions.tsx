import { useState } from 'react';
import { View } from 'react-native';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { getSteamProfile, type TradePartnerSteamProfile } from '@/core/api/tradeOffers';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { useLateOrder } from '@/trade/furnace/useLateOrder';
import { withLoading } from '@/trade/links/withLoading';
import { MakeSureDialog } from '@/trade/orders/MakeSureDialog';
import { takeBack, type LuckyFurnaceRecord, type LuckyFurnaceSlot } from './api';
import { useSlotWidth } from './art';
import { MaterialTile } from './LuckyCard';

/** The actions on the materials of a lucky furnace. */
export interface LuckyActions {
  /** Adds a material to an empty slot. */
  add: (furnace: LuckyFurnaceRecord) => void;
  /** Takes back the user's own material before it has been delivered. */
  withdraw: (slot: LuckyFurnaceSlot) => void;
  /** Shows the Steam profile that receives the materials. */
  checkReceiver: (furnace: LuckyFurnaceRecord) => void;
  /** Offers to cancel the order for a material that the seller delivers late. */
  askAboutOrder: (slot: LuckyFurnaceSlot) => void;
}

/** Shows the material that a question is about, since slots are small, and move when another material is taken back. */
function Asked({ slot }: { slot: LuckyFurnaceSlot }) {
  const width = useSlotWidth();
  return (
    <View style={{ marginTop: space.l, alignItems: 'center' }}>
      <MaterialTile slot={slot} width={width} />
    </View>
  );
}

export function useLuckyActions() {
  const t = useTexts();
  const [leaving, setLeaving] = useState<LuckyFurnaceSlot>();
  const [receiver, setReceiver] = useState<{ steamId: string; profile: TradePartnerSteamProfile }>();
  const late = useLateOrder();
  const look = useRowAction(async (steamId) => {
    const profile = await ToastUtil.showLoading(callApi(getSteamProfile, { steamId }));
    setReceiver({ steamId, profile });
  });
  const actions: LuckyActions = {
    add: ({ Rarity, Id, TAVRolinId }) =>
      Router.push('/AddGoodsContaier', { rarity: Rarity, luckyFurnaceId: Id, steamId: TAVRolinId }),
    withdraw: setLeaving,
    checkReceiver: ({ TAVRolinId }) => void look.run(TAVRolinId),
    askAboutOrder: (slot) => late.ask(slot.OrderId, <Asked slot={slot} />),
  };
  const dialogs = (
    <>
      <CommonAlert
        visible={!!leaving}
        title={t('cancel_add_replace_material_tip')}
        custom={leaving && <Asked slot={leaving} />}
        cancel={t('cancel')}
        closeClick={() => setLeaving(undefined)}
        sureClick={() => {
          setLeaving(undefined);
          if (leaving) void withLoading(() => callApi(takeBack, { MatId: leaving.MatId }));
        }}
      />
      {late.alert}
      {receiver && (
        <MakeSureDialog
          profile={receiver.profile}
          of={{ steamId: receiver.steamId }}
          sureClick={() => setReceiver(undefined)}
        />
      )}
    </>
  );
  return { actions, dialogs };
}
