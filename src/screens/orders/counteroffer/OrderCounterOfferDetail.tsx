import { StyleSheet, View } from 'react-native';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import { ItemRow } from '@/components/goods/ItemRow';
import { specialPropertyOf } from '@/components/goods/labels';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CounterOfferState, type CounterOfferDetail } from '@/core/api/counterOffers';
import { Role } from '@/core/api/orders';
import { toMoney } from '@/core/helpers/money';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { OrderDetailStateView } from '@/trade/orders/OrderDetailStateView';
import { useOrderedForm } from '@/trade/orders/useOrderedForm';
import { OrderDetailView } from '@/trade/orders/OrderDetailView';
import { OrderItemCard } from '@/trade/orders/OrderItemCard';
import { OrderScroll } from '@/trade/orders/OrderScroll';
import { Prompt } from '@/trade/orders/Prompt';
import { ClaimCard, StateCard } from '../detail/cards';
import type { CounterOfferParams } from '../params';
import { useCounterOffer, type LoadedOffer } from './useCounterOffer';
import { useOfferActions } from './useOfferActions';
import { offerFacts, viewCounterOffer } from './viewCounterOffer';

/** One counter-offer, for its buyer or its seller, from the payment to the delivery. */
export default function OrderCounterOfferDetail() {
  const params = useParams('/OrderCounterOfferDetail');
  return <OfferPage key={params.orderId} params={params} />;
}

function OfferPage({ params }: { params: CounterOfferParams }) {
  const loaded = useCounterOffer(params.orderId);
  const { offer, failure } = loaded;
  // A buyer whose offer was refused may make another one.
  const isOver = offer?.State === CounterOfferState.refused || offer?.State === CounterOfferState.cancelled;
  useOrderedForm(isOver ? undefined : offer?.AssetId, '/GoodsBargaining');
  if (offer) return <Loaded params={params} loaded={loaded} offer={offer} />;
  return failure ? <FailedView failure={failure} /> : <PageLoading />;
}

function Loaded({
  params,
  loaded,
  offer,
}: {
  params: CounterOfferParams;
  loaded: LoadedOffer;
  offer: CounterOfferDetail;
}) {
  const t = useTexts();
  const role = Number(params.roleType) === Role.seller ? Role.seller : Role.buyer;
  const view = viewCounterOffer(offer, role, t);
  const inSeconds = view.line.countdownSeconds ?? 0;
  const left = useCountdown(inSeconds > 0 ? { inSeconds, since: loaded.since } : undefined, () => reload());
  const { actions, isBusy, dialogs } = useOfferActions({ offer, params, role, loaded, buttons: view.buttons, left });
  useHeader({ title: view.title });

  return (
    <View style={styles.page}>
      <OrderScroll refresh={loaded.refresh} hasFailed={!!loaded.latestFailure}>
        <StateCard view={view} left={left} />
        {view.claim && <ClaimCard claim={view.claim} />}
        {offerFacts(offer, role, t).map((rows, at) => (
          <OrderDetailView key={at} itemList={rows} />
        ))}
        <Goods offer={offer} game={loaded.game} />
        <Prompt html={loaded.prompt} />
      </OrderScroll>
      <OrderDetailStateView
        orderId={offer.OrderNo}
        buttons={view.buttons}
        actions={actions}
        isBusy={isBusy}
        addTime={view.joined}
        {...(view.reserve !== undefined && {
          priceTitle: `${t('bp_your_base_price_no_price')}${t('colon')}`,
          price: view.reserve,
        })}
      />
      {dialogs}
    </View>
  );
}

/** The item, with the price that was asked and the one that was offered. */
function Goods({ offer, game }: { offer: CounterOfferDetail; game: string }) {
  const t = useTexts();
  const colours = useColours();
  const { AssetPreviewModel: asset, GoodsImg, GoodsName, AssetId } = offer;
  return (
    <OrderItemCard item={{ GoodsId: asset?.GoodsId, AssetId, GoodsImg, GoodsName }} game={game}>
      <ItemRow
        name={GoodsName}
        picture={{ goodsPic: GoodsImg, gameId: game, propertyList: asset?.Property }}
        facts={asset}
        special={asset && specialPropertyOf(asset, t)}
      >
        <View style={styles.prices}>
          <AppText tone="light" style={[tabularNums, styles.old]}>
            {`${RMB}${toMoney(offer.OriginalPrice)}`}
          </AppText>
          <ArrowRight size={14} color={colours.LightGrayTitleColor} />
          <Price amount={offer.Price} size="large" />
        </View>
      </ItemRow>
    </OrderItemCard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  prices: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  old: { textDecorationLine: 'line-through' },
});
