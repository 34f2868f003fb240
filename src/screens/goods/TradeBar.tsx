import type { ReactNode } from 'react';
import { View } from 'react-native';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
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
import { buttonsOf, hasBar, priceLines, type BarButton, type BarInput } from './bar';
import { useDeeds } from './useDeeds';
import type { Goods } from './useGoods';

/** Talking to the seller has a sign of its own. */
const isSign = ({ title }: BarButton) => title === 'talk_price';
const widthOf = (button: BarButton): number => (button.isMain ? 84 : isSign(button) ? 36 : 56);

function Action({ button, isBusy, onPress }: { button: BarButton; isBusy: boolean; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const title = t(button.title);
  const minWidth = widthOf(button);
  if (!isSign(button)) {
    return <Button title={title} height={36} isMain={!!button.isMain} isBusy={isBusy} isDisabled={button.deed === 'none'} onPress={onPress} style={{ paddingHorizontal: space.s, minWidth }} />;
  }
  return (
    <Touchable label={title} hitSlop={{ top: 2, bottom: 2 }} onPress={onPress} style={{ width: minWidth, height: 36, borderRadius: corner.s, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: colours.borderColor }}>
      <MessageCircleMore size={18} color={colours.SubTitleColor} />
    </Touchable>
  );
}

/** A price is never cut off: where the buttons leave little room, a long one is written smaller. */
function priceSize(amount: string, room: number): number {
  // In letters of the large size: the whole digits, and the small ones with their signs.
  const length = 0.56 * (amount.length - 3) + 1.35;
  return Math.min(size.price, Math.floor(room / length));
}

function Bar({ children }: { children: ReactNode }) {
  const colours = useColours();
  const { insets } = useScreen();
  return (
    <View style={{ height: 60 + insets.bottom, paddingBottom: insets.bottom, paddingHorizontal: space.m, gap: space.s, flexDirection: 'row', alignItems: 'center', borderTopWidth: 0.5, borderColor: colours.separatorColor, backgroundColor: colours.ItemBackGroundColor }}>
      {children}
    </View>
  );
}

/** The price, and what can be done: under the listing, and under its model. */
export function TradeBar({ goods, is3D }: { goods: Goods; is3D?: boolean }) {
  const t = useTexts();
  const { width } = useScreen();
  const { run, running, dialogs } = useDeeds(goods);
  const { listing, side, params, isLoaded, isTraded, isGone, isListing, answeredAt } = goods;
  const input: BarInput = { listing, side, params, is3D, now: getCurrentSecond(answeredAt) };
  if (isGone || !isListing || (isLoaded && !(isTraded && hasBar(input)))) return dialogs;

  if (goods.failure) {
    return (
      <Bar>
        <Words size={13} tone="sub" style={{ flex: 1 }}>
          {goods.failure.message || t('load_failed')}
        </Words>
        <Button title={t('try_again')} height={36} onPress={() => void goods.refresh()} />
      </Bar>
    );
  }
  const buttons = buttonsOf(input);
  const room = width - 2 * space.m - buttons.reduce((sum, button) => sum + widthOf(button) + space.s, 0);
  const [first, ...others] = priceLines(input);
  const unit = (isDaily: boolean | undefined) => (isDaily ? t('sale_day') : '');
  const isRange = first?.amount.includes('~');
  return (
    <Bar>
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
              <Price amount={first.amount} unit={unit(first.isDaily)} size={priceSize(first.amount, room)} />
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
        buttons.map((button) => <Action key={button.deed} button={button} isBusy={running === button.deed} onPress={() => run(button.deed)} />)}
      {dialogs}
    </Bar>
  );
}
