import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Touchable } from '@/components/buttons/Touchable';
import { Chip } from '@/components/filter/Chips';
import { PriceInput } from '@/components/forms/PriceInput';
import { TextField, type TextFieldProps } from '@/components/forms/TextField';
import { Toggle } from '@/components/forms/Toggle';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import type { ShelfPreference } from '@/core/api/shelving';
import { chooseDays, leaveDays, typeDays, typeLongRent, typeRent, type LeaseLimits, type RowChange } from './edits';
import { isForRent, isForSale, leastDeposit, ordinaryClaims, presetDays, type ShelfItem } from './item';
import { hasLongRent } from './merging';

/** The limits, settings and handlers for editing a row's terms. All rows share them. */
export interface ShelfEditor {
  limits: LeaseLimits;
  preference: ShelfPreference;
  /** The lender's share of the deposit, such as "90%". */
  claimRate: string;
  edit: (row: ShelfItem, change: (now: ShelfItem) => RowChange) => void;
  onClaims: (row: ShelfItem) => void;
  onFreeRentTip: () => void;
  onDescribe: (row: ShelfItem) => void;
  /** Called when the deposit's field is blurred, to refuse a deposit below the platform's minimum. */
  onLeaveDeposit: (row: ShelfItem) => void;
  /** Called when the user types a sale price. */
  onTypePrice?: () => void;
  /** For pre-sales: the bond as a percentage of the price, a function that computes it, and its explanation. */
  bond?: { ratio: number | string; of: (price: string) => string; onTip: () => void };
}

/** A row of the form, with a title and a field or choice. */
function Line({
  title,
  start,
  isMarked,
  children,
}: {
  title: string;
  start?: ReactNode;
  isMarked?: boolean;
  children: ReactNode;
}) {
  const colours = useColours();
  return (
    <View style={[styles.line, { borderColor: isMarked ? CommonE6432D : colours.separatorColor }]}>
      <View style={styles.title}>
        <AppText size={13} tone="sub">
          {title}
        </AppText>
        {start}
      </View>
      {children}
    </View>
  );
}

function Hint({ label, onPress }: { label: string; onPress: () => void }) {
  const colours = useColours();
  return (
    <Touchable label={label} hitSlop={12} onPress={onPress}>
      <CircleHelp size={15} color={colours.LightGrayTitleColor} />
    </Touchable>
  );
}

/** A price field with its unit. */
function Amount({ unit, ...field }: TextFieldProps & { unit: string }) {
  return (
    <View style={styles.amount}>
      <PriceInput
        kind="plain"
        start={null}
        size="text"
        hidesClear
        align="right"
        {...field}
        style={{ flex: 1, height: 40 }}
        inputStyle={!!field.value && { fontWeight: '600' }}
      />
      <AppText size={13} tone="sub">
        {unit}
      </AppText>
    </View>
  );
}

interface TermsProps {
  row: ShelfItem;
  editor: ShelfEditor;
}

function SaleTerms({ row, editor }: TermsProps) {
  const t = useTexts();
  const { edit, bond } = editor;
  const unit = t('price_unit').trim();
  return (
    <>
      <Line title={t('kc_sale_price')}>
        <Amount
          label={`${t('kc_sale_price')}, ${row.GoodsName}`}
          placeholder={t('kc_input_price')}
          unit={unit}
          value={row.SellPrice}
          onChangeText={(SellPrice) => {
            editor.onTypePrice?.();
            edit(row, () => ({ SellPrice, ...(bond && { PreSaleDeposit: bond.of(SellPrice) }) }));
          }}
        />
      </Line>
      {bond && (
        <Line title={t('kc_earnest_money')} start={<Hint label={t('earnest_money_what')} onPress={bond.onTip} />}>
          <View style={[styles.amount, { height: 40 }]}>
            <AppText
              tone={row.PreSaleDeposit ? 'main' : 'light'}
              align="right"
              numberOfLines={1}
              style={[tabularNums, { flex: 1 }]}
            >
              {row.PreSaleDeposit || t('kc_earnest_rate_tip', { rate: bond.ratio })}
            </AppText>
            <AppText size={13} tone="sub">
              {unit}
            </AppText>
          </View>
        </Line>
      )}
    </>
  );
}

/** Selects the longest lease: a preset, or any number of days within the limits. */
function Days({ row, editor }: TermsProps) {
  const colours = useColours();
  const t = useTexts();
  const { limits, preference, edit } = editor;
  const terms = { ...limits, preference };
  return (
    <View style={styles.days}>
      {presetDays.map((days) => (
        <Chip
          key={days}
          isOnly
          title={t('kc_num_day', { num: days })}
          isOn={!row.isCustomDays && !row.RentCustomMaxDay && Number(row.RentMaxDay) === days}
          onPress={() => edit(row, (now) => chooseDays(now, days, terms))}
          style={styles.day}
        />
      ))}
      <TextField
        kind="plain"
        hidesClear
        align="center"
        size="small"
        keyboardType="number-pad"
        label={`${t('kc_rental_days')}, ${t('sy_zidingyi')}`}
        placeholder={t('sy_zidingyi')}
        value={row.isCustomDays ? t('kc_num_day', { num: row.RentCustomMaxDay }) : row.RentCustomMaxDay}
        onFocus={() => edit(row, () => ({ isCustomDays: false }))}
        onChangeText={(typed) => edit(row, (now) => (now.isCustomDays ? {} : typeDays(now, typed, terms)))}
        onBlur={() => edit(row, (now) => leaveDays(now, limits))}
        style={[
          styles.day,
          styles.typedDay,
          {
            backgroundColor: row.isCustomDays ? colours.TradeWayItemSelectBackGroundColor : colours.TagBackGroundColor,
          },
        ]}
        inputStyle={row.isCustomDays && { color: colours.TradeWayItemSelectTextColor }}
      />
    </View>
  );
}

function RentTerms({ row, editor }: TermsProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { limits, preference, claimRate, edit } = editor;
  const terms = { ...limits, preference };
  const num = limits.LongRentDay;
  const isMarked = row.isSupportFreeDeposits === false;
  const isOrdinary = row.ClaimType === ordinaryClaims;
  const perDay = t('kc_unit_price_day');
  return (
    <>
      <Line title={t('kc_rental_days')}>
        <Days row={row} editor={editor} />
      </Line>
      <Line title={t('short_term_rental_price')}>
        <Amount
          label={`${t('short_term_rental_price')}, ${row.GoodsName}`}
          placeholder={t('kc_sale_shortRentday_price', { num })}
          unit={perDay}
          value={row.RentPrice}
          onChangeText={(typed) => edit(row, (now) => typeRent(now, typed, terms))}
        />
      </Line>
      {hasLongRent(row, num) && (
        <Line title={t('long_term_rental_price')} isMarked={isMarked}>
          <Amount
            label={`${t('long_term_rental_price')}, ${row.GoodsName}`}
            placeholder={t('kc_sale_longRentday_price', { num })}
            unit={perDay}
            value={row.LongRentPrice}
            onChangeText={(typed) => edit(row, (now) => typeLongRent(now, typed))}
          />
        </Line>
      )}
      <Line title={t('yajin')} isMarked={isMarked}>
        <Amount
          label={`${t('yajin')}, ${row.GoodsName}`}
          placeholder={t('kc_deposit_more_than_reference_price', { price: leastDeposit(row) })}
          unit={t('price_unit').trim()}
          value={row.RentDeposits}
          onChangeText={(RentDeposits) => edit(row, () => ({ RentDeposits }))}
          onBlur={() => editor.onLeaveDeposit(row)}
        />
      </Line>
      <Line
        title={t('deposit_claims_title')}
        start={
          <Hint
            label={t('kc_rental_service_agreement')}
            onPress={() => page.push('/HelpByTypeDetails', { title: t('kc_rental_service_agreement'), contentNo: 103 })}
          />
        }
      >
        <Touchable
          label={`${t('deposit_claims_title')}, ${t(isOrdinary ? 'ordinary_claims' : 'deposit_claims')}`}
          onPress={() => editor.onClaims(row)}
          style={styles.claims}
        >
          <View style={{ flexShrink: 1 }}>
            <AppText size={13} align="right">
              {t(isOrdinary ? 'ordinary_claims' : 'deposit_claims')}
            </AppText>
            <AppText size={11} tone="light" align="right">
              {isOrdinary ? t('ordinary_claims_tip') : t('deposit_claims_tip', { rate: claimRate })}
            </AppText>
          </View>
          <ChevronRight size={16} color={colours.LightGrayTitleColor} />
        </Touchable>
      </Line>
      <Line
        title={t('sublease_is_support')}
        start={
          <Touchable
            hitSlop={12}
            onPress={() => page.push('/HelpByTypeDetails', { title: t('helper_center'), contentNo: 121 })}
          >
            <AppText size="small" tone="theme">
              {t('what_sublease')}
            </AppText>
          </Touchable>
        }
      >
        <View style={styles.end}>
          <Toggle
            label={t('sublease_is_support')}
            isOn={row.SupportSublet}
            onChange={(SupportSublet) => edit(row, () => ({ SupportSublet }))}
          />
        </View>
      </Line>
      {row.SupportSublet && (
        <Line title={t('free_rent_price')} start={<Hint label={t('free_rent_price')} onPress={editor.onFreeRentTip} />}>
          <View style={styles.end}>
            <Chip
              title={t('one_day_rent')}
              isOn={Number(row.SubletSellerFreeRentDay) === 1}
              onPress={() =>
                edit(row, (now) => ({ SubletSellerFreeRentDay: Number(now.SubletSellerFreeRentDay) === 1 ? 0 : 1 }))
              }
              style={{ paddingHorizontal: space.m }}
            />
          </View>
        </Line>
      )}
    </>
  );
}

/** The form for a row's terms. Its fields depend on whether the item is for sale, for rent or both. */
export const ItemSaleRentSelectView = ({ row, editor }: TermsProps) => (
  <>
    {isForSale(row) && <SaleTerms row={row} editor={editor} />}
    {isForRent(row) && <RentTerms row={row} editor={editor} />}
  </>
);

const styles = StyleSheet.create({
  line: {
    minHeight: 48,
    paddingVertical: space.xs,
    columnGap: space.m,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    borderTopWidth: 0.5,
  },
  title: { minHeight: 28, marginRight: 'auto', gap: space.xs, flexDirection: 'row', alignItems: 'center' },
  amount: { flex: 1, minWidth: 150, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  days: { gap: 6, flexDirection: 'row' },
  day: { minWidth: 50, height: 30, paddingHorizontal: space.xs },
  typedDay: { width: 64, paddingHorizontal: 0, borderRadius: corner.s },
  claims: {
    flex: 1,
    minWidth: 170,
    minHeight: 40,
    gap: space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  end: { minHeight: 40, justifyContent: 'center' },
});
