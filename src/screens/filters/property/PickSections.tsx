/*
 * Renders the sections that select stickers, patches and keychains. The picked items are part of
 * `chosen`; adding one pushes the picker page with the current list, and the page's callback sends
 * the new list to `change`. Removing and copying happen here, without the page.
 */
import { View } from 'react-native';
import { Chips } from '@/components/filter/Chips';
import { SectionTitle } from '@/components/filter/FilterPanel';
import { TickRow } from '@/components/forms/TickRow';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import type { PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { emptySlots, inRow, isPicked } from '@/trade/listings/stickers';
import { kindTexts } from '../picker/kinds';
import { PickedCells } from '../picker/PickedCells';
import { cellsOf, PLACES, unpick } from '../picker/picks';
import { options } from './options';

interface PickSectionProps {
  chosen: PropertyFilterConditions;
  change: (part: Partial<PropertyFilterConditions>) => void;
}

/**
 * `count` is the number of picked items, not of cells: two stickers in four positions show as
 * (2/4).
 */
function Count({ title, count, most }: { title: string; count: number; most: number }) {
  return (
    <AppText size="small" tone="sub" style={{ flex: 1 }}>
      {title} ({count}/{most})
    </AppText>
  );
}

/** Selects stickers on a weapon, optionally by position, or patches on an agent. */
export function StickerSection({ chosen, change, isPatch }: PickSectionProps & { isPatch: boolean }) {
  // `unpick` finds the entry by identity, so the cells have to hand back the very objects from
  // `stickers`; `cellsOf` passes them through uncopied. Only the returned list is used here,
  // because the slot to fill next comes from the cell that is tapped.
  const page = usePage();
  const t = useTexts();
  const kind = isPatch ? 'patch' : 'sticker';
  // Switching positions off leaves `stickers` as it is, gaps included. `cellsOf` then hides the
  // gaps, and the next pick or copy closes them by lining up the picked items again.
  const { stickers, chooseSlot, stickerType, stickerUnscrape } = chosen;
  // The cells, the picker page and the copy check share this limit. If they differed, the page
  // could accept more items than the section counts.
  const maxCount = isPatch ? 3 : chooseSlot ? PLACES : 5;
  const title = t(kindTexts[kind].title);
  // `stickers` can hold empty entries, so its length says nothing about how many are picked.
  // Copying adds to this list, and does nothing once it has reached `maxCount`.
  const picked = stickers.filter(isPicked);
  return (
    <>
      <SectionTitle title={t(isPatch ? 'sy_yitiebuzhang' : 'yinhua_gun')}>
        {!isPatch && (
          <TickRow
            label={t('unscraped')}
            // The switch only applies to selected stickers.
            isDisabled={!picked.length}
            isOn={stickerUnscrape && picked.length > 0}
            onChange={(isOn) => change({ stickerUnscrape: isOn })}
          />
        )}
      </SectionTitle>
      <Chips
        isOnly
        options={[
          { id: 0, title: t('no_limit') },
          { id: 1, title },
        ]}
        isOn={(id) => id === stickerType}
        onPress={(id) =>
          change(id ? { stickerType: 1 } : { stickerType: 0, stickers: emptySlots(5), chooseSlot: false })
        }
      />
      {stickerType === 1 && (
        <>
          <View style={{ minHeight: 40, flexDirection: 'row', alignItems: 'center' }}>
            <Count title={title} count={picked.length} most={maxCount} />
            {!isPatch && (
              <TickRow
                label={t('in_place')}
                isOn={chooseSlot}
                // Drops the fifth sticker, since a weapon has four positions.
                onChange={(isOn) =>
                  change({ chooseSlot: isOn, stickers: isOn ? inRow(picked.slice(0, PLACES), PLACES) : stickers })
                }
              />
            )}
          </View>
          <PickedCells
            kind={kind}
            hasPlaces={chooseSlot}
            cells={cellsOf(stickers, { chooseSlot, maxCount })}
            onAdd={(slot) =>
              page.push('/PropertyFilterStickerList', {
                selectedStickers: stickers,
                chooseSlot,
                slot,
                maxCount,
                isPatch,
                // The returned list replaces the whole selection, so the page has to start from
                // `selectedStickers` to keep earlier picks.
                sureCallBack: (list) => change({ stickers: list }),
              })
            }
            onRemove={(entry) => change({ stickers: [...unpick(stickers, entry).list] })}
            onCopy={
              chooseSlot
                ? undefined
                : (entry) => picked.length < maxCount && change({ stickers: inRow([...picked, entry], maxCount) })
            }
          />
        </>
      )}
    </>
  );
}

/**
 * Items belong to option 1 only; choosing 0 or 2 empties the list. With a limit of one, `cellsOf`
 * gives a single empty cell while nothing is picked and just the item afterwards.
 */
export function KeychainSection({ chosen: { pendantType, pendants }, change }: PickSectionProps) {
  const page = usePage();
  const t = useTexts();
  return (
    <>
      <SectionTitle title={t('pendant_gun')} />
      <Chips
        isOnly
        options={options.pendantType.map((title, id) => ({ id: id as 0 | 1 | 2, title: t(title) }))}
        isOn={(id) => id === pendantType}
        onPress={(id) => change({ pendantType: id, pendants: id === 1 ? pendants : [] })}
      />
      {pendantType === 1 && (
        <>
          <View style={{ minHeight: 40, flexDirection: 'row', alignItems: 'center' }}>
            <Count title={t('sy_pendantzidingyi')} count={pendants.length} most={1} />
          </View>
          <PickedCells
            kind="keychain"
            cells={cellsOf(pendants, { chooseSlot: false, maxCount: 1 })}
            onAdd={() =>
              page.push('/PropertyFilterStickerList', {
                selectedStickers: pendants,
                maxCount: 1,
                isPendant: true,
                // Unlike `stickers`, `pendants` holds no empty entries: its length is shown as the
                // count, so an empty one would read as (1/1).
                sureCallBack: (list) => change({ pendants: list.filter(isPicked) }),
              })
            }
            onRemove={() => change({ pendants: [] })}
          />
        </>
      )}
    </>
  );
}
