import { useState } from 'react';
import { View } from 'react-native';
import Heart from 'lucide-react-native/icons/heart';
import Share2 from 'lucide-react-native/icons/share-2';
import { Touchable } from '@/components/buttons/Touchable';
import { addCollection, removeCollections } from '@/core/api/favourites';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { CommonWhite } from '@/core/theme/colours';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import type { ItemRecord } from './item';

const button = { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' } as const;

interface ItemButtonsProps {
  item: ItemRecord;
  /** The item type's id; empty while only its name is known. */
  id: string;
  game: string;
  /** When the item's record was loaded. */
  answeredAt: number;
  /** Another variant was selected, but `item` still has the name of the previous one. */
  isTurning: boolean;
  isRent: boolean;
}

/** The buttons of an item page's title bar: favourite and share. */
export function ItemButtons({ item, id, game, answeredAt, isTurning, isRent }: ItemButtonsProps) {
  const t = useTexts();
  const [isSharing, setSharing] = useState(false);
  // The result of the last tap. It overrides the item's record until that is newer.
  const [changed, setChanged] = useState({ id: '', answeredAt: 0, isOn: false });
  const isOn = changed.id === id && changed.answeredAt === answeredAt ? changed.isOn : !!item.IsColloection;
  const toggle = useQuickAction(async () => {
    await (isOn ? callApi(removeCollections, [id]) : callApi(addCollection, { collectionId: id, isPreGoods: 1 }));
    setChanged({ id, answeredAt, isOn: !isOn });
  });
  return (
    <View style={{ flexDirection: 'row' }}>
      <Touchable
        label={t(isOn ? 'remove_favourite' : 'add_favourite')}
        accessibilityState={{ selected: isOn }}
        disabled={toggle.isBusy || !id}
        onPress={() => Router.whenSignedIn(() => void toggle.run())}
        style={button}
      >
        <Heart size={21} color={isOn ? '#FF5A5F' : CommonWhite} fill={isOn ? '#FF5A5F' : 'none'} />
      </Touchable>
      <Touchable
        label={t('share')}
        disabled={isTurning || !id}
        onPress={() => setSharing(true)}
        style={[button, (isTurning || !id) && { opacity: 0.4 }]}
      >
        <Share2 size={20} color={CommonWhite} />
      </Touchable>
      <ShareGoodsModal
        visible={isSharing}
        tapClose={() => setSharing(false)}
        codeType={1}
        codeWord={id}
        goodsId={id}
        gameId={game}
        goodsName={item.GoodsName}
        imgUrl={item.GoodsImg}
        tradeType={isRent ? 'rent' : 'buy'}
        price={isRent ? item.RentGoodsBottomPrice : item.BottomPrice}
      />
    </View>
  );
}
