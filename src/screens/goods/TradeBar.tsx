import { View } from 'react-native';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import { BottomBar } from '@/components/BottomBar';
import { Button } from '@/components/Button';
import { Price } from '@/components/Price';
import { Bone, Skeleton } from '@/components/Skeleton';
import { Touchable } from '@/components/Touchable';
import { Words } from '@/components/Words';
import { useColours } from '@/core/colours';
import { corner, figures, size, space, useScreen } from '@/core/design';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/texts';
import { getCurrentSecond } from '@/core/timeTexts';
import { buttonsOf, hasBar, priceLines, type BarButton, type BarInput, type PriceLine } from './bar';
import { useDeeds } from './useDeeds';
import type { Goods } from './useGoods';

/** Talking to the seller has a sign of its own. */
const isSign = ({ title }: BarButton) => title === 'talk_price';
const widthOf = (button: BarButton): number => (button.isMain ? 84 : isSign(button) ? 36 : 56);

function Action({ button, isWide, isBusy, onPress }: { button: BarButton; isWide: boolean; isBusy: boolean; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const title = t(button.title);
  const minWidth = widthOf(button);
  if (!isSign(button)) {
    return <Button title={title} height={36} isMain={!!button.isMain} isBusy={isBusy} isDisabled={button.deed === 'none'} onPress={onPress} style={{ paddingHorizontal: space.s, minWidth, flexGrow: isWide ? 1 : 0 }} />;
  }
  return (
    <Touchable label={title} hitSlop={{ top: 2, bottom: 2 }} onPress={onPress} style={{ width: minWidth, height: 36, borderRadius: corner.s, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: colours.borderColor }}>
      <MessageCircleMore size={18} color={colours.SubTitleColor} />
    </Touchable>
  );
}

/** How long a text is in letters of its own size: Chinese ones are as wide as high, others about half of that. */
const lettersIn = (text: string): number => [...text].reduce((sum, letter) => sum + (letter > 'ÿ' ? 1 : 0.56), 0);

/** A smaller price isn't read at a glance: then the buttons get a row of their own. */
const SMALLEST = 14;

interface MainPrice {
  title: string;
  amount: string;
  unit: string;
  /** A range of rents, or none to pay: it is written in one size. */
  isPlain: boolean;
  largest: number;
  /** The size in which it fits beside the buttons. */
  fitting: number;
}

function mainPriceOf({ amount }: PriceLine, title: string, unit: string, room: number): MainPrice {
  const isPlain = !/^\d+\.\d\d$/.test(amount);
  // Sign, decimals and unit of a price are smaller than its whole yuan.
  const letters = isPlain ? lettersIn(`${RMB}${amount}${unit}`) : lettersIn(amount.slice(0, -3)) + 0.68 * lettersIn(`${RMB}.00${unit}`);
  const largest = isPlain ? size.large : size.price;
  return { title, amount, unit, isPlain, largest, fitting: Math.min(largest, Math.floor((room - (title ? lettersIn(title) * size.small + 4 : 0)) / letters)) };
}

/** The price, and what can be done: under the listing, and under its model. */
export function TradeBar({ goods, is3D }: { goods: Goods; is3D?: boolean }) {
  const t = useTexts();
  const { width } = useScreen();
  const { run, running, dialogs } = useDeeds(goods);
  const { listing, side, params, isLoaded, isTraded, isGone, answeredAt } = goods;
  const input: BarInput = { listing, side, params, is3D, now: getCurrentSecond(answeredAt) };
  if (isGone || !isTraded || (isLoaded && !hasBar(input))) return dialogs;

  if (goods.failure) {
    return (
      <BottomBar>
        <Words size={13} tone="sub" style={{ flex: 1 }}>
          {goods.failure.message || t('load_failed')}
        </Words>
        <Button title={t('try_again')} height={36} onPress={() => void goods.refresh()} />
      </BottomBar>
    );
  }
  const buttons = buttonsOf(input);
  const room = width - 2 * space.l - space.m - buttons.reduce((sum, button) => sum + widthOf(button) + space.s, -space.s);
  const [first, ...others] = priceLines(input);
  const unit = (isDaily: boolean | undefined) => (isDaily ? t('sale_day') : '');
  const price = first && mainPriceOf(first, first.label ? t(first.label) : '', unit(first.isDaily), room);
  const isStacked = !!price && price.fitting < SMALLEST;
  const priceSize = isStacked ? price.largest : price?.fitting;
  const prices = (
    <View style={isStacked ? { paddingTop: space.s, flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' } : { flex: 1, gap: 1 }}>
      {price && (
        <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 4 }}>
          {!!price.title && (
            <Words size="small" tone="light">
              {price.title}
            </Words>
          )}
          {price.isPlain ? (
            <Words size={priceSize} bold tone="price" numberOfLines={1} style={figures}>
              {`${RMB}${price.amount}${price.unit}`}
            </Words>
          ) : (
            <Price amount={price.amount} unit={price.unit} size={priceSize} />
          )}
        </View>
      )}
      {others.map(({ label, amount, isDaily }) => (
        <Words key={label} size="small" tone="sub" numberOfLines={1} style={figures}>
          {`${label ? t(label) : ''} ${RMB}${amount}${unit(isDaily)}`}
        </Words>
      ))}
    </View>
  );
  return (
    <BottomBar above={isStacked && prices}>
      {!isStacked && prices}
      {isLoaded ? (
        <View style={{ flexGrow: isStacked ? 1 : 0, flexDirection: 'row', gap: space.s }}>
          {buttons.map((button) => (
            <Action key={button.deed} button={button} isWide={isStacked} isBusy={running === button.deed} onPress={() => run(button.deed)} />
          ))}
        </View>
      ) : (
        <Skeleton style={{ flexGrow: isStacked ? 1 : 0 }}>
          <Bone width={isStacked ? '100%' : 96} height={36} />
        </Skeleton>
      )}
      {dialogs}
    </BottomBar>
  );
}
