import { View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import Info from 'lucide-react-native/icons/info';
import { Price } from '@/components/text/Price';
import { RowGroup } from '@/components/forms/SettingRows';
import { ServerHtml } from '@/components/text/ServerHtml';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { getTip } from '@/core/api/tips';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { tabularNums, space, useScreen } from '@/core/theme/design';
import { removeHtmlTags } from '@/core/helpers/html';
import { compareMoney, toMoney } from '@/core/helpers/money';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { needStock } from '@/trade/actions/checks';
import { isOwn, numberOf, priceOf } from '@/trade/listings/listing';
import { ReceiverRow } from '@/trade/accounts/ReceiverRow';
import { useReceiver } from '@/trade/accounts/useReceiver';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { ConfirmPage } from './confirm/ConfirmPage';
import { gameOf } from '@/trade/listings/item';
import { useGameOf } from '@/core/account/selectedGame';
import { ListingCard } from '@/trade/listings/ListingCard';

/** Confirms the purchase of an item in its cool-down: a pre-sale, or the resale of one. */
export default function ConfirmPreSellOrder() {
  const page = usePage();
  const { goodsInfo } = useParams('/ConfirmPreSellOrder');
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const terms = useApiQuery(getTip, { tipType: 37 }).data?.tipContent;
  const rule = useApiQuery(getTip, { tipType: 38 }).data?.tipContent;
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const [receiver, setReceiver] = useReceiver();

  const gameId = useGameOf(gameOf(goodsInfo));
  const isResale = goodsInfo.TradeType === 7;
  const price = priceOf(goodsInfo);
  const deposit = toMoney(goodsInfo.Deposit);
  const hasFee = compareMoney(goodsInfo.TransferFee, 0) > 0;
  const fee = toMoney(hasFee ? goodsInfo.TransferFee : 0);
  const bond = isResale ? t('deposit_and_fee', { deposit, fee }) : t('with_deposit', { deposit });

  const explain = () =>
    page.tell({
      message: removeHtmlTags(rule, { preserveSpace: true, preserveNewlines: true, maxConsecutiveNewlines: 1 }),
      textAlign: 'left',
    });
  const pay = async () => {
    if (accounts.length > 1 && !receiver?.SteamId) return ToastUtil.showText(t('choose_receiver'));
    const isSure =
      !isResale ||
      (await page.ask({
        title: t('wenxintishi'),
        message: [hasFee && t('resale_fee_notice'), t('resale_notice')].filter(Boolean).join('\n'),
        textAlign: 'left',
        sure: t('sy_go_to_pay'),
      }));
    if (!isSure) return undefined;
    if (isOwn(goodsInfo)) return ToastUtil.showText(t('sy_cannotbuyyourselfgoods'));
    if (!isResale) await needStock(page, goodsInfo);
    return getGotoCashDesk(page, {
      type: isResale ? CashDeskType.buyResale : CashDeskType.buyPreSale,
      money: toMoney(price),
      goodsNums: [numberOf(goodsInfo)],
      goodsImg: goodsInfo.Icon || goodsInfo.GoodsImg,
      deposit,
      transferFee: toMoney(goodsInfo.TransferFee),
      gameId,
      receiver,
    });
  };

  return (
    <ConfirmPage agreement="presell" price={price} terms={bond} onPay={pay}>
      <ListingCard
        listing={goodsInfo}
        showsCoolDown
        note={
          isResale ? (
            <View style={{ marginTop: space.m, gap: space.xs, flexDirection: 'row', alignItems: 'center' }}>
              <Info size={14} color={colours.PriceColor} />
              <AppText size="small" tone="price">
                {t('os_re_sale_goods')}
              </AppText>
            </View>
          ) : undefined
        }
      />
      <RowGroup>
        <View
          style={{
            minHeight: 62,
            paddingHorizontal: space.l,
            gap: space.m,
            flexDirection: 'row',
            alignItems: 'center',
          }}
        >
          <Touchable
            disabled={!rule}
            onPress={() => void explain()}
            style={{ flexGrow: 1, gap: space.xs, flexDirection: 'row', alignItems: 'center' }}
          >
            <AppText size={15}>{t('payable_amount')}</AppText>
            {!!rule && <CircleHelp size={15} color={colours.LightGrayTitleColor} />}
          </Touchable>
          <View style={{ flexShrink: 1, gap: 2, alignItems: 'flex-end' }}>
            <Price amount={price} size={18} />
            <AppText size="small" tone="light" align="right" style={tabularNums}>
              {bond}
            </AppText>
          </View>
        </View>
        {accounts.length > 1 && <ReceiverRow receiver={receiver} onChange={setReceiver} />}
      </RowGroup>
      {!!terms && (
        <View style={{ paddingHorizontal: space.xs }}>
          <ServerHtml html={terms} width={width - 2 * space.l} />
        </View>
      )}
    </ConfirmPage>
  );
}
