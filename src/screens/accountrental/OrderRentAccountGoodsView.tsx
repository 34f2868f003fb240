import { type StyleProp, type ViewStyle } from 'react-native';
import { Tile, TilePicture } from '@/components/goods/Tile';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import type { AccountTag } from './account';
import type { RentAccountOrder, RentedAccount } from '@/core/api/accountRentals';
import { AccountTags } from './parts';

interface AccountGoodsProps {
  data: { GoodsInfo: RentedAccount } & Partial<Pick<RentAccountOrder, 'RentAmount'>>;
  tags: readonly AccountTag[];
  showPrice?: boolean;
  /** Whether it is shown as a card, outside of lists. */
  isCard?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The rented account of an order, with its picture, title and tags. */
export function OrderRentAccountGoodsView({ data, tags, showPrice = false, isCard = false, style }: AccountGoodsProps) {
  const colours = useColours();
  const { GoodsFirstImage, GoodsFirstImag, GoodsValueTitle } = data.GoodsInfo;
  const [address] = (GoodsFirstImage || GoodsFirstImag || '').split('|');
  return (
    <Box
      style={[
        { gap: space.m, flexDirection: 'row' },
        isCard && { padding: space.m, borderRadius: corner.l, backgroundColor: colours.ItemBackGroundColor },
        style,
      ]}
    >
      <Tile width={88} height={66}>
        <TilePicture address={address} width={88} height={66} />
      </Tile>
      <Box style={{ flex: 1, gap: space.s, justifyContent: 'space-between' }}>
        <Box style={{ flexDirection: 'row', gap: space.s }}>
          <AppText numberOfLines={3} style={{ flex: 1, lineHeight: 20 }}>
            {GoodsValueTitle}
          </AppText>
          {showPrice && (
            <Price amount={data.RentAmount} size="large" tone="main" style={{ minWidth: 64 }} align="right" />
          )}
        </Box>
        <AccountTags tags={tags} />
      </Box>
    </Box>
  );
}
