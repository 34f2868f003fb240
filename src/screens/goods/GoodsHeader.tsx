import { useState } from 'react';
import { View } from 'react-native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Heart from 'lucide-react-native/icons/heart';
import Share2 from 'lucide-react-native/icons/share-2';
import { useDialog } from '@/components/overlays/useDialog';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { ArrowPosition, PopupView } from '@/components/overlays/PopupView';
import { ReasonAlert, ReportContentAlert } from '@/components/overlays/ReportDialogs';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { reportGoods } from '@/core/api/reports';
import { useAction, useQuickAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { CommonWhite } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { isPreSale, priceOf } from '@/trade/listings/listing';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { follow, goodsTypeOf } from './follow';
import type { GoodsDetailParams } from './params';
import { useGoods, type Goods } from './useGoods';

const reasons: readonly TextKey[] = ['sy_productdescillegal', 'sy_productnameillegal', 'sy_other'];
/** The server's number for the reason "other". */
const OTHER = 3;

/** Opens the page of the item's type, with all listings of it. */
export const openItem = ({ listing, facts, side, game }: Goods): void =>
  frontPage().push('/SKUNew', {
    goodsInfo: {
      GoodsId: listing.GoodsId,
      SteamGameId: game,
      HashName: listing.HashName,
      GoodsName: listing.GoodsName,
      GoodsImg: listing.GoodsImg || listing.Icon,
      Property: facts.Property,
      TypeKey: facts.TypeKey,
    },
    type: side,
    ...(isPreSale(listing) && { from: 'preSell' }),
  });

/** The open dialog. Each opening creates a new object, so that a late response doesn't close a later dialog. */
interface Open {
  kind: 'share' | 'menu' | 'reasons' | 'words';
}

/** The header's buttons and their dialogs. The buttons disappear when the listing is sold or reloads, but an open report dialog stays. */
function Buttons({ goods }: { goods: Goods }) {
  const t = useTexts();
  const isShown = goods.isKnown && (!goods.isGone || goods.isOurs);
  const { open, show, close } = useDialog<Open>();
  const { listing, facts, num, side, isTransfer, isFavourite, isItemHeader, code, params } = goods;
  // Shows the tap on the heart at once, and until the listing has reloaded.
  const [marked, setMarked] = useState<{ isOn: boolean; until: number }>();
  const isMarked = marked && goods.answeredAt < marked.until ? marked.isOn : isFavourite;

  const mark = useQuickAction(async () => {
    const isOn = !isMarked;
    setMarked({ isOn, until: Infinity });
    try {
      await follow(goods, isOn);
    } catch (error) {
      setMarked(marked);
      throw error;
    }
    setMarked({ isOn, until: Date.now() });
    if (isOn && side === 'buy') ToastUtil.showText(t('favourite_added'));
  });

  const report = useAction(async (RepoType: number, Reson: string) => {
    await callApi(reportGoods, { GoodsNum: num, GoodsType: goodsTypeOf(goods), RepoType, Reson });
    close();
    ToastUtil.showText(t('sy_reportsubmitted'));
  });

  const icon = { size: 20, tintColor: CommonWhite } as const;
  return (
    <>
      {isShown && (
        <View style={{ flexDirection: 'row', alignItems: 'center' }}>
          {!isItemHeader && (
            <ClickImageView
              icon={isMarked ? FilledHeart : Heart}
              label={t(isMarked ? 'unfollow_listing' : 'follow_listing')}
              {...icon}
              tintColor={isMarked ? '#FF4D4F' : CommonWhite}
              onPress={() => Router.whenSignedIn(() => void mark.run())}
            />
          )}
          {params.from !== '产物' && (
            <ClickImageView icon={Share2} label={t('share')} {...icon} onPress={() => show({ kind: 'share' })} />
          )}
          {!isItemHeader && (
            <ClickImageView icon={Ellipsis} label={t('more')} {...icon} onPress={() => show({ kind: 'menu' })} />
          )}
          {isItemHeader && (
            <Touchable
              onPress={() => openItem(goods)}
              style={{ height: 40, paddingHorizontal: 9, justifyContent: 'center' }}
            >
              <AppText size={13} colour={CommonWhite}>
                {t('sy_gotosku')}
              </AppText>
            </Touchable>
          )}
        </View>
      )}

      <PopupView
        visible={open?.kind === 'menu'}
        options={[t('sy_reportproduct'), t('sy_gotosku')]}
        style={{ width: 136 }}
        showNoticeY={42}
        showNoticeX={8}
        arrowPosition={ArrowPosition.TopRight}
        closePopup={close}
        onTapOption={(_option, index) => {
          if (index === 0) return show({ kind: 'reasons' });
          close();
          return openItem(goods);
        }}
      />
      {open?.kind === 'reasons' && (
        <ReasonAlert
          title={t('sy_reportproduct')}
          reasons={reasons}
          isBusy={report.isBusy}
          sureClick={(_reason, index) => void report.run(index + 1, '')}
          tapOther={() => show({ kind: 'words' })}
          closeClick={close}
        />
      )}
      <ReportContentAlert
        visible={open?.kind === 'words'}
        isBusy={report.isBusy}
        sureClick={(words) => void report.run(OTHER, words)}
        closeClick={close}
      />
      <ShareGoodsModal
        visible={isShown && open?.kind === 'share'}
        tapClose={close}
        goodsName={goods.name}
        imgUrl={listing.Icon || listing.GoodsImg}
        gameId={goods.game}
        tradeType={side}
        goodsId={num || undefined}
        price={toMoney(isTransfer ? listing.SellPrice : priceOf(listing, side))}
        paintWear={facts.PaintWear}
        paintLabel={facts.PaintLabel || facts.PaintSeedLabel}
        isPrivateShare={listing.IsSecret}
        codeType={code.type}
        codeWord={code.word}
      />
    </>
  );
}

const FilledHeart = ((props: object) => <Heart {...props} fill="#FF4D4F" />) as typeof Heart;

/** The header of all pages in the pager, for the page in front. */
export function GoodsHeader({ params }: { params: GoodsDetailParams }) {
  const goods = useGoods(params);
  // On the smallest phones the buttons need the title's space.
  const hasTitle = useScreen().width >= 350;
  return (
    <CommonNavigationHeader
      title={hasTitle ? 'TAVRolin' : ''}
      titleFontSize={16}
      backgroundColor="#28292E"
      rightButton={<Buttons goods={goods} />}
    />
  );
}
