import { View } from 'react-native';
import { getSteamProfile } from '@/core/api/tradeOffers';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { askAboutLateOrder } from '@/trade/furnace/lateOrder';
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

export function useLuckyActions(): LuckyActions {
  const page = usePage();
  const t = useTexts();
  const look = useRowAction(async (steamId) => {
    const profile = await ToastUtil.showLoading(callApi(getSteamProfile, { steamId }));
    await page.ask((close) => <MakeSureDialog profile={profile} of={{ steamId }} sureClick={() => close(true)} />);
  });
  const withdraw = useRowAction(async (MatId, slot: LuckyFurnaceSlot) => {
    const question = { title: t('cancel_add_replace_material_tip'), custom: <Asked slot={slot} /> };
    if (await page.ask(question)) await ToastUtil.showLoading(callApi(takeBack, { MatId }));
  });
  return {
    add: ({ Rarity, Id, TAVRolinId }) =>
      page.push('/AddGoodsContaier', { rarity: Rarity, luckyFurnaceId: Id, steamId: TAVRolinId }),
    withdraw: (slot) => void withdraw.run(slot.MatId, slot),
    checkReceiver: ({ TAVRolinId }) => void look.run(TAVRolinId),
    askAboutOrder: (slot) => askAboutLateOrder(page, slot.OrderId, <Asked slot={slot} />),
  };
}
