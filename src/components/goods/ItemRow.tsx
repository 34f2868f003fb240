import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GoodsPicOnGradientLayer, type GoodsPicProps } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsWearAndStickersView } from '@/components/goods/Wear';
import { AppText } from '@/components/text/AppText';
import type { AssetPreview } from '@/core/api/market';
import { space } from '@/core/theme/design';

type Facts = Partial<Pick<AssetPreview, 'TypeKey' | 'PaintWear' | 'Stickers' | 'Keychains' | 'Gems'>>;

interface ItemRowProps {
  name: string | null | undefined;
  picture: Partial<GoodsPicProps>;
  /** In place of the picture, for what isn't a single item. */
  pictures?: ReactNode;
  /** Wear and stickers, below the picture: they tell items of one name apart. */
  facts: Facts | null | undefined;
  /** A pattern's name, beside the wear. */
  special?: string | null;
  /** Behind the name, such as a price. */
  end?: ReactNode;
  /** Below the name. */
  children?: ReactNode;
}

/** An item in a list or on a page: its picture, its name, and whatever the place says about it. */
export function ItemRow({ name, picture, pictures, facts, special, end, children }: ItemRowProps) {
  return (
    <View>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        {pictures ?? <GoodsPicOnGradientLayer width={88} height={66} simplify {...picture} />}
        <View style={{ flex: 1, justifyContent: 'space-between', gap: space.xs }}>
          <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: space.s }}>
            <AppText numberOfLines={3} style={{ flex: 1, lineHeight: 20 }}>
              {name}
            </AppText>
            {end}
          </View>
          {children}
        </View>
      </View>
      {facts && facts.TypeKey !== 'CSGO_Tool_Keychain' && (
        <GoodsWearAndStickersView
          gameId={picture.gameId}
          paintWear={facts.PaintWear}
          stickers={facts.Stickers}
          keychains={facts.Keychains}
          gems={facts.Gems}
          speicalProperty={special}
          typeKey={facts.TypeKey}
          stickerItemImageSize={24}
        />
      )}
    </View>
  );
}
