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
import { corner, tabularNums, space } from '@/core/theme/design';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { tryAgain } from '@/core/net/queries';
import { useOwnOrder } from '@/trade/orders/ownOrder';
import { useIsBeingPaid } from '@/trade/payment/openPayments';
import { buttonsOf, hasBar, priceLines, type BarButton, type BarInput } from './bar';
import { openItem } from './GoodsHeader';
import type { TradeActions } from './useTradeActions';
import type { Goods } from './useGoods';

/** Whether the button has an icon instead of a title. */
const isSign = ({ title }: BarButton) => title === 'talk_price';
const widthOf = (button: BarButton): number => (button.isMain ? 72 : isSign(button) ? 36 : 52);
const row = { flexDirection: 'row', gap: space.s } as const;

interface ActionProps {
  button: BarButton;
  isBusy: boolean;
  isDisabled: boolean;
  onPress: () => void;
}

function Action({ button, isBusy, isDisabled, onPress }: ActionProps) {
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
        isDisabled={isDisabled}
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

interface OfferProps {
  input: BarInput;
  /** Until the listing has loaded, placeholders replace the buttons. */
  isLoaded: boolean;
  actions: TradeActions;
}

function Offer({ input, isLoaded, actions }: OfferProps) {
  const t = useTexts();
  const buttons = buttonsOf(input);
  const [price, ...others] = priceLines(input);
  const unit = (isDaily: boolean | undefined) => (isDaily ? t('sale_day') : '');
  return (
    <BottomBar>
      {/* The buttons wrap below the price if they don't fit beside it, and fill that line. */}
      <View style={{ gap: space.s, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' }}>
        <View style={{ flexGrow: 1000, gap: 1 }}>
          {price && (
            <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 4 }}>
              {!!price.label && (
                <AppText size="small" tone="light">
                  {t(price.label)}
                </AppText>
              )}
              {/^\d+\.\d\d$/.test(price.amount) ? (
                <Price amount={price.amount} unit={unit(price.isDaily)} size="head" />
              ) : (
                <AppText size="large" bold tone="price" numberOfLines={1} style={tabularNums}>
                  {`${RMB}${price.amount}${unit(price.isDaily)}`}
                </AppText>
              )}
            </View>
          )}
          {others.map(({ label, amount, isDaily }) => (
            <AppText key={label} size="small" tone="sub" numberOfLines={1} style={tabularNums}>
              {`${label ? t(label) : ''} ${RMB}${amount}${unit(isDaily)}`}
            </AppText>
          ))}
        </View>
        {/* On phones, a growing row of growing buttons would always wrap onto a line of its own. */}
        <View style={{ flexGrow: 1 }}>
          {isLoaded ? (
            <View style={row}>
              {buttons.map((button) => (
                <Action
                  key={button.action}
                  button={button}
                  {...actions.stateOf(button.action)}
                  onPress={() => actions.run(button.action)}
                />
              ))}
            </View>
          ) : (
            <Skeleton style={row}>
              {buttons.map((button) => (
                <Bone key={button.action} width={widthOf(button)} height={36} style={{ flexGrow: 1 }} />
              ))}
            </Skeleton>
          )}
        </View>
      </View>
    </BottomBar>
  );
}

/** Shown when the listing was ordered or taken off sale. The rest of the page stays. */
function Gone({ goods, ordered }: { goods: Goods; ordered: ReturnType<typeof useOwnOrder>['page'] }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  // When the item type's page has opened this one, returns to it.
  const seeOthers = () => (goods.params.from === 'SKU' ? Router.backToPage('/SKUNew') : openItem(goods));
  const Icon = ordered ? PackageCheck : PackageX;
  return (
    <BottomBar>
      <Icon size={20} color={ordered ? colours.ThemeColor : colours.LightGrayTitleColor} />
      <AppText size={13} tone="sub" accessibilityRole="alert" style={{ flex: 1 }}>
        {t(ordered ? 'listing_ordered' : goods.isOurs ? 'own_gone' : 'listing_gone')}
      </AppText>
      {ordered ? (
        <Button title={t('see_order')} height={36} onPress={() => page.push(...(ordered as [never, never]))} />
      ) : (
        !goods.isOurs && <Button title={t('see_others')} height={36} onPress={seeOthers} />
      )}
    </BottomBar>
  );
}

interface TradeBarProps extends Pick<BarInput, 'is3D' | 'isInGame'> {
  goods: Goods;
  actions: TradeActions;
}

/** The price and the buttons to trade, or why there are none. Also used below the 3D model and the game. */
export function TradeBar({ goods, actions, ...page }: TradeBarProps) {
  const t = useTexts();
  const { listing, side, params, isLoaded, isTraded, isGone, failure, answeredAt } = goods;
  const input: BarInput = { listing, side, params, ...page, now: getCurrentSecond(answeredAt) };
  const order = useOwnOrder(goods, isGone && !goods.isOurs);
  const isBeingPaid = useIsBeingPaid({ goodsNums: [goods.num] });
  const problem = isGone ? order.failure : failure;
  // While the user's payment is being confirmed, the listing mustn't look sold, or they might buy another one.
  if (isBeingPaid)
    return (
      <BottomBar>
        <Button title={t('pay_confirming')} isDisabled />
      </BottomBar>
    );
  if (order.isLoading)
    return (
      <BottomBar>
        <Skeleton>
          <Bone height={36} />
        </Skeleton>
      </BottomBar>
    );
  if (problem)
    return (
      <BottomBar>
        <AppText size={13} tone="sub" style={{ flex: 1 }}>
          {problem.message || t('load_failed')}
        </AppText>
        <Button title={t('try_again')} height={36} onPress={() => tryAgain(isGone ? undefined : goods.refresh)} />
      </BottomBar>
    );
  if (isGone) return <Gone goods={goods} ordered={order.page} />;
  if (!isTraded || (isLoaded && !hasBar(input))) return null;
  return <Offer input={input} isLoaded={isLoaded} actions={actions} />;
}
