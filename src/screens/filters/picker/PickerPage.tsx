import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { List } from '@/platform/list';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import Plus from 'lucide-react-native/icons/plus';
import { Button } from '@/components/buttons/Button';
import { Tile } from '@/components/goods/Tile';
import { Picture } from '@/components/images/Picture';
import { CommonLoadingEmptyView, FailedView, RowsLoading } from '@/components/states/placeholders';
import { Price } from '@/components/text/Price';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useBackKey } from '@/core/navigation/useBackKey';
import { CommonTransparentBlack_40, useColours } from '@/core/theme/colours';
import { corner, space, topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { QueryResult } from '@/core/net/queries';
import type { StickerCatalogItem } from '@/core/api/filters';
import { emptySlots, isPicked } from '@/trade/listings/stickers';
import { kindTexts, type PickKind } from './kinds';
import { PickedCells } from './PickedCells';
import { cellsOf, latest, pick, PLACES, unpick, type PickRules, type Picks } from './picks';

interface PickerPageProps {
  kind: PickKind;
  rules: PickRules;
  picks: Picks;
  onChange: (picks: Picks) => void;
  onLeave: () => void;
  /** The search field at the top. `closePanel` hides the list of picked items. */
  field: (closePanel: () => void) => ReactNode;
  items: readonly StickerCatalogItem[] | undefined;
  /** The selected group. Changing it scrolls the items back to the top. */
  scope?: string;
  /** The query that loads `items`. */
  query: Pick<QueryResult<unknown>, 'isLoading' | 'failure'>;
  /** The list of groups beside the items. */
  groups?: ReactNode;
}

/**
 * Keychains that contain different stickers or scenes have the same id. Names can't be compared, since those of picked items may be in another
 * language.
 */
const keyOf = ({ Id, WrappedSticker, HighlightReel }: StickerCatalogItem): string =>
  [Id, WrappedSticker || '', HighlightReel].join(' ');

/** The layout of the picker and its search page: items to pick from, and the picked ones. */
export function PickerPage({
  kind,
  rules,
  picks,
  onChange,
  onLeave,
  field,
  items,
  scope,
  query,
  groups,
}: PickerPageProps) {
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const [isOpen, setOpen] = useState(false);
  const isFull = cellsOf(picks.list, rules).every(isPicked);
  const picked = picks.list.filter(isPicked).map(keyOf);
  useBackKey(() => setOpen(false), isOpen);
  return (
    <View style={{ flex: 1, paddingTop: insets.top, backgroundColor: colours.ItemBackGroundColor }}>
      <View
        style={{ height: topBarHeight + space.s, paddingRight: space.m, flexDirection: 'row', alignItems: 'center' }}
      >
        <Touchable
          label={t('back')}
          onPress={onLeave}
          style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
        >
          <ArrowLeft size={22} color={colours.MainTitleColor} />
        </Touchable>
        {field(() => setOpen(false))}
      </View>
      <View style={{ flex: 1, overflow: 'hidden' }}>
        <View style={{ flex: 1, flexDirection: 'row' }}>
          <View style={{ flex: 1 }}>
            {query.failure ? (
              <FailedView failure={query.failure} />
            ) : query.isLoading ? (
              <RowsLoading />
            ) : items?.length === 0 ? (
              <CommonLoadingEmptyView />
            ) : (
              <List
                key={scope}
                data={items ?? []}
                keyExtractor={keyOf}
                keyboardShouldPersistTaps="handled"
                contentContainerStyle={{ padding: space.m, paddingTop: 0 }}
                renderItem={({ item }) => (
                  <ItemRow
                    item={item}
                    isChosen={picked.includes(keyOf(item))}
                    isFull={isFull}
                    onPress={() => onChange(pick(picks, item, rules))}
                  />
                )}
              />
            )}
          </View>
          {groups}
        </View>
        {isOpen && (
          <Touchable
            pressedOpacity={1}
            aria-hidden
            tabIndex={-1}
            onPress={() => setOpen(false)}
            style={[StyleSheet.absoluteFill, { backgroundColor: CommonTransparentBlack_40 }]}
          />
        )}
        {isOpen && (
          <PickedPanel kind={kind} rules={rules} picks={picks} onChange={onChange} onClose={() => setOpen(false)} />
        )}
      </View>
      <View
        style={{
          marginTop: -1,
          borderTopWidth: 1,
          borderColor: colours.separatorColor,
          paddingBottom: insets.bottom,
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        <View
          style={{ height: 56, paddingHorizontal: space.m, gap: space.m, flexDirection: 'row', alignItems: 'center' }}
        >
          <Summary kind={kind} rules={rules} picks={picks} isOpen={isOpen} onPress={() => setOpen(!isOpen)} />
          <Button title={t('sure')} height={40} onPress={onLeave} style={{ width: 112 }} />
        </View>
      </View>
    </View>
  );
}

interface ItemRowProps {
  item: StickerCatalogItem;
  isChosen: boolean;
  isFull: boolean;
  onPress: () => void;
}

/** An item to pick. It can be picked several times, since a weapon may have the same sticker twice. */
function ItemRow({ item, isChosen, isFull, onPress }: ItemRowProps) {
  const colours = useColours();
  return (
    <Touchable
      isInput
      label={item.Name}
      accessibilityState={{ selected: isChosen }}
      disabled={isFull}
      onPress={onPress}
      hitSlop={0}
      style={{ height: 76, gap: space.m, flexDirection: 'row', alignItems: 'center' }}
    >
      <Tile width={64} height={60}>
        <Picture address={item.Icon} width={52} height={52} />
      </Tile>
      <View style={{ flex: 1, gap: 2 }}>
        <AppText size="small" numberOfLines={2} tone={isChosen ? 'theme' : 'main'}>
          {item.Name}
        </AppText>
        <Price amount={item.SteamPrice} size="text" />
      </View>
      {isChosen && <Check size={18} color={colours.ThemeColor} />}
      <Plus size={18} color={isFull ? colours.SubLightGrayTitleColor : colours.ThemeColor} />
    </Touchable>
  );
}

type PartProps = Pick<PickerPageProps, 'kind' | 'rules' | 'picks'>;

/** The item that was picked last, and the number of picked items. Opens their list. */
function Summary({ kind, rules, picks, isOpen, onPress }: PartProps & { isOpen: boolean; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const last = latest(picks.list);
  const Arrow = isOpen ? ChevronDown : ChevronUp;
  return (
    <Touchable
      aria-expanded={isOpen}
      onPress={onPress}
      style={{ flex: 1, height: 44, gap: space.s, flexDirection: 'row', alignItems: 'center' }}
    >
      {last ? (
        <>
          <Picture address={last.Icon} width={36} height={36} />
          <AppText size="small" tone="sub">
            {t('sy_selected')}{' '}
            <AppText bold tone="theme">
              {picks.list.filter(isPicked).length}
            </AppText>
            /{rules.maxCount}
          </AppText>
        </>
      ) : (
        <AppText size="small" tone="light" numberOfLines={1}>
          {t(rules.chooseSlot && kind === 'sticker' ? 'sy_max4stickers' : kindTexts[kind].none)}
        </AppText>
      )}
      <Arrow size={16} color={colours.LightGrayTitleColor} />
    </Touchable>
  );
}

/** The list of picked items, which covers the others. */
function PickedPanel({
  kind,
  rules,
  picks,
  onChange,
  onClose,
}: PartProps & { onChange: PickerPageProps['onChange']; onClose: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const cleared = kind === 'keychain' ? [] : emptySlots(rules.chooseSlot ? PLACES : rules.maxCount);
  return (
    <View
      role="dialog"
      aria-label={t(kindTexts[kind].title)}
      style={{
        position: 'absolute',
        left: 0,
        right: 0,
        bottom: 0,
        height: rules.chooseSlot ? 357 : 286,
        backgroundColor: colours.ItemBackGroundColor,
        borderTopLeftRadius: corner.l,
        borderTopRightRadius: corner.l,
      }}
    >
      <View
        style={{
          height: 48,
          paddingHorizontal: space.m,
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'space-between',
        }}
      >
        <AppText bold>
          {t(kindTexts[kind].title)} ({picks.list.filter(isPicked).length}/{rules.maxCount})
        </AppText>
        <Touchable onPress={() => onChange({ list: cleared, slot: 0 })}>
          <AppText size="small" tone="theme">
            {t('sy_clear')}
          </AppText>
        </Touchable>
      </View>
      <ScrollView contentContainerStyle={{ padding: space.m, paddingTop: 0 }}>
        <PickedCells
          kind={kind}
          hasPlaces={rules.chooseSlot}
          cells={cellsOf(picks.list, rules)}
          onAdd={(slot) => {
            onChange({ ...picks, slot });
            onClose();
          }}
          onRemove={(entry) => onChange(unpick(picks.list, entry))}
        />
      </ScrollView>
    </View>
  );
}
