import { useState } from 'react';
import { SearchButton } from '@/components/buttons/SearchButton';
import { SectionIndex } from '@/components/filter/FilterPanel';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { findKeychains, findStickers, getStickerGroups, type StickerCatalogItem } from '@/core/api/filters';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { kindOf, kindTexts } from './picker/kinds';
import { PickerPage } from './picker/PickerPage';
import type { Picks } from './picker/picks';

/** Picks stickers, patches or a keychain from the catalogue, by group. */
export default function PropertyFilterStickerList() {
  const params = useParams('/PropertyFilterStickerList');
  const { selectedStickers, slot = 0, sureCallBack, isPatch = false, isPendant = false } = params;
  const rules = { chooseSlot: params.chooseSlot ?? false, maxCount: params.maxCount };
  const kind = kindOf(params);
  const page = usePage();
  const t = useTexts();
  const colours = useColours();
  const [picks, setPicks] = useState<Picks>({ list: selectedStickers, slot });
  const [chosen, setChosen] = useState<string>();

  const keychains = useApiQuery(findKeychains, {}, { when: kind === 'keychain', empty: [] });
  const stickerGroups = useApiQuery(getStickerGroups, { IsPatch: false }, { when: kind === 'sticker', empty: [] });

  // Each group of stickers has its own request; keychains load all at once.
  const names =
    kind === 'keychain'
      ? keychains.data?.map(({ GroupName }) => GroupName).filter(Boolean)
      : stickerGroups.data?.map(({ ShortName }) => ShortName);
  const groups = [...new Set(names)];
  const group = chosen ?? groups[0];
  const GroupNames =
    stickerGroups.data?.filter(({ ShortName }) => ShortName === group).map(({ GroupName }) => GroupName) ?? [];
  const stickers = useApiQuery(
    findStickers,
    { IsPatch: isPatch, GroupNames, Key: '' },
    { when: kind === 'patch' || GroupNames.length > 0, empty: [] },
  );
  const query = kind === 'keychain' ? keychains : kind === 'sticker' && !GroupNames.length ? stickerGroups : stickers;
  const items: StickerCatalogItem[] | undefined =
    kind === 'keychain'
      ? keychains.data?.filter(({ GroupName }) => GroupName && GroupName === group)
      : query === stickers
        ? stickers.data
        : stickerGroups.data && [];

  /** Passes each change to the opener at once, so that nothing is lost when the picker closes. */
  const change = (next: Picks) => {
    setPicks(next);
    sureCallBack?.([...next.list]);
  };

  return (
    <PickerPage
      kind={kind}
      rules={rules}
      picks={picks}
      onChange={change}
      onLeave={page.close}
      items={items}
      scope={group}
      query={query}
      field={(closePanel) => (
        <SearchButton
          placeholder={t(kindTexts[kind].search)}
          style={{ backgroundColor: colours.TagBackGroundColor }}
          onPress={() => {
            closePanel();
            page.push('/PropertyFilterSearchSticker', {
              ...rules,
              selectedStickers: picks.list,
              slot: picks.slot,
              isPatch,
              isPendant,
              searchBlock: (list, place) => change({ list, slot: place }),
            });
          }}
        />
      )}
      groups={
        groups.length > 0 && (
          <SectionIndex
            sections={groups.map((name) => ({ id: name, title: name }))}
            current={group}
            onSelect={setChosen}
          />
        )
      }
    />
  );
}
