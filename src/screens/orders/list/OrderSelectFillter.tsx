import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { Chips } from '@/components/filter/Chips';
import { FilterPanel, SectionPage, SectionTitle, type FilterSection } from '@/components/filter/FilterPanel';
import { DayPicker } from '@/components/forms/DatePickers';
import { AppText } from '@/components/text/AppText';
import { CS2, useGame } from '@/core/account/selectedGame';
import { getCurDate } from '@/core/helpers/time';
import { serverClock } from '@/core/helpers/timeTexts';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { yearBefore } from './filter';

type Section = 'goods' | 'time';

/** The server's numbers of the item types. */
const kinds: readonly [id: string, title: TextKey][] = [
  ['0', 'ob_all'],
  ['1', 'goods_normal'],
  ['2', 'goods_pre_sale'],
];
const quickTimes: readonly [id: string, title: TextKey][] = [
  ['1', 'last_7_days'],
  ['2', 'one_month'],
  ['3', 'three_months'],
  ['4', 'six_months'],
];

/** The filter of purchases and sales, by item type and time. */
export default function OrderSelectFillter() {
  const opened = useParams('/OrderSelectFillter');
  const t = useTexts();
  const isCS2 = useGame() === CS2;
  const [section, setSection] = useState<Section>(isCS2 ? 'goods' : 'time');
  const [kind, setKind] = useState(opened.orderSelectType ?? '-1');
  const [days, setDays] = useState({ start: opened.startTime ?? '', end: opened.endTime ?? '' });
  const [quickTime, setQuickTime] = useState(opened.selectId ?? '0');
  const [picked, setPicked] = useState<'start' | 'end'>();

  const chosenKind = kinds.find(([id]) => id === kind && id !== '0');
  const sections: FilterSection<Section>[] = [
    ...(isCS2 ? [{ id: 'goods' as const, title: t('goods_type'), chosen: chosenKind ? [t(chosenKind[1])] : [] }] : []),
    { id: 'time', title: t('place_order_time') },
  ];
  const chooseTime = (id: string) => {
    setQuickTime(id);
    setDays({ start: '', end: '' });
  };
  const [now] = useState(serverClock);

  return (
    <>
      <FilterPanel
        title={t('filter')}
        sections={sections}
        current={section}
        onSelect={setSection}
        index="right"
        onReset={() => opened.onRestClick?.()}
        onSure={() =>
          opened.onSureRestClick?.({
            goodsType: isCS2 ? kind : '-1',
            startTime: days.start,
            endTime: days.end,
            selectTime: quickTime,
          })
        }
      >
        {section === 'goods' ? (
          <SectionPage key="goods">
            <SectionTitle title={t('goods_type')} />
            <Chips
              isOnly
              options={kinds.map(([id, title]) => ({ id, title: t(title) }))}
              isOn={(id) => id === kind}
              onPress={(id) => setKind(id === kind ? '-1' : id)}
            />
          </SectionPage>
        ) : (
          <SectionPage key="time">
            <SectionTitle title={t('place_order_time')} onClear={() => chooseTime('0')} />
            <AppText size="small" tone="price" style={styles.hint}>
              {t('order_filter_limit')}
            </AppText>
            <View style={styles.days}>
              <Day text={days.start} placeholder={t('start_time')} onPress={() => setPicked('start')} />
              <AppText tone="light">–</AppText>
              <Day text={days.end} placeholder={t('end_time')} onPress={() => setPicked('end')} />
            </View>
            <SectionTitle title={t('kc_fast_select')} />
            <Chips
              isOnly
              options={quickTimes.map(([id, title]) => ({ id, title: t(title) }))}
              isOn={(id) => id === quickTime}
              onPress={(id) => chooseTime(id === quickTime ? '0' : id)}
            />
          </SectionPage>
        )}
      </FilterPanel>
      <DayPicker
        visible={!!picked}
        title={t(picked === 'end' ? 'select_end_time_tip' : 'select_start_time_tip')}
        dateTime={(picked && days[picked]) || now}
        minLimiteTime={yearBefore(now)}
        maxLimiteTime={getCurDate(now)}
        clickBack={() => setPicked(undefined)}
        clickSure={(day) => {
          if (picked) setDays({ ...days, [picked]: day });
          setQuickTime('0');
          setPicked(undefined);
        }}
      />
    </>
  );
}

function Day({ text, placeholder, onPress }: { text: string; placeholder: string; onPress: () => void }) {
  const colours = useColours();
  return (
    <Touchable
      label={text ? `${placeholder} ${text}` : placeholder}
      onPress={onPress}
      style={[styles.day, { backgroundColor: colours.TagBackGroundColor }]}
    >
      <AppText size="small" tone={text ? 'main' : 'light'} numberOfLines={1} style={tabularNums}>
        {text || placeholder}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  hint: { marginTop: -space.xs, marginBottom: space.m, lineHeight: 17 },
  days: { flexDirection: 'row', alignItems: 'center', gap: space.xs, marginBottom: space.s },
  day: { flex: 1, height: 36, borderRadius: corner.s, alignItems: 'center', justifyContent: 'center' },
});
