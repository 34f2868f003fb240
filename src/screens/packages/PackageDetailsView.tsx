import { useState } from 'react';
import { View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Share2 from 'lucide-react-native/icons/share-2';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { BottomBar } from '@/components/layout/BottomBar';
import { Pager } from '@/components/layout/Pager';
import { HeaderButton } from '@/components/layout/useHeader';
import { CommonLoadingEmptyView, FailedView, RowsLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { callApi, shownFailure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { tryAgain, useApiQuery } from '@/core/net/queries';
import { isPositive, toMoney } from '@/core/helpers/money';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums, topBarHeight, useScreen } from '@/core/theme/design';
import { emit } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { CS2, useGameOf } from '@/core/account/selectedGame';
import { needLogin, needSteamAccount } from '@/trade/actions/checks';
import { gameOf } from '@/trade/listings/item';
import { referenceText } from '@/trade/listings/listing';
import { getPackage, takePackagesOff, type PackageDetail } from '@/trade/packages/api';
import { DiscountBadge } from '@/trade/packages/DiscountBadge';
import { CashDeskType } from '@/trade/payment/payable';
import { useOwnOrder } from '@/trade/orders/ownOrder';
import { PayButton } from '@/trade/payment/PayButton';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { usePaymentEnd } from '@/trade/payment/usePaymentEnd';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { PackageDetailsListView } from './PackageDetailsListView';
import { PackageDetailsOverView } from './PackageDetailsOverView';
import { getMostPrice, mergeAssetsByHashName, refusalOf, sortedArrayRefPrice, type MergedItem } from './rules';

/** A package: its content by item types and one by one, and what it costs. */
export default function PackageDetailsView() {
  const { goodsNum = '' } = useParams('/PackageDetailsView') ?? {};
  const colours = useColours();
  const t = useTexts();
  const { statusBarHeight } = useScreen();
  const [page, setPage] = useState(0);
  const [isSharing, setSharing] = useState(false);
  // The price must be current, so the package is never taken from the cache.
  const { data, failure } = useApiQuery(getPackage, { goodsNum }, { fresh: true });
  const assets = data?.Assets ?? [];
  useGameOf(gameOf(assets[0]));
  const { close } = usePage();
  usePaymentEnd(({ end }) => {
    if (end === 'paid') close();
  });

  const openType = ({ HashName, GameId, Name, GoodsImg, Property }: MergedItem) =>
    frontPage().push('/SKUNew', {
      goodsInfo: { HashName, SteamGameId: GameId, GoodsName: Name, GoodsImg, Property, HasPackageGoods: true },
      type: 'buy',
      from: 'packing',
    });
  const all = sortedArrayRefPrice(assets);
  const openItem = (startPageIndex: number) =>
    frontPage().push('/GoodsDetailContainer', {
      datas: all.map((item) => ({ ...item, GoodsName: item.Name, SteamGameId: item.GameId })),
      type: 'buy',
      from: '库存',
      canLoad: false,
      startPageIndex,
      isSelf: !!data?.IsOurGoodsSelf,
    });

  const most = getMostPrice(assets);
  return (
    <View style={{ flex: 1 }}>
      <View
        style={{
          height: statusBarHeight + topBarHeight,
          paddingTop: statusBarHeight,
          flexDirection: 'row',
          alignItems: 'center',
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        <HeaderButton label={t('back')} icon={ArrowLeft} onPress={() => Router.goBack()} />
        {assets.length ? (
          <View role="tablist" style={{ flex: 1, flexDirection: 'row', justifyContent: 'center', gap: space.xl }}>
            {[t('package_total_see', { count: assets.length }), t('os_detail')].map((title, place) => (
              <Touchable
                key={place}
                role="tab"
                accessibilityState={{ selected: place === page }}
                onPress={() => setPage(place)}
                style={{ height: 44, justifyContent: 'center' }}
              >
                <AppText
                  size={place === page ? 'title' : 'text'}
                  bold={place === page}
                  tone={place === page ? 'main' : 'sub'}
                >
                  {title}
                </AppText>
              </Touchable>
            ))}
          </View>
        ) : (
          <AppText size="title" bold align="center" accessibilityRole="header" style={{ flex: 1 }}>
            {t('pack_for_sale')}
          </AppText>
        )}
        {assets.length ? (
          <HeaderButton label={t('share')} icon={Share2} onPress={() => setSharing(true)} />
        ) : (
          <View style={{ width: 44 }} />
        )}
      </View>
      {data && assets.length > 0 ? (
        <>
          <Pager
            index={page}
            onChange={setPage}
            pages={[
              () => (
                <PackageDetailsOverView
                  data={sortedArrayRefPrice(mergeAssetsByHashName(assets))}
                  clickOverViewItem={openType}
                />
              ),
              () => <PackageDetailsListView data={all} gotoGoodsDetail={openItem} />,
            ]}
          />
          <Footer detail={data} />
        </>
      ) : failure ? (
        <FailedView failure={failure} />
      ) : data ? (
        <CommonLoadingEmptyView title={t('package_gone')} />
      ) : (
        <RowsLoading />
      )}
      {data && most && (
        <ShareGoodsModal
          visible={isSharing}
          tapClose={() => setSharing(false)}
          goodsName={t('package_share_name', { name: most.Name, count: assets.length })}
          imgUrl={most.Icon}
          tradeType="buy"
          isPackage
          gameId={most.GameId}
          goodsId={data.GoodsNum}
          codeWord={data.GoodsNum}
          codeType={0}
          price={data.SellPrice}
          paintWear={data.AvgPaintWear}
        />
      )}
    </View>
  );
}

/** The price, and the buttons: others buy the package, its seller changes the price or takes it off sale. */
function Footer({ detail }: { detail: PackageDetail }) {
  const t = useTexts();
  const page = usePage();
  const { isNarrow } = useScreen();
  const { GoodsNum, SellPrice, RefPrice, Assets } = detail;
  const own = useOwnOrder({ num: GoodsNum, game: CS2 }, !!refusalOf(detail) && !detail.IsOurGoods);
  // Narrower buttons, so that the price fits on one line.
  const slim = isNarrow && { paddingHorizontal: space.s };
  const needOnSale = () => {
    const reason = refusalOf(detail);
    if (!reason) return;
    ToastUtil.showText(t(reason));
    throw shownFailure();
  };
  const gotoCashPay = useAction(async () => {
    needOnSale();
    needLogin(true);
    await getGotoCashDesk(page, {
      type: CashDeskType.buyPackage,
      money: toMoney(SellPrice),
      goodsNums: [GoodsNum],
      goodsImg: detail.Icon || detail.GoodsImg,
    });
  });
  const changePrice = useAction(async () => {
    needOnSale();
    await needSteamAccount(page);
    page.push('/PackSaleShelvesView', {
      data: Assets,
      editPrice: true,
      goodsData: { GoodsNum, SellPrice, RefPrice },
    });
  });
  const offShelf = useAction(async () => {
    needOnSale();
    await needSteamAccount(page);
    if (!(await page.ask({ title: t('os_off_shelf_tips') }))) return;
    await callApi(takePackagesOff, { GoodsNums: [GoodsNum] });
    ToastUtil.showText(t('v3d_off_shelf_success'));
    emit('SoldOutSuccessNoti', '');
    page.close();
  });
  if (detail.IsOurGoods && refusalOf(detail) === 'package_gone')
    return (
      <BottomBar>
        <AppText size={13} tone="sub" accessibilityRole="alert">
          {t('package_gone')}
        </AppText>
      </BottomBar>
    );
  return (
    <>
      <BottomBar>
        <View style={{ flex: 1, gap: 2 }}>
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s }}>
            <Price amount={SellPrice} size={20} />
            {isPositive(RefPrice) && <DiscountBadge discount={detail.Discount} />}
          </View>
          <AppText size="small" tone="light" style={tabularNums}>
            {`${t('package_total_reference')}${referenceText(RefPrice, t)}`}
          </AppText>
        </View>
        {detail.IsOurGoods ? (
          <>
            <Button
              title={t('os_off_shelf')}
              isMain={false}
              height={40}
              isBusy={offShelf.isBusy}
              onPress={() => void offShelf.run()}
              style={slim}
            />
            <Button
              title={t('os_change_price')}
              height={40}
              isBusy={changePrice.isBusy}
              isDisabled={offShelf.isBusy}
              onPress={() => void changePrice.run()}
              style={slim}
            />
          </>
        ) : own.page || own.failure ? (
          <Button
            title={t(own.page ? 'see_order' : 'try_again')}
            height={40}
            onPress={() => (own.page ? page.push(...(own.page as [never, never])) : tryAgain())}
            style={{ minWidth: 110 }}
          />
        ) : (
          <PayButton
            purpose={{ goodsNums: [GoodsNum] }}
            title={t('buy')}
            height={40}
            isBusy={gotoCashPay.isBusy || own.isLoading}
            onPress={() => void gotoCashPay.run()}
            style={{ minWidth: 110 }}
          />
        )}
      </BottomBar>
    </>
  );
}
