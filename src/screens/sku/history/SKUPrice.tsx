import { use, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { MenuButton } from '@/components/buttons/MenuButton';
import { LineChart } from '@/components/charts/LineChart';
import { FramedScroll, Framing } from '@/components/layout/Framed';
import { Refreshable } from '@/components/lists/Refreshable';
import {
  ChartLoading,
  CommonLoadingEmptyView,
  CommonLoginEmptyView,
  FailedView,
} from '@/components/states/placeholders';
import type { Failure } from '@/core/net/callApi';
import { refetch, useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { useOwner } from '@/core/login/session';
import { serverClock } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { noConditions } from '@/trade/propertyFilter/conditions';
import { getRentCurves, getSaleCurves } from '../api';
import { variantMenus } from '../list/menus';
import type { SharedConditions } from '../list/query';
import { hasRent } from '../tabs';
import type { Item } from '../useItem';
import { periods, rangeOf, seriesOf } from './curves';
import { KindTabs, type Kind } from './KindTabs';

const HEIGHT = 320;
const LEGEND = 56;

interface SKUPriceProps {
  item: Item;
  common: SharedConditions;
  onChange: (common: Partial<SharedConditions>) => void;
}

/** The price history of an item, for sales and rents. Needs a login. */
export function SKUPrice({ item, common, onChange }: SKUPriceProps) {
  const { item: record, id, groups } = item;
  const colours = useColours();
  const t = useTexts();
  const isSignedIn = !!useOwner();
  const [chosen, setKind] = useState<Kind>('sale');
  const [period, setPeriod] = useState(0);
  const isRented = hasRent(record);
  const kind = isRented ? chosen : 'sale';
  const { style: styles } = variantMenus(groups, { ...noConditions, style: common.style }, t);
  return (
    <Refreshable onRefresh={() => refetch(kind === 'rent' ? getRentCurves : getSaleCurves)} style={{ flex: 1 }}>
      {({ refreshControl, onScroll }) => (
        <FramedScroll refreshControl={refreshControl} onScroll={({ nativeEvent }) => onScroll?.(nativeEvent)}>
          <>
            <View
              style={{
                minHeight: 44,
                paddingHorizontal: 15,
                flexDirection: 'row',
                alignItems: 'center',
                backgroundColor: colours.ItemBackGroundColor,
              }}
            >
              {isRented && (
                <KindTabs titles={{ sale: t('sale'), rent: t('os_rent_out') }} kind={kind} onChange={setKind} />
              )}
              <View style={{ flex: 1 }} />
              {kind === 'sale' && styles && (
                <MenuButton
                  {...styles}
                  onChoose={(index) => onChange({ style: styles.choices[index]!.conditions?.style ?? '' })}
                />
              )}
              <MenuButton
                title={t(periods[period]![0])}
                choices={periods.map(([name]) => t(name))}
                selected={period}
                onChoose={setPeriod}
              />
            </View>
            {isSignedIn ? (
              <Curves
                key={id}
                id={id}
                missing={id ? undefined : item.failure}
                kind={kind}
                period={period}
                style={common.style}
              />
            ) : (
              <Placed>
                <CommonLoginEmptyView clickLogin={() => Router.login()} />
              </Placed>
            )}
          </>
        </FramedScroll>
      )}
    </Refreshable>
  );
}

/** Centres a placeholder in the space below the page's header. */
function Placed({ children }: { children: ReactNode }) {
  return <View style={{ flexGrow: 1, paddingBottom: use(Framing)?.headerHeight }}>{children}</View>;
}

interface CurvesProps {
  /** The item's id; empty until its record has loaded, if the opener only knew the name. */
  id: string;
  /** The failure of that record. */
  missing: Failure | undefined;
  kind: Kind;
  period: number;
  /** The server's name of a phase or gem; empty for all. */
  style: string;
}

function Curves({ id, missing, kind, period, style }: CurvesProps) {
  const colours = useColours();
  const t = useTexts();
  const [now] = useState(serverClock);
  const asked = { goodsId: id, ...rangeOf(period, now) };
  // Keeps the previous period's lines while the new ones load.
  const options = { keep: true, empty: [] };
  const sales = useApiQuery(
    getSaleCurves,
    { ...asked, ...(style && { style }) },
    { ...options, when: !!id && kind === 'sale' },
  );
  const rents = useApiQuery(getRentCurves, asked, { ...options, when: !!id && kind === 'rent' });
  const { data, failure = missing, isChanging } = kind === 'sale' ? sales : rents;
  const isMissing = !!failure || (data && !data.some((curve) => curve.Data?.length));
  if (isMissing) return <Placed>{failure ? <FailedView failure={failure} /> : <CommonLoadingEmptyView />}</Placed>;
  return (
    <View
      style={{
        minHeight: HEIGHT + LEGEND,
        opacity: isChanging ? 0.5 : 1,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      {data ? (
        <LineChart series={seriesOf(kind, data, t)} height={HEIGHT} formatAxis={(value) => `¥ ${value}`} />
      ) : (
        <ChartLoading height={HEIGHT} />
      )}
    </View>
  );
}
