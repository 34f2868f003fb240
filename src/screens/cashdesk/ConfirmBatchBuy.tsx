import { hasId, type Id } from '@/core/helpers/sameId';
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { List } from '@/platform/list';
import type { ListHandle } from '@/platform/list/types';
import PackageX from 'lucide-react-native/icons/package-x';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { BottomBar } from '@/components/layout/BottomBar';
import { Button } from '@/components/buttons/Button';
import { DropdownButton } from '@/components/buttons/DropdownButton';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { CommonListViewFooter, Placeholder } from '@/components/states/placeholders';
import { Price } from '@/components/text/Price';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { tabularNums, space } from '@/core/theme/design';
import { sum, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { needAllInStock } from '@/trade/actions/checks';
import { numberOf, priceOf } from '@/trade/listings/listing';
import { useMarkTaps } from '@/trade/listings/useMarkTaps';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { useOnceOrdered } from '@/trade/payment/usePaymentEnd';
import { ListItem } from './batch/ListItem';
import { sorted, sortsFor, type BatchSort } from './batch/sorts';
import { FriendRow } from './gifts/FriendRow';
import { useRecipient } from './gifts/useRecipient';

/** The listings of a batch buy. Single ones can be removed before the payment. */
export default function ConfirmBatchBuy() {
  const page = usePage();
  const { goodsInfo, goodsList, colorsGroup, supportWear, present, selectedOn } = useParams('/ConfirmBatchBuy');
  const colours = useColours();
  const t = useTexts();
  const [rows, setRows] = useState(goodsList);
  const [sort, setSort] = useState<BatchSort>();
  const [open, setOpen] = useState<Id>();
  const [friend, setFriend] = useRecipient();
  const list = useRef<ListHandle>(null);
  const marks = useMarkTaps();
  useOnceOrdered(() => Router.close(page.key, selectedOn));
  useHeader({ title: t(present ? 'batch_gift' : 'sy_batchbuy') });

  const sorts = sortsFor(supportWear);
  const total = sum(...rows.map((listing) => priceOf(listing)));
  const preSales = rows.filter(({ CDTime }) => CDTime).length;

  const pay = useAction(async () => {
    if (present && !friend) return ToastUtil.showText(t('choose_recipient'));
    setOpen(undefined);
    await needAllInStock(page, rows, (gone) => setRows(rows.filter((listing) => !hasId(gone, numberOf(listing)))));
    await getGotoCashDesk(page, {
      type: CashDeskType.buy,
      money: toMoney(total),
      goodsList: rows,
      goodsNums: rows.map((listing) => numberOf(listing)),
      receiverId: friend?.Id,
      goodsImg: goodsInfo.GoodsImg,
    });
  });

  return (
    <View style={{ flex: 1 }}>
      {present && (
        <View style={{ padding: space.m, paddingBottom: 0 }}>
          <FriendRow friend={friend} onChange={setFriend} />
        </View>
      )}
      <View
        style={{ height: 48, paddingHorizontal: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center' }}
      >
        <AppText size={15} bold numberOfLines={2} style={{ flex: 1 }}>
          {goodsInfo.GoodsName}
        </AppText>
        <DropdownButton
          title={t(sort ?? 'sy_sort')}
          colour={sort && colours.ThemeColor}
          choices={sorts.map((each) => t(each))}
          selected={sort && sorts.indexOf(sort)}
          onChoose={(index) => {
            setSort(sorts[index]);
            setOpen(undefined);
            setRows(sorted(rows, sorts[index]!));
            list.current?.scrollToOffset({ offset: 0, animated: false });
          }}
        />
      </View>
      <List
        ref={list}
        data={rows}
        keyExtractor={(listing) => String(numberOf(listing))}
        ListEmptyComponent={
          <Placeholder
            icon={PackageX}
            title={t('none_left_to_buy')}
            button={t('choose_others')}
            onPress={() => Router.pop()}
          />
        }
        ListFooterComponent={<CommonListViewFooter state={rows.length ? 'end' : 'hidden'} />}
        renderItem={({ item, index }) => {
          const num = numberOf(item);
          return (
            <SwipeRow
              key={String(num)}
              actions={[
                {
                  label: t('take_out', { price: toMoney(priceOf(item)) }),
                  icon: Trash2,
                  isInput: true,
                  onPress: () => {
                    setOpen(undefined);
                    setRows(rows.filter((row) => row !== item));
                  },
                },
              ]}
              isOpen={open === num}
              onChange={(isOpen) => setOpen(isOpen ? num : undefined)}
              showsHint={index === 0 && rows === goodsList}
            >
              <ListItem listing={item} colorsGroup={colorsGroup} onMark={marks.tap} />
              <CommonSeparator />
            </SwipeRow>
          );
        }}
      />
      {rows.length > 0 && (
        <BottomBar>
          <View style={{ flex: 1 }}>
            <AppText size="small" tone="light" numberOfLines={1} style={tabularNums}>
              {t('count_items', { count: rows.length })}
              {preSales > 0 && ` · ${t('with_presales', { count: preSales })}`}
            </AppText>
            <Price amount={total} size={20} />
          </View>
          <Button
            title={t('os_pay_now')}
            height={40}
            isBusy={pay.isBusy}
            onPress={() => void pay.run()}
            style={{ minWidth: 112 }}
          />
        </BottomBar>
      )}
      {marks.told}
    </View>
  );
}
