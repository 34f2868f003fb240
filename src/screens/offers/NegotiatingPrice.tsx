import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { useHeader } from '@/components/layout/useHeader';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { CS2, useGame } from '@/core/account/selectedGame';
import {
  BargainStatus,
  getBargain,
  getBargainMessages,
  nameBargainPrice,
  sendBargainMessage,
  type BargainingMsgTemplate,
} from '@/core/api/bargaining';
import { getAssetPreviews } from '@/core/api/market';
import { getTip } from '@/core/api/tips';
import { emit } from '@/core/events';
import { removeHtmlTags } from '@/core/helpers/html';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction, useApiQuery, usePagedList } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { unlessLeft } from '@/trade/actions/checks';
import type { ListingRecord } from '@/trade/listings/listing';
import { carryOut } from '@/trade/payment/movements';
import { bargainIdOf, isOver, sideNumber } from './bargain';
import { BargainingTemplateSheet } from './BargainingTemplateSheet';
import { Messages, type ShownMessage } from './Messages';
import { OfferedItem } from './OfferedItem';
import { PriceCard } from './PriceCard';

const PAGE = 100;
const ASKING = 39;

/** Buyer and seller name prices for a listing, and send each other ready-made messages. One screen for both of them. */
export default function NegotiatingPrice() {
  const { goodsInfo, bargainInfo, role = 'buyer', naviTitle, showPay = true } = useParams('/NegotiatingPrice');
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const game = useGame();
  const isBuyer = role === 'buyer';

  const goodsNum = goodsInfo?.GoodsNum;
  const firstId = bargainIdOf(bargainInfo);
  // A listing's conversation begins with the first message. From then on it has a number.
  const [known, setKnown] = useState(firstId);
  const bargain = useApiQuery(getBargain, known ? { BargainingId: known } : { goodsNum }, { keep: true, fresh: true });
  const record = bargain.data ?? bargainInfo ?? {};
  const id = bargainIdOf(bargain.data) || known;

  const listed = record.GoodsInfo ?? undefined;
  const assetId = String(listed?.AssetId ?? goodsInfo?.AssetId ?? '');
  const facts = useApiQuery(
    getAssetPreviews,
    { SteamGameId: game, AssetIds: [assetId] },
    { when: !!assetId, quiet: true, keep: true, empty: [] },
  ).data?.[0];
  // A counter-offer isn't a listing, though it names one.
  const source = goodsInfo?.SellingPrice === undefined ? listed : goodsInfo;
  const GoodsImg = source?.GoodsImg || record.Img || listed?.Img;
  const listing = source && ({ ...source, GoodsImg, ...facts } as ListingRecord);

  const list = usePagedList(
    getBargainMessages,
    { BargainingId: id || goodsNum },
    {
      idOf: ({ place }: ShownMessage) => place,
      rowsOf: (page) => page?.PageResult?.map((message, at) => ({ ...message, place: `${at} ${message.CreateTime}` })),
      pageSize: PAGE,
      scope: goodsNum ?? firstId,
      when: !!bargain.data,
      quiet: true,
    },
  );
  /** Messages that the server didn't send. */
  const [lost, setLost] = useState<readonly ShownMessage[]>([]);

  const reload = async () => {
    if (id !== known) setKnown(id);
    else await bargain.refresh();
    await list.refresh({ quiet: true });
  };
  const sent = () => {
    emit(isBuyer ? 'BuyerBargainingMsgSent' : 'SellerBargainingMsgSent');
    void reload();
  };
  const BusinessNo = (isBuyer ? (goodsNum ?? listed?.GoodsNum) : id) || undefined;
  const Type = sideNumber(role);

  const name = (Price: string) => carryOut(nameBargainPrice, { Type, Price, BusinessNo }).then(sent);
  const [isChoosing, setChoosing] = useState(false);
  const say = useAction(async ({ ID, Content }: BargainingMsgTemplate) => {
    setChoosing(false);
    const answer = await callApi(sendBargainMessage, { Type, MsgTemplateId: ID, BusinessNo });
    if (answer?.SendFlag) return sent();
    const message: ShownMessage = {
      place: `lost ${lost.length}`,
      RoleType: Type,
      Content,
      CreateTime: '',
      IsDiffTime: false,
      FailureMsg: true,
    };
    return setLost([...lost, message]);
  });

  const [tip, setTip] = useState<{ type: number; text: string }>();
  const explain = useAction(async (type: number) => {
    const { tipContent } = await unlessLeft(callApi(getTip, { tipType: type }));
    const text = removeHtmlTags(tipContent, { preserveSpace: true, preserveNewlines: true, maxConsecutiveNewlines: 1 });
    setTip({ type, text: text.trim() });
  });

  const partner = isBuyer ? record.SellerName : record.BuyerName;
  useHeader({ title: partner || naviTitle || t('bargain_title') });

  const isAgreed = record.Status === BargainStatus.agreed;
  const pay = () =>
    listing &&
    Router.navigate('/GoodsBargaining', {
      goodsInfo: listing,
      buyerPrice: isAgreed ? toMoney(record.BuyerPrice) : undefined,
    });
  const openOffers = () =>
    isBuyer
      ? Router.navigate('/OrderCounterOfferListController', { roleType: 0, orderType: [4] })
      : Router.navigate('/Sell', { selectPos: game === CS2 ? 3 : 2 });
  const isClosed = isOver(record);
  const isSilent = !bargain.data || isClosed || (!isBuyer && isAgreed);

  if (bargain.failure) return <FailedView failure={bargain.failure} onRetry={() => void bargain.refresh()} />;
  if (!bargain.data && !goodsInfo && !bargainInfo?.GoodsName) return <LoadingView />;
  return (
    <View style={styles.page}>
      <View style={styles.top}>
        <OfferedItem
          name={goodsInfo?.GoodsName ?? record.GoodsName ?? listed?.GoodsName}
          price={listing?.SellingPrice ?? record.SellingPrice}
          goodsPic={goodsInfo?.Icon || record.Img || listed?.Img || goodsInfo?.GoodsImg}
          propertyList={facts?.Property ?? record.Property}
          CDTime={record.CDTime ?? goodsInfo?.CDTime}
          facts={facts}
        >
          <Touchable
            disabled={!listing}
            onPress={() => listing && Router.push('/NegotiatingPriceSKUContainer', { goodsInfo: listing })}
            style={styles.link}
          >
            <AppText size={13} tone="theme">
              {t('bargain_market')}
            </AppText>
          </Touchable>
        </OfferedItem>
        <PriceCard
          bargain={record}
          role={role}
          onEdit={
            bargain.data && (isBuyer || !isAgreed)
              ? () => Router.push('/NegotiatingPriceInput', { role, onPrice: name })
              : undefined
          }
          onPay={isBuyer && isAgreed ? pay : undefined}
          onExplain={(type) => void explain.run(type)}
        />
      </View>
      <Messages list={list} lost={lost} role={role} onRefresh={reload} onRead={() => emit('refreshBargainPriceList')} />
      <View
        style={[
          styles.bar,
          {
            paddingBottom: insets.bottom + space.s,
            borderColor: colours.separatorColor,
            backgroundColor: colours.ItemBackGroundColor,
          },
        ]}
      >
        <View style={styles.buttons}>
          {isBuyer && showPay && (
            <Button title={t('bargain_pay')} height={36} isDisabled={isClosed || !listing} onPress={pay} />
          )}
          <Button title={t('bargain_list')} isMain={false} height={36} onPress={openOffers} />
        </View>
        <Touchable
          disabled={isSilent || say.isBusy}
          onPress={() => setChoosing(true)}
          style={[styles.say, { backgroundColor: colours.TagBackGroundColor }, isSilent && styles.silent]}
        >
          <AppText tone="light">{t('bargain_say')}</AppText>
        </Touchable>
      </View>
      <BargainingTemplateSheet
        role={role}
        isOpen={isChoosing}
        tapReply={(template) => void say.run(template)}
        closeClick={() => setChoosing(false)}
      />
      <CommonAlert
        visible={!!tip}
        title={t(tip?.type === ASKING ? 'bargain_how_to_ask' : 'bargain_how_to_offer')}
        message={tip?.text}
        textAlign="left"
        messageTop={24}
        sure={t('got_it')}
        sureClick={() => setTip(undefined)}
        closeClick={() => setTip(undefined)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  top: { padding: space.m, paddingBottom: 0, gap: space.s },
  link: { minHeight: 24, justifyContent: 'center' },
  bar: { paddingTop: space.s, paddingHorizontal: space.m, gap: space.s, borderTopWidth: 0.5 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  say: { height: 42, paddingHorizontal: space.l, justifyContent: 'center', borderRadius: corner.full },
  silent: { opacity: 0.5 },
});
