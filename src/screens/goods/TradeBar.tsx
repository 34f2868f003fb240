import { useState } from 'react';
import { View } from 'react-native';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import PackageCheck from 'lucide-react-native/icons/package-check';
import PackageX from 'lucide-react-native/icons/package-x';
import { BottomBar } from '@/components/layout/BottomBar';
import { Button } from '@/components/buttons/Button';
import { Price } from '@/components/text/Price';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, size, space, useScreen } from '@/core/theme/design';
import { useEvent, type AppEvents } from '@/core/events';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { Router } from '@/core/navigation/router';
import { openOrder } from '@/trade/orders/openOrder';
import { useIsBeingPaid } from '@/trade/payment/openPayments';
import { buttonsOf, hasBar, priceLines, type BarButton, type BarInput, type Deed, type PriceLine } from './bar';
import { openItem } from './GoodsHeader';
import type { Deeds } from './useDeeds';
import type { Goods } from './useGoods';

/** Talking to the seller has an icon in place of a title. */
const isSign = ({ title }: BarButton) => title === 'talk_price';
const widthOf = (button: BarButton): number => (button.isMain ? 84 : isSign(button) ? 36 : 56);

function Action({ button, isBusy, onPress }: { button: BarButton; isBusy: boolean; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const title = t(button.title);
  const minWidth = widthOf(button);
  if (!isSign(button)) {
    return (
      <Button
        title={title}
        height={36}
        isMain={!!button.isMain}
        isBusy={isBusy}
        onPress={onPress}
        style={{ paddingHorizontal: space.s, minWidth, flexGrow: 1 }}
      />
    );
  }
  return (
    <Touchable
      label={title}
      hitSlop={{ top: 2, bottom: 2 }}
      onPress={onPress}
      style={{
        width: minWidth,
        height: 36,
        borderRadius: corner.s,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: 1,
        borderColor: colours.borderColor,
      }}
    >
      <MessageCircleMore size={18} color={colours.SubTitleColor} />
    </Touchable>
  );
}

/** A text's width in units of its font size: Chinese characters are as wide as high, bold digits about two thirds of that. */
const lettersIn = (text: string): number => [...text].reduce((sum, letter) => sum + (letter > 'ÿ' ? 1 : 0.68), 0);

/** Below this font size the price is hard to read: then the buttons get a row of their own. */
const SMALLEST = 14;

interface MainPrice {
  title: string;
  amount: string;
  unit: string;
  /** A range of rents, or no rent at all: set in one font size. */
  isPlain: boolean;
  /** The font size that fits beside the buttons, or the full one where none does. */
  size: number;
}

function mainPriceOf({ amount }: PriceLine, title: string, unit: string, room: number): MainPrice {
  const isPlain = !/^\d+\.\d\d$/.test(amount);
  // Currency, decimals and unit are smaller than the whole yuan.
  const letters = isPlain
    ? lettersIn(`${RMB}${amount}${unit}`)
    : lettersIn(amount.slice(0, -3)) + 0.68 * lettersIn(`${RMB}.00${unit}`);
  const largest = isPlain ? size.large : size.price;
  const fitting = Math.floor((room - (title ? lettersIn(title) * size.small + 4 : 0)) / letters);
  return { title, amount, unit, isPlain, size: fitting < SMALLEST ? largest : Math.min(largest, fitting) };
}

interface OfferProps {
  input: BarInput;
  /** Until the listing has loaded, only its price is known. */
  isLoaded: boolean;
  running: Deed | undefined;
  run: (deed: Deed) => void;
}

function Offer({ input, isLoaded, running, run }: OfferProps) {
  const t = useTexts();
  const { width } = useScreen();
  const buttons = buttonsOf(input);
  const buttonsWidth = buttons.reduce((sum, button) => sum + widthOf(button) + space.s, -space.s);
  const [first, ...others] = priceLines(input);
  const unit = (isDaily: boolean | undefined) => (isDaily ? t('sale_day') : '');
  const price =
    first &&
    mainPriceOf(
      first,
      first.label ? t(first.label) : '',
      unit(first.isDaily),
      width - 2 * space.l - space.s - buttonsWidth,
    );
  return (
    <BottomBar>
      {/* A price is never cut, whatever the font: buttons that don't fit beside it go below, and only there they grow. */}
      <View style={{ flex: 1, gap: space.s, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' }}>
        <View style={{ flexGrow: 1000, gap: 1 }}>
          {price && (
            <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 4 }}>
              {!!price.title && (
                <AppText size="small" tone="light">
                  {price.title}
                </AppText>
              )}
              {price.isPlain ? (
                <AppText size={price.size} bold tone="price" numberOfLines={1} style={tabularNums}>
                  {`${RMB}${price.amount}${price.unit}`}
                </AppText>
              ) : (
                <Price amount={price.amount} unit={price.unit} size={price.size} />
              )}
            </View>
          )}
          {others.map(({ label, amount, isDaily }) => (
            <AppText key={label} size="small" tone="sub" numberOfLines={1} style={tabularNums}>
              {`${label ? t(label) : ''} ${RMB}${amount}${unit(isDaily)}`}
            </AppText>
          ))}
        </View>
        {isLoaded ? (
          <View style={{ flexGrow: 1, flexDirection: 'row', gap: space.s }}>
            {buttons.map((button) => (
              <Action
                key={button.deed}
                button={button}
                isBusy={running === button.deed}
                onPress={() => run(button.deed)}
              />
            ))}
          </View>
        ) : (
          <Skeleton style={{ flexGrow: 1, width: buttonsWidth }}>
            <Bone height={36} />
          </Skeleton>
        )}
      </View>
    </BottomBar>
  );
}

/** Shown when the listing was bought, by this user or another, or taken off sale. The page keeps what it has. */
function Gone({ goods, paid }: { goods: Goods; paid: AppEvents['ListingsPaid'] | undefined }) {
  const colours = useColours();
  const t = useTexts();
  // Opened from the item page, it goes back there.
  const seeOthers = () => (goods.params.from === 'SKU' ? Router.backToPage('/SKUNew') : openItem(goods));
  const Icon = paid ? PackageCheck : PackageX;
  return (
    <BottomBar>
      <Icon size={20} color={paid ? colours.ThemeColor : colours.LightGrayTitleColor} />
      <AppText size={13} tone="sub" accessibilityRole="alert" style={{ flex: 1 }}>
        {t(
          paid
            ? goods.side === 'rent'
              ? 'listing_rented'
              : 'listing_bought'
            : goods.isOurs
              ? 'own_gone'
              : 'listing_gone',
        )}
      </AppText>
      {paid ? (
        <Button title={t('see_order')} height={36} onPress={() => openOrder(paid)} />
      ) : (
        !goods.isOurs && <Button title={t('see_others')} height={36} onPress={seeOthers} />
      )}
    </BottomBar>
  );
}

/** The price and the trade buttons, or why there are none. Used by the listing's page, the 3D page and the in-game inspection. */
export function TradeBar({ goods, deeds, is3D }: { goods: Goods; deeds: Deeds; is3D?: boolean }) {
  const t = useTexts();
  const { listing, side, params, isLoaded, isTraded, isGone, failure, answeredAt } = goods;
  const input: BarInput = { listing, side, params, is3D, now: getCurrentSecond(answeredAt) };
  const [paid, setPaid] = useState<AppEvents['ListingsPaid']>();
  useEvent('ListingsPaid', (made) => void (made.nums.includes(goods.num) && setPaid(made)));
  const isBeingPaid = useIsBeingPaid({ goodsNums: [goods.num] });
  // Its buyer mustn't take it for sold to somebody else, and buy another.
  if (isBeingPaid)
    return (
      <BottomBar>
        <Button title={t('pay_confirming')} isDisabled style={{ flex: 1 }} />
      </BottomBar>
    );
  if (isGone) return <Gone goods={goods} paid={paid} />;
  if (failure)
    return (
      <BottomBar>
        <AppText size={13} tone="sub" style={{ flex: 1 }}>
          {failure.message || t('load_failed')}
        </AppText>
        <Button title={t('try_again')} height={36} onPress={() => void goods.refresh()} />
      </BottomBar>
    );
  if (!isTraded || (isLoaded && !hasBar(input))) return null;
  return <Offer input={input} isLoaded={isLoaded} running={deeds.running} run={deeds.run} />;
}
