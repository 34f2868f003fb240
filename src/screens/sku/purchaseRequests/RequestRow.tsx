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
import { usePage } from '@/core/navigation/page';
import { useTexts } from '@/core/i18n/texts';
import { RowButton, SellerLine, useRowPicture } from '@/trade/listings/parts';
import { DemandTags } from '@/trade/supply/DemandTags';

interface RequestRowProps {
  request: PurchaseRequestRecord;
  gameId: string;
  onSupply: (request: PurchaseRequestRecord) => Promise<unknown>;
  onStop: (request: PurchaseRequestRecord) => void;
}

/** A purchase request: its price, count, conditions and buyer. */
export function RequestRow({ request, gameId, onSupply, onStop }: RequestRowProps) {
  const page = usePage();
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
              onPress={() =>
                void page.tell({
                  title: t('takes_pre_sale_title'),
                  message: t('takes_pre_sale_tip'),
                  textAlign: 'left',
                  sure: t('i_know'),
                })
              }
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
          {request.AutoReceive === 1 && (
            <Mark
              kind="automatic"
              onPress={() =>
                void page.tell({ title: t('sy_auto_receive'), message: t('sy_auto_receive2'), textAlign: 'left' })
              }
            />
          )}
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
