import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { TextInput, View, type TextInputProps } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import { useColours } from '@/core/theme/colours';
import { corner, size, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { checkNumberInput } from '@/core/helpers/typing';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

export interface InputHandle {
  /** Puts the cursor into the field. */
  textIputFocus: () => void;
}

interface FieldProps extends Omit<TextInputProps, 'style' | 'ref'> {
  value: string;
  onChangeText: (text: string) => void;
  ref?: Ref<InputHandle>;
  /** What stands at the right end. */
  children?: ReactNode;
}

/** A field on a card, with a cross that empties it. */
function Field({ ref, children, ...input }: FieldProps) {
  const colours = useColours();
  const t = useTexts();
  const [isFocused, setFocused] = useState(false);
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ textIputFocus: () => field.current?.focus() }), []);
  return (
    <View
      style={{
        height: 50,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: corner.m,
        borderWidth: 1,
        borderColor: isFocused ? colours.ThemeColor : colours.TagBackGroundColor,
        backgroundColor: colours.TagBackGroundColor,
      }}
    >
      <TextInput
        ref={field}
        accessibilityLabel={input.placeholder}
        clearButtonMode="never"
        placeholderTextColor={colours.LightGrayTitleColor}
        selectionColor={colours.ThemeColor}
        {...input}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={{
          flex: 1,
          minWidth: 0,
          height: '100%',
          paddingHorizontal: space.l,
          fontSize: size.large,
          color: colours.MainTitleColor,
          outlineWidth: 0,
        }}
      />
      {!!input.value && (
        <Touchable
          kind="plain"
          label={t('clear_input')}
          onPress={() => input.onChangeText('')}
          style={{ padding: space.s }}
        >
          <CircleX size={18} color={colours.SubLightGrayTitleColor} />
        </Touchable>
      )}
      {children}
    </View>
  );
}

export interface PhoneInputProps {
  onChangePhoneText: (text: string) => void;
  /** The longest text; without it a mobile number's, typed on the phone keypad. */
  limitLenth?: number;
  hint?: string;
  ref?: Ref<InputHandle>;
}

/** The field for a mobile phone number. */
export function PhoneInputView({ onChangePhoneText, limitLenth, hint, ref }: PhoneInputProps) {
  const t = useTexts();
  const [text, setText] = useState('');
  const change = (typed: string) => {
    // A pasted number may have blanks in it, or the country's code before it; they don't count.
    const kept = limitLenth ? typed.slice(0, limitLenth) : checkNumberInput(typed.replace(/^\s*\+86/, '')).slice(0, 11);
    setText(kept);
    onChangePhoneText(kept);
  };
  return (
    <Field
      ref={ref}
      value={text}
      onChangeText={change}
      placeholder={hint || t('login_input_phone_please')}
      keyboardType={limitLenth ? 'default' : 'phone-pad'}
      autoComplete={limitLenth ? undefined : 'tel'}
    />
  );
}

export interface CodeInputProps {
  onChangeCodeText: (text: string) => void;
  /** Asked to send a code. */
  sendPhoneCode: () => void;
  /** Seconds until another code can be sent; 0 when one can. */
  countSecond: number;
  isBusy?: boolean;
  onSubmit?: () => void;
  ref?: Ref<InputHandle>;
}

/** The field for the code of a text message, and the button that has it sent. */
export function CodeInputView({
  onChangeCodeText,
  sendPhoneCode,
  countSecond,
  isBusy = false,
  onSubmit,
  ref,
}: CodeInputProps) {
  const colours = useColours();
  const t = useTexts();
  const [text, setText] = useState('');
  const change = (typed: string) => {
    const kept = checkNumberInput(typed).slice(0, 6);
    setText(kept);
    onChangeCodeText(kept);
  };
  const isLocked = isBusy || countSecond > 0;
  return (
    <Field
      ref={ref}
      value={text}
      onChangeText={change}
      placeholder={t('input_code_please')}
      keyboardType="number-pad"
      autoComplete="one-time-code"
      textContentType="oneTimeCode"
      onSubmitEditing={onSubmit}
    >
      <View style={{ width: 1, height: 18, backgroundColor: colours.PlateGrayColor }} />
      <Touchable
        disabled={isLocked}
        aria-disabled={isLocked}
        onPress={sendPhoneCode}
        style={{
          minWidth: 104,
          height: '100%',
          paddingHorizontal: space.m,
          alignItems: 'center',
          justifyContent: 'center',
        }}
      >
        <AppText tone={isLocked ? 'light' : 'theme'} numberOfLines={1} style={{ fontVariant: ['tabular-nums'] }}>
          {countSecond > 0 ? t('get_code_again_with_second', { second: countSecond }) : t('get_code')}
        </AppText>
      </Touchable>
    </Field>
  );
}
