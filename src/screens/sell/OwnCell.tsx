import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Clock from 'lucide-react-native/icons/clock';
import type { GoodsPicProps } from '@/components/goods/GoodsPicOnGradientLayer';
import { specialPropertyOf } from '@/components/goods/labels';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import type { AssetPreview } from '@/core/api/market';
import { isEmpty } from '@/core/helpers/checks';
import type { Id } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';
import { Box } from '@/platform/drawing';
import { useSelectedItems, type SelectionStore } from '@/trade/selection/useSelection';
import { ItemCell, ItemTile, pictureOf } from '@/trade/stock/ItemCell';
import type { Badge } from './cellRules';

type Facts = Partial<Omit<AssetPreview, 'GameId' | 'FrauDwarnings'>> & {
  GameId?: Id;
  GoodsName?: string;
  GoodsImg?: string;
  FrauDwarnings?: unknown;
  IsFreeWithdrawal?: boolean;
};

interface SharedProps {
  id: string;
  row: Facts;
  selection: SelectionStore;
  onSelect: () => void;
  onOpen: () => void;
  /** The reason why the listing, or some items of a merged row, are hidden from buyers. */
  hidden?: string;
  isPartlyHidden?: boolean;
  /** A stepper over the picture of a selected row. */
  stepper?: ReactNode;
  /** The accessibility label. */
  label: string;
}

interface OwnCellProps extends SharedProps {
  /** Further props of the picture. */
  picture?: Partial<GoodsPicProps>;
  /** A badge at the bottom of the picture; hidden while the row is selected. */
  badge?: Badge;
  /** The prices below the name. */
  children: ReactNode;
  foot?: ReactNode;
  /** Shows the item's value in the upper right corner of the picture. */
  hasWorth?: boolean;
}

/** The overlay over the picture of an item that is hidden from buyers. */
const Hidden = ({ text }: { text: string }) => (
  <Box style={styles.hidden}>
    <AppText size="small" colour={CommonWhite} align="center">
      {text}
    </AppText>
  </Box>
);

function LeaseBadge({ text, isEnding, hasClock }: Badge) {
  const colours = isEnding ? '#FF7A59, #E6432D' : '#5D8BFF, #3959DC';
  return (
    <Box style={[styles.badge, gradient(`linear-gradient(90deg, ${colours})`)]}>
      {(isEnding || hasClock) && <Clock size={9} strokeWidth={2.6} color={CommonWhite} />}
      <AppText size={9} colour={CommonWhite} numberOfLines={1}>
        {text}
      </AppText>
    </Box>
  );
}

/** The cell of an own listing or a rented-out item, in two columns. */
export function OwnCell(props: OwnCellProps) {
  const { id, row, selection, picture, badge, hidden, isPartlyHidden, hasWorth, ...others } = props;
  const t = useTexts();
  const isSelected = !!useSelectedItems(selection, id);
  return (
    <ItemCell
      {...others}
      name={row.GoodsName}
      isSelected={isSelected}
      isCornerTaken={hasWorth}
      picture={{
        ...pictureOf(row),
        gameId: row.GameId,
        propertyList: row.Property,
        paintLabel: specialPropertyOf(row, t),
        wearAmount: row.PaintWear,
        stickers: row.TypeKey === 'CSGO_Tool_Keychain' ? [] : [...(row.Keychains ?? []), ...(row.Stickers ?? [])],
        gems: row.Gems,
        typeKey: row.TypeKey,
        isFreeWithdrawal: row.IsFreeWithdrawal,
        showTipIcon: !isEmpty(row.FrauDwarnings),
        ...picture,
        badge: badge && !isSelected && <LeaseBadge {...badge} />,
        child: (
          <>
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
        ),
      }}
    />
  );
}

interface SmallOwnCellProps extends SharedProps {
  price: string;
  isMerge?: boolean;
  /** Small icons at the bottom of the picture, and the number of items in a merged row. */
  signs?: ReactNode;
  count?: ReactNode;
}

/** The cell in three columns. A tap selects the listing, a long press opens it. */
export function SmallOwnCell(props: SmallOwnCellProps) {
  const { id, row, selection, price, isMerge, signs, hidden, isPartlyHidden, label, ...others } = props;
  const isSelected = !!useSelectedItems(selection, id);
  return (
    <ItemTile
      {...others}
      name={label}
      columns={3}
      isSelected={isSelected}
      picture={{ ...pictureOf(row), price, propertyList: row.Property, isMerge }}
      signs={
        <>
          {!!hidden && isPartlyHidden && (
            <Box style={styles.partSign}>
              <AppText size={9} colour={CommonWhite}>
                {hidden}
              </AppText>
            </Box>
          )}
          {signs}
        </>
      }
      cover={!!hidden && !isPartlyHidden && <Hidden text={hidden} />}
    />
  );
}

const styles = StyleSheet.create({
  badge: { height: 15, paddingHorizontal: 5, gap: 2, flexDirection: 'row', alignItems: 'center', borderRadius: 4 },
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
});
