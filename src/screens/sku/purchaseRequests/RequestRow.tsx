import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Mark } from '@/components/goods/Mark';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import type { PurchaseRequestRecord } from '@/core/api/purchases';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { RowButton, SellerLine, useRowPicture } from '@/trade/listings/parts';
import { DemandTags } from '@/trade/supply/DemandTags';

/** What can be explained: that items in their cool-down are taken, and that supplies are accepted by themselves. */
export type Explained = 'preSale' | 'automatic';

interface RequestRowProps {
  request: PurchaseRequestRecord;
  gameId: string;
  onSupply: (request: PurchaseRequestRecord) => Promise<unknown>;
  onStop: (request: PurchaseRequestRecord) => void;
  onExplain: (what: Explained) => void;
}

/** A purchase request: the price, how many are wanted, what they have to be like, and by whom. */
export function RequestRow({ request, gameId, onSupply, onStop, onExplain }: RequestRowProps) {
  const colours = useColours();
  const t = useTexts();
  const { isNarrow } = useScreen();
  const rowPicture = useRowPicture();
  const { UnitPrice, IsMyPurchase, UserID, NickName: UserName, HeadImg: SteamHead } = request;
  return (
    <View
      style={{
        paddingHorizontal: 15,
        paddingVertical: space.m,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <GoodsPicOnGradientLayer
        {...rowPicture}
        goodsPic={request.Icon}
        gameId={gameId}
        qgCount={request.CurCount}
        child={
          request.IsSupportPreSale ? (
            <Touchable
              onPress={() => onExplain('preSale')}
              hitSlop={{ top: 16, bottom: 8, left: 4, right: 4 }}
              style={{
                position: 'absolute',
                left: 0,
                bottom: 0,
                height: 16,
                paddingHorizontal: 4,
                justifyContent: 'center',
                borderTopRightRadius: 6,
                backgroundColor: '#3B9F52',
              }}
            >
              <AppText size={9} colour={CommonWhite}>
                {t('takes_pre_sale')}
              </AppText>
            </Touchable>
          ) : null
        }
      />
      <View style={{ flex: 1, gap: 6 }}>
        <Price amount={UnitPrice} size={isNarrow ? 17 : 20} />
        <DemandTags request={request} />
        <SellerLine listing={{ UserID, UserName, SteamHead }}>
          {request.AutoReceive === 1 && <Mark kind="automatic" onPress={() => onExplain('automatic')} />}
        </SellerLine>
      </View>
      <View style={{ gap: space.s }}>
        <RowButton
          key={request.Id}
          title={t(IsMyPurchase ? 'os_change_price' : 'sy_supply')}
          onPress={() => onSupply(request)}
        />
        {IsMyPurchase && (
          <Button title={t('sy_zhongzhiqiugou')} isMain={false} height={30} onPress={() => onStop(request)} />
        )}
      </View>
    </View>
  );
}
