import { useState } from 'react';
import { ScrollView } from 'react-native';
import Search from 'lucide-react-native/icons/search';
import { Highlighted } from '@/components/text/Highlighted';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { Touchable } from '@/components/buttons/Touchable';
import { useApiQuery } from '@/core/net/queries';
import { suggestItemTypes, type SKUInfo } from '@/core/api/market';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { useThrottled } from '@/core/helpers/useThrottled';

interface SuggestionsProps {
  text: string;
  /** 1 for sales, 2 for rents, 6 for weapon cases, 10 for the rent-free zone. */
  searchType: 1 | 2 | 6 | 10;
  gameId: string;
  onChoose: (item: SKUInfo) => void;
}

/** The pause between two requests while the user types, in milliseconds. */
const PACE = 500;

/** The item types that match the typed text. Responses for an earlier text are ignored. */
export function Suggestions({ text, searchType, gameId, onChoose }: SuggestionsProps) {
  const colours = useColours();
  const t = useTexts();
  const asked = useThrottled(text, PACE);
  const { data } = useApiQuery(
    suggestItemTypes,
    { SearchValue: asked, SearchType: searchType, GameId: gameId },
    { quiet: true, empty: [] },
  );
  const [shown, setShown] = useState<readonly SKUInfo[]>();
  if (data && asked === text && data !== shown) setShown(data);

  if (shown?.length === 0) return <CommonLoadingEmptyView title={t('trade_up_search_try_again')} topMargin={60} />;
  return (
    <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
      {shown?.map((item, at) => (
        <Touchable
          key={at}
          onPress={() => onChoose(item)}
          hitSlop={0}
          style={{
            height: 44,
            marginHorizontal: space.l,
            gap: space.m,
            flexDirection: 'row',
            alignItems: 'center',
            borderBottomWidth: 0.5,
            borderColor: colours.separatorColor,
          }}
        >
          <Search size={15} color={colours.LightGrayTitleColor} />
          <Highlighted text={item.GoodsName} search={text} numberOfLines={1} style={{ flex: 1 }} />
        </Touchable>
      ))}
    </ScrollView>
  );
}
