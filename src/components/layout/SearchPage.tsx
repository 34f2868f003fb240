import type { ReactNode, Ref } from 'react';
import { ScrollView, View, type TextInput } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Trash from 'lucide-react-native/icons/trash-2';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { PasteButton } from '@/platform/clipboard';
import { SearchField } from '@/components/forms/SearchField';
import { Touchable } from '@/components/buttons/Touchable';
import { useBlurWithKeyboard } from '@/components/forms/useBlurWithKeyboard';
import { AppText } from '@/components/text/AppText';

interface SearchPageProps {
  text: string;
  placeholder: string;
  onChange: (text: string) => void;
  /** Called by the keyboard's search key. */
  onSearch: () => void;
  onClear: () => void;
  /** Earlier searches, the newest first. */
  history: readonly string[];
  onHistory: (index: number) => void;
  onClearHistory: () => void;
  /** Replaces the history, for example with suggestions. */
  children?: ReactNode;
  /** The text field, to focus it. */
  field?: Ref<TextInput>;
  /** Called with what the user pastes by the button that iPhones show beside the field. */
  onPaste?: (text: string) => void;
}

/** A search page: the field, and the search history below it. */
export function SearchPage({
  text,
  placeholder,
  onChange,
  onSearch,
  onClear,
  history,
  onHistory,
  onClearHistory,
  children,
  field,
  onPaste,
}: SearchPageProps) {
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  useBlurWithKeyboard();
  return (
    <View style={{ flex: 1, paddingTop: insets.top, backgroundColor: colours.ItemBackGroundColor }}>
      <View style={{ height: 52, paddingRight: space.l, flexDirection: 'row', alignItems: 'center' }}>
        <Touchable
          label={t('back')}
          onPress={() => Router.goBack()}
          style={{ width: 48, height: 48, alignItems: 'center', justifyContent: 'center' }}
        >
          <ArrowLeft size={22} color={colours.MainTitleColor} />
        </Touchable>
        <SearchField
          ref={field}
          text={text}
          placeholder={placeholder}
          onChange={onChange}
          onSearch={onSearch}
          onClear={onClear}
          style={{ flex: 1 }}
        />
        {onPaste && (
          <PasteButton colour={colours.MainTitleColor} background={colours.TagBackGroundColor} onPaste={onPaste} />
        )}
      </View>
      {children ??
        (history.length > 0 && (
          <ScrollView
            keyboardShouldPersistTaps="handled"
            keyboardDismissMode="on-drag"
            contentContainerStyle={{ padding: space.l, paddingTop: space.s }}
          >
            <SearchHistory history={history} onHistory={onHistory} onClearHistory={onClearHistory} />
          </ScrollView>
        ))}
    </View>
  );
}

/** Earlier searches, and the button that forgets them. */
export function SearchHistory({
  history,
  onHistory,
  onClearHistory,
}: Pick<SearchPageProps, 'history' | 'onHistory' | 'onClearHistory'>) {
  const colours = useColours();
  const t = useTexts();
  return (
    <>
      <View style={{ height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        <AppText bold accessibilityRole="header">
          {t('sy_search_history')}
        </AppText>
        <Touchable
          label={t('clear_history')}
          onPress={onClearHistory}
          style={{ width: 40, height: 40, marginRight: -10, alignItems: 'center', justifyContent: 'center' }}
        >
          <Trash size={17} color={colours.LightGrayTitleColor} />
        </Touchable>
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
        {history.map((word, index) => (
          <Touchable
            key={word}
            onPress={() => onHistory(index)}
            hitSlop={5}
            style={{
              maxWidth: '100%',
              height: 32,
              paddingHorizontal: space.m,
              borderRadius: corner.full,
              justifyContent: 'center',
              backgroundColor: colours.TagBackGroundColor,
            }}
          >
            <AppText size={13} tone="sub" numberOfLines={1}>
              {word}
            </AppText>
          </Touchable>
        ))}
      </View>
    </>
  );
}
