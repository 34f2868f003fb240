import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import { Button } from '@/components/Button';
import { CommonAlert } from '@/components/CommonAlert';
import { Price } from '@/components/Price';
import { Bone, Skeleton } from '@/components/Skeleton';
import { Touchable } from '@/components/Touchable';
import { Words } from '@/components/Words';
import { useAction } from '@/core/answers';
import { useColours } from '@/core/colours';
import { corner, figures, space, useScreen } from '@/core/design';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/texts';
import { getCurrentSecond } from '@/core/timeTexts';
import { bargain, buyPreSale, giveListing, payFor } from '@/trade/actions/buy';
import { takeListingOff } from '@/trade/actions/offShelf';
import { changePrice, changePrivatePrice, editPrices } from '@/trade/actions/prices';
import { rentListing, takeOverLease } from '@/trade/actions/rent';
import { needLogin, needSteamAccount, needStock } from '@/trade/checks';
import { numberOf, priceOf, type ListingRecord } from '@/trade/listing';
import { useSubsidy } from '@/trade/subsidy';
import { buttonsOf, hasBar, priceLines, type BarInput, type Deed } from './bar';
import type { OwnRecord } from './params';
import { copyPrivateLink } from './privateLink';
import type { Goods } from './useGoods';

/** An entry of one's own lists with those of its items whose price can be changed. */
const withItems = (records: readonly OwnRecord[] | undefined, isKept: (status: number) => boolean) =>
  (records ?? []).map((record) => ({ ...record, Items: record.Items?.filter(({ Status }) => isKept(Number(Status))) }));

/** What the bar's buttons do. Whatever they need first is checked in their own order; `dialogs` are drawn beside them. */
function useDeeds(goods: Goods): { run: (deed: Deed) => void; running: Deed | undefined; dialogs: ReactNode } {
  const t = useTexts();
  const [isAsking, setAsking] = useState(false);
  const [running, setRunning] = useState<Deed>();
  const { facts, side, params, isTransfer } = goods;
  const { from, saleInfo, stockInfo } = params;
  // What others are handed carries all that is known of the item.
  const listing: ListingRecord = { ...goods.listing, ...facts, AssetId: goods.asset };
  const { payWithSubsidy, dialog } = useSubsidy(payFor);

  const deeds: Record<Deed, () => unknown> = {
    offShelf: () => {
      needLogin();
      needSteamAccount();
      setAsking(true);
    },
    talk: () => bargain(listing, '/NegotiatingPrice'),
    counterOffer: () => bargain(listing, '/GoodsBargaining'),
    give: () => giveListing(listing),
    shareLink: () => copyPrivateLink(goods),
    buy: async () => {
      needLogin();
      needSteamAccount();
      await needStock(listing);
      await payWithSubsidy(listing, numberOf(listing), priceOf(listing));
    },
    preSale: () => buyPreSale(listing, from),
    transfer: () => takeOverLease(listing),
    rent: () => rentListing(listing, from),
    price: () => changePrice(listing, side, from),
    privatePrice: () => changePrivatePrice(listing),
    salePrices: () => {
      needLogin();
      needSteamAccount();
      editPrices(withItems(saleInfo, (status) => status !== (side === 'rent' ? 2 : 9)), from);
    },
    stockPrices: () => {
      needLogin();
      needSteamAccount();
      if (stockInfo?.length) editPrices(withItems(stockInfo, (status) => [2, 4, 6].includes(status)), from);
    },
    none: () => undefined,
  };

  const action = useAction(async (deed: Deed) => {
    setRunning(deed);
    try {
      await deeds[deed]();
    } finally {
      setRunning(undefined);
    }
  });
  const offShelf = useAction(() => takeListingOff(goods.listing, { side, isTransfer }));
  const close = () => setAsking(false);

  return {
    run: (deed) => void action.run(deed),
    running: offShelf.isBusy ? 'offShelf' : running,
    dialogs: (
      <>
        <CommonAlert
          visible={isAsking}
          title={t('os_off_shelf_tips')}
          cancel={t('cancel')}
          cancelClick={close}
          closeClick={close}
          sureClick={() => {
            close();
            void offShelf.run();
          }}
        />
        {dialog}
      </>
    ),
  };
}

/** The price, and what can be done: under the listing, and under its model. */
export function TradeBar({ goods, is3D }: { goods: Goods; is3D?: boolean }) {
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const { run, running, dialogs } = useDeeds(goods);
  const { listing, side, params, isLoaded, isTraded, isGone, isListing, answeredAt } = goods;
  const input: BarInput = { listing, side, params, is3D, now: getCurrentSecond(answeredAt) };
  if (isGone || !isListing || (isLoaded && !(isTraded && hasBar(input)))) return dialogs;

  const [first, ...others] = priceLines(input);
  const unit = (isDaily: boolean | undefined) => (isDaily ? t('sale_day') : '');
  const isRange = first?.amount.includes('~');
  return (
    <View style={{ height: 60 + insets.bottom, paddingBottom: insets.bottom, paddingHorizontal: space.m, gap: space.s, flexDirection: 'row', alignItems: 'center', borderTopWidth: 0.5, borderColor: colours.separatorColor, backgroundColor: colours.ItemBackGroundColor }}>
      <View style={{ flex: 1, gap: 1 }}>
        {first && (
          <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 4 }}>
            {first.label && (
              <Words size="small" tone="light">
                {t(first.label)}
              </Words>
            )}
            {isRange ? (
              <Words size="large" bold tone="price" numberOfLines={1} adjustsFontSizeToFit style={[figures, { flexShrink: 1 }]}>
                {`${RMB}${first.amount}${unit(first.isDaily)}`}
              </Words>
            ) : (
              <Price amount={first.amount} unit={unit(first.isDaily)} adjustsFontSizeToFit style={{ flexShrink: 1 }} />
            )}
          </View>
        )}
        {others.map(({ label, amount, isDaily }) => (
          <Words key={label} size="small" tone="sub" numberOfLines={1} style={figures}>
            {`${label ? t(label) : ''} ${RMB}${amount}${unit(isDaily)}`}
          </Words>
        ))}
      </View>
      {!isLoaded && (
        <Skeleton>
          <Bone width={96} height={36} />
        </Skeleton>
      )}
      {isLoaded &&
        buttonsOf(input).map(({ deed, title, isMain = false }) =>
          deed === 'talk' && !is3D ? (
            <Touchable key={deed} label={t(title)} hitSlop={{ top: 2, bottom: 2 }} onPress={() => run(deed)} style={{ width: 36, height: 36, borderRadius: corner.s, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: colours.borderColor }}>
              <MessageCircleMore size={18} color={colours.SubTitleColor} />
            </Touchable>
          ) : (
            <Button
              key={deed}
              title={t(title)}
              height={36}
              isMain={isMain}
              isBusy={running === deed}
              isDisabled={deed === 'none'}
              onPress={() => run(deed)}
              style={{ paddingHorizontal: space.s, minWidth: isMain ? 84 : 56 }}
            />
          ),
        )}
      {dialogs}
    </View>
  );
}
