import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { needStock } from '@/trade/actions/checks';
import { isOwn, numberOf, priceOf } from '@/trade/listings/listing';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { settleSubsidy } from '@/trade/payment/subsidy';
import { ConfirmPage } from './confirm/ConfirmPage';
import { ListingCard } from '@/trade/listings/ListingCard';
import { FriendRow } from './gifts/FriendRow';
import { useRecipient } from './gifts/useRecipient';

/** Confirms the purchase of one listing as a gift. */
export default function ConfirmBuyOrder() {
  const page = usePage();
  const { goodsInfo, orderBusiness } = useParams('/ConfirmBuyOrder');
  const t = useTexts();
  const [friend, setFriend] = useRecipient();
  const isGift = orderBusiness === 'gift';
  const price = priceOf(goodsInfo);

  const pay = async () => {
    if (isGift && !friend) return ToastUtil.showText(t('sy_pleasechoosefriend'));
    if (isOwn(goodsInfo)) return ToastUtil.showText(t('sy_cannotbuyyourselfgoods'));
    await needStock(page, goodsInfo);
    if (!(await settleSubsidy(page, numberOf(goodsInfo), price))) return undefined;
    return getGotoCashDesk(page, {
      type: CashDeskType.buy,
      money: toMoney(price),
      goodsNums: [numberOf(goodsInfo)],
      receiverId: friend?.Id,
      goodsImg: goodsInfo.Icon || goodsInfo.GoodsImg,
    });
  };

  return (
    <ConfirmPage agreement="gift" price={price} onPay={pay}>
      <ListingCard listing={goodsInfo} />
      {isGift && <FriendRow friend={friend} onChange={setFriend} />}
    </ConfirmPage>
  );
}
