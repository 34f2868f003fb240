import { sameId } from '@/core/helpers/sameId';
import { useState } from 'react';
import { View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormScroll } from '@/components/forms/FormPage';
import { PriceInput } from '@/components/forms/PriceInput';
import { Toggle } from '@/components/forms/Toggle';
import { Sheet } from '@/components/overlays/Dialog';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { emit } from '@/core/events';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { dropGone } from '@/trade/actions/gone';
import { assetOf, numberOf, type ListingRecord } from '@/trade/listings/listing';
import { explain } from '@/trade/links/explain';
import { endSelection } from '@/trade/selection/useSelection';
import { amount } from '@/trade/shelf/terms';
import { ItemLine } from '../ItemLine';
import { getSubletSettings, saveSubletSettings, type SubletSettings } from '../api';

/** Parameters of "/SubletChangePrice": the user's own listings for rent. */
export interface SubletPriceParams {
  editData: readonly ListingRecord[];
}

type Row = ListingRecord & Omit<SubletSettings, 'SubletRentPrice' | 'SubletLongRentPrice'> & Prices;
/** The prices as typed. */
interface Prices {
  SubletRentPrice: string;
  SubletLongRentPrice: string;
}

const WAIVER_TIP = 23;
const LONG_RENT = 21;

const asTyped = (price: number | string) => (Number(price) > 0 ? toMoney(price) : '');
const isMissing = (price: string) => !(Number(price) > 0);

/** One row for each listing that has terms for subletting. */
const rowsOf = (listings: readonly ListingRecord[], settings: readonly SubletSettings[]): Row[] =>
  listings.flatMap((listing) => {
    const found = settings.find(({ GoodsNum }) => sameId(GoodsNum, numberOf(listing, 'rent')));
    if (!found) return [];
    const { SubletRentPrice, SubletLongRentPrice } = found;
    return [
      {
        ...listing,
        ...found,
        // Servers may leave out a 0, but need it in the request.
        SupportSublet: found.SupportSublet ?? 0,
        SubletSellerFreeRentDay: found.SubletSellerFreeRentDay ?? 0,
        SubletRentPrice: asTyped(SubletRentPrice),
        SubletLongRentPrice: asTyped(SubletLongRentPrice),
      },
    ];
  });

export default function SubletChangePrice() {
  const { editData } = useParams('/SubletChangePrice');
  const page = usePage();
  const t = useTexts();
  const settings = useApiQuery(
    getSubletSettings,
    editData.map((listing) => numberOf(listing, 'rent')),
    // A lease that ends while the user types doesn't clear the form.
    { quiet: true, fresh: true, keep: true },
  );
  return (
    // Ignores taps outside, which would lose the typed prices.
    <Sheet
      isInScreen
      maskClosable={false}
      title={t('alter_0cd_title')}
      onClose={page.close}
      style={{ height: useScreen().height * 0.75 }}
    >
      {settings.data ? (
        <SubletForm start={rowsOf(editData, settings.data)} />
      ) : settings.failure ? (
        <FailedView failure={settings.failure} />
      ) : (
        <LoadingView />
      )}
    </Sheet>
  );
}

function SubletForm({ start }: { start: Row[] }) {
  const page = usePage();
  const t = useTexts();
  const [rows, setRows] = useState(start);
  const edit = (num: string, change: Partial<Row>) =>
    setRows((now) => now.map((row) => (sameId(row.GoodsNum, num) ? { ...row, ...change } : row)));

  const save = useAction(async () => {
    if (rows.some(({ SubletRentPrice }) => isMissing(SubletRentPrice)))
      return ToastUtil.showText(t('kc_input_rent_money'));
    if (rows.some(({ SubletLongRentPrice }) => isMissing(SubletLongRentPrice)))
      return ToastUtil.showText(t('kc_input_long_rent_money'));
    const nums = rows.map(({ GoodsNum }) => GoodsNum);
    const sent = callApi(saveSubletSettings, {
      Goods: rows.map((row) => ({
        GoodsNum: row.GoodsNum,
        SupportSublet: row.SupportSublet,
        SubletRentPrice: amount(row.SubletRentPrice),
        SubletLongRentPrice: amount(row.SubletLongRentPrice),
        SubletDeposits: row.SubletDeposits,
        SubletSellerFreeRentDay: row.SubletSellerFreeRentDay,
      })),
    });
    await dropGone(sent, {
      ids: nums,
      findLeft: async () => {
        const left = await callApi(getSubletSettings, nums, { quiet: true });
        return nums.filter((num) => left?.some(({ GoodsNum }) => sameId(GoodsNum, num)));
      },
      keep: (left) => setRows((now) => now.filter(({ GoodsNum }) => left.includes(GoodsNum))),
    });
    endSelection(rows.map(assetOf));
    ToastUtil.showText(t('sublet_saved'));
    emit('AlterGoodsPricesNoti', {});
    return page.close();
  });

  return (
    <>
      <FormScroll style={{ flex: 1 }} contentContainerStyle={{ padding: space.l, paddingTop: 0, gap: space.m }}>
        <AppText size={13} tone="sub" style={{ lineHeight: 19 }}>
          {t('alert_0cd_open_tip')}
        </AppText>
        {rows.map((row) => (
          <GoodsRent0CDItem
            key={row.GoodsNum}
            row={row}
            onChange={(change) => edit(row.GoodsNum, change)}
            onWaiver={() => void explain(page, WAIVER_TIP, t('free_rent_price'))}
          />
        ))}
        <AppText size="small" tone="light">
          {t('alert_0cd_open_tip_bottom')}
        </AppText>
      </FormScroll>
      <Button
        commits
        title={t('sure_alter_price')}
        isBusy={save.isBusy}
        isDisabled={!rows.length}
        onPress={() => void save.run()}
        style={{ margin: 15, marginTop: space.s }}
      />
    </>
  );
}

interface ItemProps {
  row: Row;
  onChange: (change: Partial<Row>) => void;
  onWaiver: () => void;
}

function GoodsRent0CDItem({ row, onChange, onWaiver }: ItemProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const num = row.LongRentDay ?? LONG_RENT;
  const isWaived = row.SubletSellerFreeRentDay === 1;
  const openItem = () =>
    page.push('/SKUNew', {
      goodsInfo: { Id: row.GoodsId, GoodsName: row.GoodsName, GoodsImg: row.GoodsImg, Property: row.Property },
      type: 'buy',
    });
  const line = { minHeight: 44, gap: space.m, flexDirection: 'row', alignItems: 'center' } as const;
  const price = (name: keyof Prices, title: string, placeholder: string) => (
    <View style={line}>
      <AppText size={13} tone="sub" style={{ width: 84 }}>
        {title}
      </AppText>
      <PriceInput
        label={title}
        placeholder={placeholder}
        value={row[name]}
        onChangeText={(typed) => onChange({ [name]: typed })}
        style={{ flex: 1 }}
      >
        <AppText size="small" tone="light" style={{ paddingRight: space.m }}>
          {t('kc_unit_price_day')}
        </AppText>
      </PriceInput>
    </View>
  );
  return (
    <View style={{ padding: space.m, gap: space.s, borderRadius: corner.l, backgroundColor: colours.BackGroundColor }}>
      <ItemLine item={row} onOpen={openItem} />
      <View style={line}>
        <AppText size={13} tone="sub" style={{ flex: 1 }}>
          {t('rent_0cd_open')}
        </AppText>
        <Toggle
          label={t('rent_0cd_open')}
          isOn={row.SupportSublet === 1}
          onChange={(isOn) => onChange({ SupportSublet: isOn ? 1 : 0 })}
        />
      </View>
      {price('SubletRentPrice', t('short_term_rental_price'), t('kc_sale_shortRentday_price', { num }))}
      {price('SubletLongRentPrice', t('long_term_rental_price'), t('kc_sale_longRentday_price', { num }))}
      <View style={line}>
        <AppText size={13} tone="sub" style={{ flex: 1 }}>
          {t('yajin')}
        </AppText>
        <AppText size={13} style={tabularNums}>{`${row.SubletDeposits ?? ''}${t('price_unit')}`}</AppText>
      </View>
      <View style={line}>
        <View style={{ flex: 1, gap: space.xs, flexDirection: 'row', alignItems: 'center' }}>
          <AppText size={13} tone="sub">
            {t('free_rent_price')}
          </AppText>
          <Touchable label={`${t('free_rent_price')}: ${t('explain')}`} hitSlop={12} onPress={onWaiver}>
            <CircleHelp size={14} color={colours.LightGrayTitleColor} />
          </Touchable>
        </View>
        <Touchable
          role="checkbox"
          aria-checked={isWaived}
          onPress={() => onChange({ SubletSellerFreeRentDay: isWaived ? 0 : 1 })}
          style={{
            height: 30,
            paddingHorizontal: space.m,
            justifyContent: 'center',
            borderRadius: corner.s,
            borderWidth: 1,
            borderColor: isWaived ? colours.ThemeColor : 'transparent',
            backgroundColor: isWaived ? colours.SubBackGroundColor : colours.TagBackGroundColor,
          }}
        >
          <AppText size="small" tone={isWaived ? 'theme' : 'sub'}>
            {t('one_day_rent')}
          </AppText>
        </Touchable>
      </View>
    </View>
  );
}
