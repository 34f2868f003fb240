import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { PriceInput } from '@/components/forms/PriceInput';
import { TextField } from '@/components/forms/TextField';
import { BottomBar } from '@/components/layout/BottomBar';
import { useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { money } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi, Failure } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { dropGone, findListed } from '@/trade/actions/gone';
import { endSelection } from '@/trade/selection/useSelection';
import { getPublishable, getSetsOnSale, publishCases, type OwnerCaseSet } from '../api';
import { CasePicture } from '../widgets/CasePicture';
import { useTurning } from '../widgets/useTurning';
import { checkCaseCount, newEntry, publishingOf, type CasePublishEntry } from './publishing';
import { idsOf, type OwnerListType } from './sets';

export interface AddInventoryParams {
  /** 0 adds cases to sets on sale, 1 creates new sets. */
  type: OwnerListType;
  dataSource?: OwnerCaseSet[];
  /** The Steam account that holds the cases. */
  SteamId: string;
}

/** Puts the selected cases on sale. */
export default function WeaponBoxAddInventory() {
  const { type, dataSource = [], SteamId } = useParams('/WeaponBoxAddInventory');
  const t = useTexts();
  const page = usePage();
  const idOf = idsOf[type];
  const [rows, setRows] = useState(dataSource);
  const [entries, setEntries] = useState(() =>
    rows.map(({ StockCount }): Entry => ({ ...newEntry, available: StockCount ?? 0 })),
  );
  const title = t(Number(type) === 0 ? 'box_add_stock' : 'box_publish');
  useHeader({ title });

  /** The number of available cases in the first row before the first attempt, to find out after a lost response whether it has succeeded. */
  const before = useRef<number>(undefined);
  const ids = rows.map(idOf);
  const findOnSale = (wanted: readonly string[]) =>
    findListed(wanted, async (PageIndex, PageSize) => {
      const page = await callApi(getSetsOnSale, { SteamId, PageIndex, PageSize }, { quiet: true });
      return page?.PageResult?.map(idOf);
    });
  /**
   * Whether the request has succeeded after a lost response: fewer cases are available, and the set is on sale. Fewer cases alone could have
   * other reasons.
   */
  const isPublished = async () => {
    const left = await callApi(getPublishable, { SteamId, BoxHashName: rows[0]!.BoxHashName }, { quiet: true });
    const areFewer = (left?.CanPublishCount ?? NaN) < (before.current ?? 0);
    return areFewer && (await findOnSale(ids.slice(0, 1))).length > 0;
  };
  /** The ids of rows that can still be published. When adding cases to sets, these must still be on sale. */
  const findLeft = async () => {
    const found = rows.map(({ BoxHashName }) => callApi(getPublishable, { SteamId, BoxHashName }, { quiet: true }));
    const counts = await Promise.all(found);
    const withCases = ids.filter((_id, at) => counts[at]?.CanPublishCount);
    return Number(type) === 1 ? withCases : findOnSale(withCases);
  };
  const keep = (left: readonly string[]) => {
    const stays = (_row: unknown, at: number) => left.includes(ids[at]!);
    setRows(rows.filter(stays));
    setEntries((now) => now.filter(stays));
  };
  const publish = useAction(async () => {
    const request = publishingOf(type, SteamId, rows, entries);
    if (typeof request === 'string') return ToastUtil.showText(t(request));
    const leave = () => {
      endSelection(ids);
      page.close();
    };
    if (before.current === undefined) before.current = entries[0]!.available;
    const sent = callApi(publishCases, request, { ifUnanswered: leave, hasArrived: isPublished });
    await dropGone(sent, { ids, findLeft, keep }).catch((error: unknown) => {
      // After a refusal, the next attempt starts with the current number of cases.
      if (error instanceof Failure && !error.isUnreached) before.current = undefined;
      throw error;
    });
    return leave();
  });

  return (
    <FormPage
      bottom={
        <BottomBar>
          <Button commits title={title} isBusy={publish.isBusy} onPress={() => void publish.run()} />
        </BottomBar>
      }
    >
      {rows.map((item, index) => (
        <ListItem
          key={idOf(item)}
          item={item}
          type={type}
          steamId={SteamId}
          entry={entries[index]!}
          onChange={(change) => setEntries((now) => now.map((entry, at) => (at === index ? change(entry) : entry)))}
        />
      ))}
    </FormPage>
  );
}

interface Entry extends CasePublishEntry {
  /** The number of cases that can be put on sale. */
  available: number;
}

interface ListItemProps {
  item: OwnerCaseSet;
  type: OwnerListType;
  steamId: string;
  entry: Entry;
  onChange: (change: (now: Entry) => Entry) => void;
}

/** The fields for cases of one kind: price and counts. */
function ListItem({ item, type, steamId, entry, onChange }: ListItemProps) {
  const t = useTexts();
  const colours = useColours();
  const { available } = entry;
  const [price, setPrice] = useState(item.RefSellPrice ?? undefined);
  const isNew = Number(type) === 1;

  const update = useQuickAction(async () => {
    const now = await callApi(getPublishable, { SteamId: steamId, BoxHashName: item.BoxHashName });
    const count = now?.CanPublishCount ?? available;
    setPrice(now?.RefSellPrice ?? price);
    // Keeps what the user has typed meanwhile.
    onChange((typed) => ({ ...typed, available: count, PublishCount: checkCaseCount(typed.PublishCount, count) }));
  });
  // Sets on sale may lack the number of cases that can be added, which is then loaded.
  const isKnown = typeof item.StockCount === 'number';
  const look = useEffectEvent(() => void update.run());
  useEffect(() => {
    if (!isKnown) look();
  }, [isKnown]);
  const turning = useTurning(800, update.isBusy);
  const count = (field: 'OpenBaseCount' | 'PublishCount', label: string, placeholder?: string) => (
    <TextField
      kind="plain"
      label={label}
      placeholder={placeholder}
      keyboardType="number-pad"
      align="right"
      hidesClear
      value={entry[field]}
      onChangeText={(typed) => onChange((now) => ({ ...now, [field]: checkCaseCount(typed, available) }))}
      style={{ flex: 1 }}
    />
  );

  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={{ paddingBottom: space.m, flexDirection: 'row', gap: space.m }}>
        <CasePicture address={item.Img} width={80} height={58} />
        <View style={{ flex: 1, gap: 4 }}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}>
            <AppText size={15} bold numberOfLines={2} style={{ flex: 1 }}>
              {item.BoxName}
            </AppText>
            <Touchable
              label={`${t('box_update')}, ${item.BoxName}`}
              disabled={update.isBusy}
              onPress={() => void update.run()}
              style={{ height: 24, flexDirection: 'row', alignItems: 'center', gap: 4 }}
            >
              <Animated.View style={turning}>
                <RefreshCw size={13} color={colours.ThemeColor} />
              </Animated.View>
              <AppText size="small" tone="theme">
                {t('box_update')}
              </AppText>
            </Touchable>
          </View>
          <AppText size="small" tone="light" style={tabularNums}>
            {`${t('box_market_price')}${money(price)}`}
          </AppText>
          <AppText size="small" tone="light" style={tabularNums}>
            {t('box_can_publish', { count: available })}
          </AppText>
        </View>
      </View>
      <Line title={t('box_unit_price')}>
        {isNew ? (
          <PriceInput
            kind="plain"
            label={t('box_unit_price')}
            placeholder={t('box_enter_price')}
            align="right"
            size="text"
            hidesClear
            start={null}
            value={entry.UnitPrice}
            onChangeText={(UnitPrice) => onChange((now) => ({ ...now, UnitPrice }))}
            style={{ flex: 1 }}
          />
        ) : (
          <View style={{ flex: 1, alignItems: 'flex-end' }}>
            <Price amount={item.UnitPrice} size={16} />
          </View>
        )}
        {isNew && <AppText tone="sub">{t('box_yuan')}</AppText>}
      </Line>
      {isNew && (
        <Line title={t('box_minimum')}>
          {count('OpenBaseCount', t('box_minimum'))}
          <AppText tone="sub">{t('box_unit_sets')}</AppText>
        </Line>
      )}
      <Line title={t('box_publish_count')}>
        {count('PublishCount', t('box_publish_count'), t(isNew ? 'box_enter_count' : 'box_enter_more'))}
        <AppText tone="sub">{t('box_unit_sets')}</AppText>
      </Line>
    </View>
  );
}

function Line({ title, children }: { title: string; children: ReactNode }) {
  const colours = useColours();
  return (
    <View style={[styles.line, { borderColor: colours.separatorColor }]}>
      <AppText tone="sub">{title}</AppText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.m, paddingBottom: 0, borderRadius: corner.l },
  line: { minHeight: 48, gap: space.s, flexDirection: 'row', alignItems: 'center', borderTopWidth: 0.5 },
});
