import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import Check from 'lucide-react-native/icons/check';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { TextField } from '@/components/forms/TextField';
import { gradient } from '@/components/layout/GradientView';
import { ModalContainer } from '@/components/overlays/Dialog';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { FailedView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Highlighted } from '@/components/text/Highlighted';
import { CS2 } from '@/core/account/selectedGame';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useThrottled } from '@/core/helpers/useThrottled';
import { useApiQuery } from '@/core/net/queries';
import { CommonWhite, DarkThemeColors, ScreenColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { searchNames, type Choice, type Code, type FoundName } from '../api';
import { wearRefusal, type Range } from './wish';

/** The dialogs of the AI's page are dark in both themes, like the page itself. */

const ground = gradient('linear-gradient(180deg, #09172B, #122D49)');
const field = { backgroundColor: '#09192E' };
const HINT = '#ABB4C7';

interface CardProps {
  title: string;
  onClose: () => void;
  children: ReactNode;
}

function Card({ title, onClose, children }: CardProps) {
  const { width } = useScreen();
  return (
    <ScreenColours value={DarkThemeColors}>
      <ModalContainer
        label={title}
        onClose={onClose}
        style={styles.middle}
        contentStyle={[styles.card, ground, { width: Math.min(width - 40, 360) }]}
      >
        <AppText size="large" bold align="center" accessibilityRole="header">
          {title}
        </AppText>
        {children}
      </ModalContainer>
    </ScreenColours>
  );
}

interface AIInputDialogProps {
  content: string;
  range: Range;
  /** Called with a wear inside the range, or an empty text for any wear. */
  onSure: (wear: string) => void;
  onClose: () => void;
}

/** A dialog with a field for the wear. */
export function AIInputDialog({ content, range, onSure, onClose }: AIInputDialogProps) {
  const t = useTexts();
  const [text, setText] = useState(content);
  const submit = () => {
    const refusal = wearRefusal(text, range);
    if (refusal) ToastUtil.showText(t(refusal, { size: range.join('-') }));
    else onSure(text);
  };
  return (
    <Card title={t('trade_up_add_wear_value')} onClose={onClose}>
      <TextField
        autoFocus
        value={text}
        onChangeText={(typed) => setText(checkDecimalInput(typed, 9))}
        placeholder={t('trade_up_input_wear_value')}
        placeholderTextColor={HINT}
        keyboardType="decimal-pad"
        onSubmitEditing={submit}
        style={field}
      />
      <AppText size="small" tone="sub">
        {range.join(' - ')}
      </AppText>
      <Button title={t('sure')} onPress={submit} />
    </Card>
  );
}

interface AISelectDialogProps {
  title: string;
  list: readonly Choice[];
  selected?: Choice;
  onSure: (choice: Choice) => void;
  onClose: () => void;
}

/** A list of the server's qualities or exteriors. */
export function AISelectDialog({ title, list, selected, onSure, onClose }: AISelectDialogProps) {
  const t = useTexts();
  const { insets } = useScreen();
  const [chosen, setChosen] = useState(selected ?? list[0]);
  return (
    <ScreenColours value={DarkThemeColors}>
      <ModalContainer
        label={title}
        onClose={onClose}
        animationType="slide"
        style={{ justifyContent: 'flex-end' }}
        contentStyle={[styles.sheet, ground, { paddingBottom: insets.bottom + space.s }]}
      >
        <SheetHeader title={title} onClose={onClose} />
        <ScrollView style={{ flexGrow: 0 }} bounces={false}>
          {list.map((choice) => {
            const isChosen = choice.ResourceCode === chosen?.ResourceCode;
            return (
              <Touchable
                key={choice.ResourceName}
                role="radio"
                aria-checked={isChosen}
                hitSlop={0}
                onPress={() => setChosen(choice)}
                style={styles.choice}
              >
                <AppText
                  size={isChosen ? 18 : 'large'}
                  colour={isChosen ? CommonWhite : '#969AA4'}
                  style={styles.grows}
                >
                  {choice.ResourceName}
                </AppText>
                {isChosen && <Check size={18} color={CommonWhite} />}
              </Touchable>
            );
          })}
        </ScrollView>
        <Button
          title={t('sure')}
          isDisabled={!chosen}
          onPress={() => chosen && onSure(chosen)}
          style={{ marginHorizontal: 15, marginTop: space.s }}
        />
      </ModalContainer>
    </ScreenColours>
  );
}

interface AIInputDialogWithSearchProps {
  contents: string;
  /** Only finds items of this quality. */
  selectType?: Code;
  onSure: (found: FoundName) => void;
  onClose: () => void;
}

/** The pause between two searches while the user types, in milliseconds. */
const PACE = 500;

/** Searches an item by name. Only an item from the results can be chosen. */
export function AIInputDialogWithSearch({ contents, selectType = '', onSure, onClose }: AIInputDialogWithSearchProps) {
  const t = useTexts();
  const [text, setText] = useState(contents);
  const [isSearching, setSearching] = useState(false);
  const word = text.trim();
  const asked = useThrottled(word, PACE);
  const { data, isLoading, failure } = useApiQuery(
    searchNames,
    { SearchValue: asked, QualityEnum: selectType, gameId: CS2 },
    { when: isSearching && !!asked, keep: true, empty: [] },
  );
  const found = isSearching && word ? data : undefined;
  return (
    <Card title={t('trade_up_add_category')} onClose={onClose}>
      <TextField
        autoFocus
        value={text}
        onChangeText={(typed) => {
          setText(typed);
          setSearching(true);
        }}
        placeholder={t('trade_up_input_category')}
        placeholderTextColor={HINT}
        autoCorrect={false}
        autoCapitalize="none"
        isSearch
        onSubmitEditing={() => setSearching(true)}
        style={field}
      />
      {/* Has a fixed height, so that the dialog doesn't resize with every letter. */}
      <ScrollView style={styles.found} keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
        {found?.map((each) => (
          <Touchable key={each.EnGoodsName} hitSlop={0} onPress={() => onSure(each)} style={styles.row}>
            <Highlighted text={each.GoodsName} search={word} numberOfLines={2} />
          </Touchable>
        ))}
        {failure ? (
          <FailedView failure={failure} />
        ) : (
          !found?.length && (
            <AppText size="small" tone="sub" align="center" style={styles.note}>
              {t(found && !isLoading ? 'trade_up_search_try_again' : 'trade_up_search_hint')}
            </AppText>
          )
        )}
      </ScrollView>
    </Card>
  );
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  card: { maxHeight: '86%', padding: 20, gap: space.l, borderRadius: corner.l },
  sheet: { maxHeight: '80%', borderTopLeftRadius: corner.l, borderTopRightRadius: corner.l },
  choice: { height: 56, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center' },
  grows: { flex: 1 },
  found: { flexGrow: 0, flexShrink: 1, height: 264 },
  row: { minHeight: 44, justifyContent: 'center', borderBottomWidth: 0.5, borderColor: 'rgba(171, 180, 199, 0.25)' },
  note: { marginTop: space.xl },
});
