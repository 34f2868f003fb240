import { useState } from 'react';
import { SearchField } from '@/components/forms/SearchField';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { findKeychains, findStickers } from '@/core/api/filters';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { kindOf, kindTexts } from './picker/kinds';
import { PickerPage } from './picker/PickerPage';
import type { Picks } from './picker/picks';

/** Searches stickers, patches or keychains by name, for `PropertyFilterStickerList`. */
export default function PropertyFilterSearchSticker() {
  const params = useParams('/PropertyFilterSearchSticker');
  const { selectedStickers, slot = 0, searchBlock, isPatch = false } = params;
  const kind = kindOf(params);
  const page = usePage();
  const t = useTexts();
  const [picks, setPicks] = useState<Picks>({ list: selectedStickers, slot });
  const [text, setText] = useState('');
  const [word, setWord] = useState('');

  const keychains = useApiQuery(findKeychains, { name: word }, { when: !!word && kind === 'keychain', empty: [] });
  const stickers = useApiQuery(
    findStickers,
    { groupNames: [], key: word, IsPatch: isPatch },
    { when: !!word && kind !== 'keychain', empty: [] },
  );
  const query = kind === 'keychain' ? keychains : stickers;
  // Searching with an empty field keeps the results.
  const search = () => text && setWord(text);
  const submit = () => (text === word && query.failure ? void query.refresh() : search());

  return (
    <PickerPage
      kind={kind}
      rules={{ chooseSlot: params.chooseSlot ?? false, maxCount: params.maxCount }}
      picks={picks}
      onChange={(next) => {
        setPicks(next);
        searchBlock([...next.list], next.slot);
      }}
      onLeave={page.close}
      items={query.data}
      scope={word}
      query={query}
      field={() => (
        <SearchField
          text={text}
          onChange={setText}
          onSearch={submit}
          onBlur={search}
          onClear={() => setText('')}
          placeholder={t(kindTexts[kind].search)}
          autoFocus
          style={{ flex: 1 }}
        />
      )}
    />
  );
}
