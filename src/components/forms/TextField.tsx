import {
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
  type RefObject,
} from 'react';
import {
  Platform,
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import { atRest, Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { noteEntry, useEntered } from '@/core/navigation/leaving';
import { ThisRoute } from '@/core/navigation/router';
import { ThisForm } from '@/core/navigation/sending';
import { HandleSingleTap } from '@/core/helpers/tap';
import { cutTo } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, fontLimit, size as sizes, space, tabularNums } from '@/core/theme/design';
import { useComposed } from '@/platform/composing';

export interface TextFieldProps extends Omit<TextInputProps, 'value' | 'style' | 'selectionColor'> {
  value: string;
  /** Filter the text here, with `core/helpers/typing.ts`: that holds for pasted text, too. */
  onChangeText: (text: string) => void;
  /** What a screen reader says, where the placeholder doesn't say it. */
  label?: string;
  /** `plain` has no background and no frame, for a row or a card that brings its own. */
  kind?: 'box' | 'plain';
  size?: keyof typeof sizes | number;
  align?: TextStyle['textAlign'];
  /** What is typed here only finds something: nothing is lost with it, and a form that is being sent doesn't need it. */
  isSearch?: boolean;
  /** Without the cross that empties the field. */
  hidesClear?: boolean;
  /** What the cross does, where that is more than an empty text. */
  onClear?: () => void;
  /** Shows how many of the `maxLength` characters are used. */
  showsCount?: boolean;
  /** Stands before the text, such as an icon or a currency sign. */
  start?: ReactNode;
  /** Stands at the right end, behind the cross. */
  children?: ReactNode;
  /** The whole field: its width, height (44, or 96 with several lines), margins. */
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  ref?: Ref<TextInput>;
}

/**
 * Enter, or leaving the field, on a phone that hasn't rendered the last of the `typed` changes yet: `handle` waits for that. Unlike a tap, neither
 * may be ignored: a keyboard that corrects the last word sends both at once.
 */
function useAfterText<Event>(
  changes: number,
  typed: Readonly<RefObject<number>>,
  handle: ((event: Event) => void) | undefined,
) {
  const early = useRef<Event>(undefined);
  const handleEarly = useEffectEvent(() => {
    const event = early.current;
    early.current = undefined;
    if (event) handle?.(event);
  });
  useEffect(() => handleEarly(), [changes]);
  return (event: Event) => {
    if (typed.current > changes) early.current = event;
    else handle?.(event);
  };
}

/** The app's text field. */
export function TextField({
  value,
  onChangeText,
  label,
  kind = 'box',
  size = 'text',
  align,
  isSearch = false,
  hidesClear = false,
  onClear,
  showsCount = false,
  start,
  children,
  style,
  inputStyle,
  ref,
  ...input
}: TextFieldProps) {
  const colours = useColours();
  const t = useTexts();
  const [isFocused, setFocused] = useState(false);
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current!, []);
  const composed = useComposed(field);
  const { multiline = false, maxLength } = input;
  const isBox = kind === 'box';

  // iOS counts the letters that Chinese is typed with, too. So the field itself has no limit there: it may show more until
  // it loses focus, and its owner gets the text cut.
  const cutsItself = Platform.OS === 'ios' && !!maxLength;
  const [long, setLong] = useState('');
  const shown = cutsItself && isFocused && long && cutTo(long, maxLength) === value ? long : value;
  const isTooLong = cutsItself && isFocused && shown.length > maxLength;
  const [changes, setChanges] = useState(0);
  const typed = useRef(0);
  const submit = useAfterText(changes, typed, input.onSubmitEditing);
  const leave = useAfterText(changes, typed, input.onBlur);
  useEntered(changes > 0 && !!value && !isSearch);
  const form = use(ThisForm);
  const { key } = use(ThisRoute);
  const isSent = () => !isSearch && form.isSent();
  const isResting = !isSearch && form.isResting;
  const type = (text: string) => {
    if (isSent()) return;
    if (!isSearch) noteEntry(key);
    // A busy phone hands over a tap together with the last letter. It would send the text as it has rendered, without that.
    HandleSingleTap(() => undefined, 1);
    typed.current += 1;
    setChanges(typed.current);
    if (!cutsItself) return onChangeText(text);
    setLong(text);
    onChangeText(cutTo(text, maxLength));
  };

  const clear = !hidesClear && !!value && input.editable !== false && (
    <Touchable
      label={t('clear_input')}
      isInput={!isSearch}
      hitSlop={4}
      onPress={() => {
        if (onClear) onClear();
        else onChangeText('');
        field.current?.focus();
      }}
      style={styles.clear}
    >
      <CircleX size={17} color={colours.SubLightGrayTitleColor} />
    </Touchable>
  );
  const count = (showsCount || isTooLong) && (
    <AppText size="small" tone={isTooLong ? 'danger' : 'light'} style={[tabularNums, styles.count]}>
      {shown.length}/{maxLength}
    </AppText>
  );

  return (
    <View
      style={[
        multiline ? styles.lines : styles.line,
        isBox && [
          styles.box,
          { borderColor: isFocused ? colours.ThemeColor : 'transparent', backgroundColor: colours.TagBackGroundColor },
        ],
        style,
      ]}
    >
      {start}
      <TextInput
        {...fontLimit}
        placeholderTextColor={colours.SubTitleColor}
        selectionColor={colours.ThemeColor}
        underlineColorAndroid="transparent"
        accessibilityLabel={label ?? input.placeholder}
        returnKeyType={isSearch ? 'search' : undefined}
        {...input}
        // Browsers don't know `submitBehavior`. There, Enter sends several lines only where the field loses the focus.
        blurOnSubmit={multiline === (input.submitBehavior === 'submit')}
        onSubmitEditing={input.onSubmitEditing && submit}
        // A phone would close the keyboard. There, the focused field stays, and takes nothing.
        editable={input.editable !== false && (!isResting || (isFocused && Platform.OS !== 'web'))}
        ref={field}
        maxLength={cutsItself ? undefined : maxLength}
        value={composed ?? shown}
        onChangeText={type}
        onFocus={(event) => {
          setFocused(true);
          if (!isSent()) input.onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          leave(event);
        }}
        style={[
          styles.input,
          isBox && styles.boxInput,
          multiline && styles.linesInput,
          { fontSize: typeof size === 'number' ? size : sizes[size], textAlign: align, color: colours.MainTitleColor },
          inputStyle,
          isResting && atRest,
        ]}
      />
      {multiline ? (
        (!hidesClear || count) && (
          <View style={styles.foot}>
            {count || <View />}
            {clear}
          </View>
        )
      ) : (
        <>
          {count}
          {clear}
        </>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { height: 44, flexDirection: 'row', alignItems: 'center' },
  lines: { height: 96 },
  box: { borderWidth: 1, borderRadius: corner.m },
  // A browser gives inputs a width of their own, and Android a vertical padding.
  input: { flex: 1, minWidth: 0, alignSelf: 'stretch', paddingVertical: 0, paddingHorizontal: 0, outlineWidth: 0 },
  boxInput: { paddingHorizontal: space.m },
  linesInput: { paddingTop: space.m, textAlignVertical: 'top' },
  clear: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  count: { paddingHorizontal: space.m },
  foot: { height: 36, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
