import { View } from 'react-native';
import Copy from 'lucide-react-native/icons/copy';
import Plus from 'lucide-react-native/icons/plus';
import X from 'lucide-react-native/icons/x';
import { gradient } from '@/components/layout/GradientView';
import { Tile } from '@/components/goods/Tile';
import { Picture } from '@/components/images/Picture';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { Common2F3043, CommonPriceColor, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, tabularNums, space, useScreen } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { isPicked, type PickedSticker, type StickerSlotEntry } from '@/trade/listings/stickers';
import { kindTexts, type PickKind } from './kinds';

interface PickedCellsProps {
  cells: readonly StickerSlotEntry[];
  kind: PickKind;
  /** Whether each cell is a numbered position on the weapon. */
  hasPlaces?: boolean;
  onAdd: (slot: number) => void;
  onRemove: (entry: PickedSticker) => void;
  onCopy?: (entry: PickedSticker) => void;
}

/** The picked items, followed by empty cells for adding more. */
export function PickedCells({ cells, kind, hasPlaces, onAdd, onRemove, onCopy }: PickedCellsProps) {
  return (
    <View style={{ gap: 10 }}>
      {cells.map((entry, at) => {
        const place = hasPlaces ? entry.Slot + 1 : undefined;
        return isPicked(entry) ? (
          <StickerItem
            key={at}
            entry={entry}
            place={place}
            onRemove={() => onRemove(entry)}
            onCopy={onCopy && (() => onCopy(entry))}
          />
        ) : (
          <EmptyItem key={at} kind={kind} place={place} onPress={() => onAdd(entry.Slot)} />
        );
      })}
    </View>
  );
}

const HEIGHT = 64;

function EmptyItem({ kind, place, onPress }: { kind: PickKind; place?: number; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable
      label={`${t(kindTexts[kind].add)}${place ? ` ${t('sticker_place', { place })}` : ''}`}
      onPress={onPress}
      hitSlop={4}
      style={{
        height: HEIGHT,
        flexDirection: 'row',
        gap: space.xs,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: corner.m,
        borderWidth: 1,
        borderStyle: 'dashed',
        borderColor: colours.SubLightGrayTitleColor,
      }}
    >
      <Plus size={16} color={colours.SubTitleColor} />
      <AppText size="small" tone="sub">
        {t(kindTexts[kind].add)}
      </AppText>
      <Place place={place} />
    </Touchable>
  );
}

function StickerItem({
  entry,
  place,
  onRemove,
  onCopy,
}: {
  entry: PickedSticker;
  place?: number;
  onRemove: () => void;
  onCopy?: () => void;
}) {
  const colours = useColours();
  const t = useTexts();
  const { isNarrow } = useScreen();
  const button = { width: 28, height: isNarrow ? 29 : 40, alignItems: 'center', justifyContent: 'center' } as const;
  return (
    <View
      style={{
        height: HEIGHT,
        padding: 3,
        gap: space.s,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: corner.m,
        borderWidth: 1,
        borderColor: colours.separatorColor,
      }}
    >
      <PricedPicture entry={entry} />
      <AppText size="small" numberOfLines={3} style={{ flex: 1 }}>
        {entry.Name}
      </AppText>
      <View style={{ flexDirection: isNarrow ? 'column-reverse' : 'row' }}>
        {onCopy && (
          <Touchable isInput label={t('copy_sticker', { name: entry.Name })} onPress={onCopy} style={button}>
            <Copy size={16} color={colours.SubTitleColor} />
          </Touchable>
        )}
        <Touchable isInput label={t('remove_sticker', { name: entry.Name })} onPress={onRemove} style={button}>
          <X size={16} color={colours.SubTitleColor} />
        </Touchable>
      </View>
      <Place place={place} />
    </View>
  );
}

/** An item's picture with its price. */
function PricedPicture({ entry }: { entry: PickedSticker }) {
  return (
    <Tile width={56} height={56}>
      <Picture address={entry.Icon} width={44} height={44} />
      <View
        style={[
          { position: 'absolute', left: 0, right: 0, bottom: 0, paddingTop: 8, paddingBottom: 1 },
          gradient(`linear-gradient(rgba(47, 48, 67, 0), rgba(47, 48, 67, 0.8) 40%, ${Common2F3043})`),
        ]}
      >
        <AppText size={9} align="center" colour={CommonPriceColor} numberOfLines={1} style={tabularNums}>
          {RMB} {toMoney(entry.SteamPrice)}
        </AppText>
      </View>
    </Tile>
  );
}

/** The number of a position on the weapon. */
function Place({ place }: { place?: number }) {
  const colours = useColours();
  if (!place) return null;
  return (
    <View
      style={{
        position: 'absolute',
        left: -1,
        top: -1,
        width: 18,
        height: 18,
        alignItems: 'center',
        justifyContent: 'center',
        borderTopLeftRadius: corner.m,
        borderBottomRightRadius: corner.m,
        backgroundColor: colours.ThemeColor,
      }}
    >
      <AppText size="tiny" bold colour={CommonWhite}>
        {place}
      </AppText>
    </View>
  );
}
