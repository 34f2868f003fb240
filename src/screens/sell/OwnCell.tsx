import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Clock from 'lucide-react-native/icons/clock';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer, type GoodsPicProps } from '@/components/goods/GoodsPicOnGradientLayer';
import { specialPropertyOf } from '@/components/goods/labels';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { tileHeight } from '@/components/goods/Tile';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import type { AssetPreview } from '@/core/api/market';
import { isEmpty } from '@/core/helpers/checks';
import { useLanguage, useTexts } from '@/core/i18n/texts';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { useSelectedItems, type SelectionStore } from '@/trade/selection/useSelection';
import { SelectedMark } from '@/trade/stock/marks';
import { useStockCell } from '@/trade/stock/StockCell';
import type { Badge } from './cellRules';

type Facts = Partial<Omit<AssetPreview, 'FrauDwarnings'>> & {
  GoodsName?: string;
  GoodsImg?: string;
  FrauDwarnings?: unknown;
  IsFreeWithdrawal?: boolean;
};

/** The picture of the item itself, where there is one. */
export const pictureOfOwn = ({ View: views, GoodsImg, Icon }: Facts) =>
  views?.Front ? { goodsPic: views.Front, is2DView: true } : { goodsPic: GoodsImg || Icon };

const hasFoot = ({ PaintWear, Stickers, Keychains }: Facts) =>
  Number(PaintWear) > 0 || (Stickers?.length ?? 0) + (Keychains?.length ?? 0) > 0;

interface OwnCellProps {
  id: string;
  row: Facts;
  selection: SelectionStore;
  onSelect: () => void;
  onOpen: () => void;
  /** What else the picture shows. */
  picture?: Partial<GoodsPicProps>;
  /** Stands at the foot of the picture until the row is selected. */
  badge?: Badge;
  hidden?: string;
  isPartlyHidden?: boolean;
  /** Lies over the picture of a selected row. */
  stepper?: ReactNode;
  /** Name and prices; a tap opens the item. */
  children: ReactNode;
  /** What the text says, for screen readers. */
  label: string;
  foot?: ReactNode;
  /** The picture's upper right corner says what the item is worth. */
  hasWorth?: boolean;
}

/** Covers the picture of an item that buyers don't see. */
const Hidden = ({ text }: { text: string }) => (
  <Box style={styles.hidden}>
    <AppText size="small" colour={CommonWhite} align="center">
      {text}
    </AppText>
  </Box>
);

/** An own item in two columns. The picture selects it; the text below opens it. */
export function OwnCell({
  id,
  row,
  selection,
  onSelect,
  onOpen,
  picture,
  badge,
  hidden,
  isPartlyHidden = false,
  stepper,
  children,
  label,
  foot,
  hasWorth = false,
}: OwnCellProps) {
  const colours = useColours();
  const t = useTexts();
  const lines = useLanguage() === 'en' ? 2 : 1;
  const { width, margin } = useStockCell(2);
  const isSelected = !!useSelectedItems(selection, id);
  return (
    <View style={[styles.card, { width, margin, backgroundColor: colours.ItemBackGroundColor }]}>
      <Touchable
        kind="plain"
        role="checkbox"
        label={row.GoodsName}
        accessibilityState={{ checked: isSelected }}
        hitSlop={0}
        pressedOpacity={0.85}
        onPress={onSelect}
      >
        <GoodsPicOnGradientLayer
          {...pictureOfOwn(row)}
          width={width}
          gameId={row.GameId}
          propertyList={row.Property}
          simplify
          paintLabel={specialPropertyOf(row, t)}
          wearAmount={row.PaintWear}
          stickers={row.TypeKey === 'CSGO_Tool_Keychain' ? [] : [...(row.Keychains ?? []), ...(row.Stickers ?? [])]}
          gems={row.Gems}
          typeKey={row.TypeKey}
          isFreeWithdrawal={row.IsFreeWithdrawal}
          showTipIcon={!isEmpty(row.FrauDwarnings)}
          rootStyle={{ borderRadius: 0 }}
          {...picture}
          child={
            <>
              {badge && !isSelected && (
                <Box
                  style={[
                    styles.badge,
                    { bottom: hasFoot(row) ? 25 : 3 },
                    gradient(
                      badge.isEnding
                        ? 'linear-gradient(90deg, #FF7A59, #E6432D)'
                        : 'linear-gradient(90deg, #5D8BFF, #3959DC)',
                    ),
                  ]}
                >
                  {(badge.isEnding || badge.hasClock) && <Clock size={9} strokeWidth={2.6} color={CommonWhite} />}
                  <AppText size={9} colour={CommonWhite} numberOfLines={1}>
                    {badge.text}
                  </AppText>
                </Box>
              )}
              {picture?.child}
              {!!hidden && !isPartlyHidden && <Hidden text={hidden} />}
              {!!hidden && isPartlyHidden && !isSelected && (
                <Box style={styles.part}>
                  <AppText size={9} colour={CommonWhite}>
                    {hidden}
                  </AppText>
                </Box>
              )}
            </>
          }
        />
        {isSelected && (
          <Box style={[styles.selected, hasWorth && { top: 18 }]}>
            <SelectedMark />
          </Box>
        )}
      </Touchable>
      {isSelected && !!stepper && <View style={[styles.stepper, { width, height: tileHeight(width) }]}>{stepper}</View>}
      <Touchable label={label} hitSlop={0} onPress={onOpen} style={styles.words}>
        <AppText size={13} numberOfLines={lines} style={{ height: lines * 18, lineHeight: 18 }}>
          {row.GoodsName}
        </AppText>
        {children}
      </Touchable>
      {foot}
    </View>
  );
}

interface SmallOwnCellProps extends Pick<
  OwnCellProps,
  'id' | 'row' | 'selection' | 'onSelect' | 'onOpen' | 'hidden' | 'isPartlyHidden' | 'stepper' | 'label'
> {
  price: string;
  isMerge?: boolean;
  /** Small signs at the foot of the picture. */
  signs?: ReactNode;
}

/** The same in three columns. A tap selects it, a long press opens it. */
export function SmallOwnCell(props: SmallOwnCellProps) {
  const { id, row, selection, price, isMerge = false, signs, stepper, hidden, isPartlyHidden } = props;
  const { width, margin } = useStockCell(3);
  const height = (width * 70) / 105;
  const isSelected = !!useSelectedItems(selection, id);
  return (
    <View style={{ width, margin }}>
      <Touchable
        kind="plain"
        role="checkbox"
        label={props.label}
        accessibilityState={{ checked: isSelected }}
        hitSlop={0}
        pressedOpacity={0.85}
        onPress={props.onSelect}
        onLongPress={props.onOpen}
      >
        <SmallGoodsPicOnGradientLayer
          {...pictureOfOwn(row)}
          isViewType={4}
          fullWidth={width}
          price={price}
          propertyList={row.Property}
          isMerge={isMerge}
        />
        <Box style={[styles.signs, isMerge && { bottom: 8 }]}>
          {!!hidden && isPartlyHidden && (
            <Box style={styles.partSign}>
              <AppText size={9} colour={CommonWhite}>
                {hidden}
              </AppText>
            </Box>
          )}
          {signs}
        </Box>
        {!!hidden && !isPartlyHidden && <Hidden text={hidden} />}
        {isSelected && (
          <Box style={styles.smallSelected}>
            <SelectedMark />
          </Box>
        )}
      </Touchable>
      {isSelected && !!stepper && <View style={[styles.stepper, { width, height }]}>{stepper}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: corner.m, overflow: 'hidden' },
  badge: {
    position: 'absolute',
    right: 3,
    height: 15,
    paddingHorizontal: 5,
    gap: 2,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 4,
  },
  hidden: {
    ...StyleSheet.absoluteFill,
    padding: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
  part: {
    position: 'absolute',
    top: 0,
    right: 0,
    height: 16,
    paddingHorizontal: 5,
    justifyContent: 'center',
    borderBottomLeftRadius: 6,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  partSign: {
    height: 15,
    paddingHorizontal: 4,
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  selected: { position: 'absolute', top: 4, right: 4 },
  smallSelected: { position: 'absolute', top: 17, right: 3 },
  stepper: {
    position: 'absolute',
    top: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  words: { paddingHorizontal: 10, paddingTop: space.s, paddingBottom: 10, gap: space.xs },
  signs: { position: 'absolute', left: 3, right: 3, bottom: 3, gap: 2, flexDirection: 'row', alignItems: 'flex-end' },
});
