import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Touchable } from '@/components/buttons/Touchable';
import { gridGap } from '@/components/goods/GoodsCard';
import { GoodsGrid } from '@/components/goods/GoodsGrid';
import { CoolDown } from '@/components/goods/GoodsPicOnGradientLayer';
import { Avatar } from '@/components/images/Avatar';
import { measure } from '@/components/overlays/Floating';
import { AppText } from '@/components/text/AppText';
import { NamedPrice } from '@/components/text/NamedPrice';
import { Price } from '@/components/text/Price';
import { knownPrice } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { SteamAccountModal } from '@/trade/accounts/SteamAccountModal';
import { wearText } from '@/trade/formulas/records';
import { MaterialCell, MaterialSeller } from '@/trade/furnace/MaterialCell';
import type { MaterialRow } from './api';
import { earnRate, idOf, Source } from './supply';
import type { Materials } from './useMaterials';

function OwnerPrices({ row }: { row: MaterialRow }) {
  const t = useTexts();
  return (
    <View>
      <NamedPrice name={t('master_formula_price')} amount={row.RefPrice} size={11} tone="sub" bold={false} />
      <NamedPrice name={t('master_own_price')} nameTone="price" amount={row.SellPrice} size={14} />
    </View>
  );
}

interface CellProps {
  row: MaterialRow;
  source: Source;
  isSelected: boolean;
  onPress: () => void;
}

function Cell({ row, source, isSelected, onPress }: CellProps) {
  const t = useTexts();
  return (
    <MaterialCell
      name={row.GoodsName}
      picture={{
        propertyList: row.Property,
        goodsPic: row.Icon,
        wearAmount: wearText(row.PaintWear),
        stickers: [...(row.Keychains ?? []), ...(row.Stickers ?? [])],
        showTipIcon: !!row.FrauDwarnings?.length,
        paintLabel: row.PaintLabel || row.PaintSeedLabel?.replace(t('gradient'), ''),
        badge: !!row.CDTime && <CoolDown text={row.CDTime} />,
      }}
      isSelected={isSelected}
      onPress={onPress}
    >
      {source === Source.market && <MaterialSeller seller={row} />}
      {source === Source.masterStock ? (
        <OwnerPrices row={row} />
      ) : (
        <Price amount={knownPrice(row.SellPrice, row.RefPrice)} size={16} />
      )}
    </MaterialCell>
  );
}

function AccountButton({ account, setAccount }: Required<Pick<Materials, 'setAccount'>> & Pick<Materials, 'account'>) {
  const colours = useColours();
  const t = useTexts();
  const [top, setTop] = useState<number>();
  const button = useRef<View>(null);
  const Arrow = top === undefined ? ChevronDown : ChevronUp;
  const open = async () => {
    const { y, height } = await measure(button.current);
    setTop(y + height);
  };
  return (
    <>
      <Touchable
        ref={button}
        label={`${t('choose_account')}, ${account?.NickName ?? ''}`}
        onPress={() => void open()}
        style={styles.account}
      >
        <Avatar address={account?.Img || account?.Avatar} size={24} />
        <Arrow size={14} color={colours.SubTitleColor} />
      </Touchable>
      <SteamAccountModal
        visible={top !== undefined}
        isSort
        steamInfo={account}
        modalTop={top}
        tagSteam={(chosen) => {
          setTop(undefined);
          setAccount(chosen);
        }}
        closeClick={() => setTop(undefined)}
      />
    </>
  );
}

const emptyTexts: Record<Source, TextKey> = {
  [Source.inventory]: 'furnace_no_stock',
  [Source.market]: 'replace_furnace_no_market',
  [Source.masterStock]: 'replace_furnace_no_master_stock',
};

interface FurnaceMaterialSourceListProps {
  materials: Materials;
  /** The value of all materials of the furnace. */
  price?: number | string;
  isCloud: boolean;
}

/** The matching materials from one source. A tap selects or deselects one. */
export function FurnaceMaterialSourceList({ materials, price, isCloud }: FurnaceMaterialSourceListProps) {
  const { source, list, selected, toggle, account, setAccount } = materials;
  const t = useTexts();
  const rowId = (row: MaterialRow) => idOf(row, source);
  const ids = selected.map(rowId);
  const renderRow = (row: MaterialRow) => (
    <Cell row={row} source={source} isSelected={ids.includes(rowId(row))} onPress={() => toggle(row)} />
  );
  const count = source === Source.inventory ? list.total : list.rows.length;
  const note = !isCloud
    ? t('furnace_earn_rate_tip', { rate: earnRate(selected, price) }) +
      (source === Source.masterStock ? t('master_stock_tip') : '')
    : count
      ? t(
          source === Source.inventory
            ? 'cloud_replace_formula_num_material'
            : 'cloud_replace_formula_num_material_market',
          { num: count },
        )
      : '';
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.head}>
        <AppText size={13} tone={isCloud ? 'light' : 'price'} numberOfLines={2} style={{ flex: 1 }}>
          {note}
        </AppText>
        {setAccount && <AccountButton account={account} setAccount={setAccount} />}
      </View>
      <GoodsGrid
        list={list}
        idOf={rowId}
        renderRow={renderRow}
        empty={t(isCloud && source === Source.inventory ? 'replace_furnace_no_stock' : emptyTexts[source])}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { height: 50, paddingHorizontal: gridGap, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  account: { height: 44, gap: 2, flexDirection: 'row', alignItems: 'center' },
});
