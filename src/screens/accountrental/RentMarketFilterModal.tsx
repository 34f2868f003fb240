import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Chip } from '@/components/filter/Chips';
import { RangeInput } from '@/components/filter/RangeInput';
import { FormScroll } from '@/components/forms/FormPage';
import { Sheet } from '@/components/overlays/Dialog';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { checkInputMaxPrice } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import type { Failure } from '@/core/net/callApi';
import { space, useScreen } from '@/core/theme/design';
import type { RentAccountFilterGroup } from './api';
import { isRange, listedGroups, priceRanges, toggleOption, toggleRange, type AccountFilter } from './filter';

interface FilterModalProps {
  groups: readonly RentAccountFilterGroup[];
  isLoading: boolean;
  failure: Failure | undefined;
  refresh: () => Promise<void>;
  filter: AccountFilter;
  onChange: (filter: AccountFilter) => void;
  closeClick: () => void;
  sureClick: () => void;
  resetClick: () => void;
}

/** The filter for accounts: price, terms, and further groups from the server. */
export function RentMarketFilterModal({
  groups,
  isLoading,
  failure,
  refresh,
  filter,
  onChange,
  closeClick,
  sureClick,
  resetClick,
}: FilterModalProps) {
  const t = useTexts();
  const { height } = useScreen();
  const { lowest, highest, switches, chosen } = filter;
  const flip = (name: 'bmoney' | 'qallow') =>
    onChange({ ...filter, switches: { ...switches, [name]: !switches[name] } });
  return (
    <Sheet title={t('ra_all_filters')} onClose={closeClick} style={{ height: height * 0.8 }}>
      {!groups.length ? (
        <View style={{ flex: 1 }}>
          {isLoading ? <LoadingView /> : <FailedView failure={failure} onRetry={() => void refresh()} />}
        </View>
      ) : (
        <>
          <FormScroll contentContainerStyle={styles.content}>
            <Section title={t('ra_price_range')}>
              <RangeInput
                values={[lowest, highest]}
                onChange={([from, to]) => onChange({ ...filter, lowest: from, highest: to })}
                filter={checkInputMaxPrice}
                placeholders={[t('ra_lowest_price'), t('ra_highest_price')]}
              />
              <Cells>
                {priceRanges.map((range) => (
                  <Cell
                    key={range}
                    title={`${range}${t('price_unit')}`}
                    isOn={isRange(filter, range)}
                    onPress={() => onChange(toggleRange(filter, range))}
                  />
                ))}
              </Cells>
            </Section>
            <Section title={t('ra_services')}>
              <Cells>
                <Cell title={t('ra_free_deposit')} isOn={!!switches.bmoney} onPress={() => flip('bmoney')} />
                <Cell title={t('ra_ranked_only')} isOn={!!switches.qallow} onPress={() => flip('qallow')} />
              </Cells>
            </Section>
            {listedGroups(groups).map((group) => (
              <Section key={group.name} title={group.name}>
                <Cells>
                  {group.list?.map((option) => (
                    <Cell
                      key={option.value}
                      title={option.name}
                      isOn={!!chosen[group.name]?.some(({ value }) => value === option.value)}
                      onPress={() => onChange(toggleOption(filter, group, option))}
                    />
                  ))}
                </Cells>
              </Section>
            ))}
          </FormScroll>
          <View style={styles.buttons}>
            <Button title={t('sy_reset')} isMain={false} onPress={resetClick} style={{ flex: 1 }} />
            <Button title={t('sure')} onPress={sureClick} style={{ flex: 2 }} />
          </View>
        </>
      )}
    </Sheet>
  );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={{ gap: space.s }}>
    <AppText bold accessibilityRole="header">
      {title}
    </AppText>
    {children}
  </View>
);

const Cells = ({ children }: { children: ReactNode }) => <View style={styles.cells}>{children}</View>;

const Cell = (props: { title: string; isOn: boolean; onPress: () => void }) => (
  <View style={styles.cell}>
    <Chip {...props} style={{ height: 34 }} />
  </View>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.l, paddingBottom: space.xl, gap: space.l },
  cells: { margin: -space.xs, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 3}%`, padding: space.xs },
  buttons: { padding: space.m, paddingHorizontal: space.l, gap: space.m, flexDirection: 'row' },
});
