import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Chip } from '@/components/filter/Chips';
import { useBlurWithKeyboard } from '@/components/forms/useBlurWithKeyboard';
import { TextField } from '@/components/forms/TextField';
import { Toggle } from '@/components/forms/Toggle';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { emit } from '@/core/events';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import type { ShelfPreference } from '@/core/api/shelving';
import { saveShelfPreference } from './api';
import { leaseOf, leases, rangeOf, readRate, settleRate, type RateName } from './preferences';

export interface PreferenceSettingParams {
  /** The current preferences; empty until they have loaded. */
  value?: ShelfPreference;
}

const styles = [
  ['sale', [1]],
  ['os_rent_out', [2]],
  ['kc_rent_or_sale', [1, 2]],
] as const satisfies readonly (readonly [TextKey, readonly number[]])[];

/** The user's defaults for new listings. */
export default function PreferenceSetting() {
  const colours = useColours();
  const t = useTexts();
  const page = usePage();
  const { value = {} } = useParams('/PreferenceSetting') ?? {};
  const [types, setTypes] = useState<readonly number[]>(() =>
    value.DefaultTradeType?.length ? value.DefaultTradeType.map(Number) : [1],
  );
  const [days, setDays] = useState(() => leaseOf(value));
  const [fills, setFills] = useState({ FillLongRent: !!value.FillLongRent, FillDeposits: !!value.FillDeposits });
  const [typed, setTyped] = useState(() => ({
    LongRentRate: readRate('LongRentRate', value.LongRentRate),
    DepositsRate: readRate('DepositsRate', value.DepositsRate),
  }));

  useBlurWithKeyboard();
  const settle = (name: RateName): string => {
    const { rate, isOut } = settleRate(name, typed[name]);
    if (isOut) ToastUtil.showText(`${t('ps_input_range')}${rangeOf(name)}`);
    return rate;
  };
  const save = useAction(async () => {
    // The user may still be editing a field, so both rates are settled first.
    const rates = { LongRentRate: settle('LongRentRate'), DepositsRate: settle('DepositsRate') };
    setTyped(rates);
    const preference = { DefaultTradeType: types, DefaultRentDay: [days], ...rates, ...fills };
    await callApi(saveShelfPreference, preference);
    ToastUtil.showText(t('mine_save_success'));
    // Changes the rows of the form below, where whoever has closed this sheet may have chosen otherwise since.
    if (page.isInFront()) emit('PreferenceSetting', preference);
    return page.close();
  });

  const section = (title: TextKey, hint: TextKey, children: ReactNode, end?: ReactNode) => (
    <View style={{ gap: space.s }}>
      <View style={[look.row, { minHeight: 28, justifyContent: 'space-between' }]}>
        <AppText bold style={{ flexShrink: 1 }}>
          {t(title)}
        </AppText>
        {end}
      </View>
      {children}
      <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
        {t(hint)}
      </AppText>
    </View>
  );
  const chips = (choices: readonly { title: string; isOn: boolean; onPress: () => void }[]) => (
    <View style={[look.row, { gap: space.s }]}>
      {choices.map((choice) => (
        <Chip key={choice.title} {...choice} isOnly style={{ flex: 1 }} />
      ))}
    </View>
  );
  const rate = (name: RateName, fill: keyof typeof fills, before: TextKey, after: TextKey) => (
    <View style={[look.row, { flexWrap: 'wrap', gap: space.s }]}>
      <AppText>{t(before)}</AppText>
      <TextField
        value={typed[name]}
        onChangeText={(text) => setTyped({ ...typed, [name]: checkDecimalInput(text, 1) })}
        onBlur={() => setTyped({ ...typed, [name]: settle(name) })}
        label={t(before)}
        placeholder={rangeOf(name)}
        keyboardType="decimal-pad"
        align="center"
        hidesClear
        editable={fills[fill]}
        style={{ width: 92, height: 36, opacity: fills[fill] ? 1 : 0.5 }}
        inputStyle={tabularNums}
      />
      <AppText>{`× ${t(after)}`}</AppText>
    </View>
  );
  const toggle = (name: keyof typeof fills, title: TextKey) => (
    <Toggle label={t(title)} isOn={fills[name]} onChange={(isOn) => setFills({ ...fills, [name]: isOn })} />
  );
  const line = <View style={{ height: 0.5, backgroundColor: colours.separatorColor }} />;

  return (
    <Sheet
      isInScreen
      onClose={page.close}
      maskClosable={false}
      title={t('kc_preferences_setting')}
      bottom={
        <Button
          title={t('sy_save')}
          isBusy={save.isBusy}
          onPress={() => void save.run()}
          style={{ marginHorizontal: space.l, marginVertical: space.m }}
        />
      }
    >
      <View style={{ padding: space.l, paddingTop: 0, gap: space.l }}>
        {section(
          'sy_tradetype',
          'ps_def_select_trade_type',
          chips(
            styles.map(([title, codes]) => ({
              title: t(title),
              isOn: [1, 2].every((code) => types.includes(code) === (codes as readonly number[]).includes(code)),
              onPress: () => setTypes(codes),
            })),
          ),
        )}
        {line}
        {section(
          'ps_rent_day',
          'ps_rent_day_card',
          chips(
            leases.map((lease) => ({
              title: t(`ps_${lease}_days`),
              isOn: lease === days,
              onPress: () => setDays(lease),
            })),
          ),
        )}
        {line}
        {section(
          'ps_fill_long_rent_money',
          'ps_rent_money_ratio',
          rate('LongRentRate', 'FillLongRent', 'ps_long_rent_money', 'ps_short_rent_money'),
          toggle('FillLongRent', 'ps_fill_long_rent_money'),
        )}
        {line}
        {section(
          'ps_fill_rent_deposit',
          'ps_rent_money_deposit',
          rate('DepositsRate', 'FillDeposits', 'ps_deposit_is', 'sy_chushoujiage'),
          toggle('FillDeposits', 'ps_fill_rent_deposit'),
        )}
      </View>
    </Sheet>
  );
}

const look = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
