import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { ActivityIndicator, StyleSheet, View, type TextInput } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { checkNumberInput, checkPhoneInput } from '@/core/helpers/typing';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { TextField } from './TextField';

export interface InputHandle {
  /** Focuses the field. */
  textIputFocus: () => void;
}

/** Offers the field's `focus` under the handle's name. */
const useFocusHandle = (ref: Ref<InputHandle> | undefined) => {
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ textIputFocus: () => field.current?.focus() }), []);
  return field;
};

const field = { size: 'large', style: { height: 50 } } as const;

interface PhoneInputProps {
  onChangePhoneText: (text: string) => void;
  /** The maximum length of any text. Without it the field takes a mobile number. */
  limitLenth?: number;
  hint?: string;
  ref?: Ref<InputHandle>;
}

/** The field for a mobile phone number. */
export function PhoneInputView({ onChangePhoneText, limitLenth, hint, ref }: PhoneInputProps) {
  const t = useTexts();
  const [text, setText] = useState('');
  const change = (typed: string) => {
    const kept = limitLenth ? typed.slice(0, limitLenth) : checkPhoneInput(typed);
    setText(kept);
    onChangePhoneText(kept);
  };
  return (
    <TextField
      {...field}
      ref={useFocusHandle(ref)}
      value={text}
      onChangeText={change}
      placeholder={hint || t('login_input_phone_please')}
      keyboardType={limitLenth ? 'default' : 'phone-pad'}
      autoComplete={limitLenth ? undefined : 'tel'}
    />
  );
}

interface GetCodeProps extends Pick<CodeInputProps, 'countSecond' | 'isBusy'> {
  /** The text that counts down to the next code. */
  again?: TextKey;
  onPress: () => void;
}

/** Requests a code. It stands in the code's field. */
export function GetCodeButton({ countSecond, isBusy, again = 'get_code_again_with_second', onPress }: GetCodeProps) {
  const colours = useColours();
  const t = useTexts();
  const isWaiting = countSecond > 0;
  return (
    <Touchable
      disabled={isBusy || isWaiting}
      aria-disabled={isBusy || isWaiting}
      aria-busy={isBusy}
      onPress={onPress}
      style={{
        minWidth: 104,
        height: '100%',
        paddingHorizontal: space.m,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      {/* Keeps the button's width while it is busy. */}
      <AppText tone={isWaiting ? 'light' : 'theme'} numberOfLines={1} style={[tabularNums, isBusy && { opacity: 0 }]}>
        {isWaiting ? t(again, { second: countSecond }) : t('get_code')}
      </AppText>
      {isBusy && <ActivityIndicator size="small" color={colours.ThemeColor} style={StyleSheet.absoluteFill} />}
    </Touchable>
  );
}

interface CodeInputProps {
  onChangeCodeText: (text: string) => void;
  /** Called by the button that requests a code. */
  sendPhoneCode: () => void;
  /** Seconds until another code can be sent; 0 when one can. */
  countSecond: number;
  isBusy?: boolean;
  onSubmit?: () => void;
  ref?: Ref<InputHandle>;
}

/** The field for an SMS code, with the button that requests it. */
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
  return (
    <TextField
      {...field}
      ref={useFocusHandle(ref)}
      value={text}
      onChangeText={change}
      placeholder={t('input_code_please')}
      keyboardType="number-pad"
      autoComplete="one-time-code"
      textContentType="oneTimeCode"
      onSubmitEditing={onSubmit}
    >
      <View style={{ width: 1, height: 18, backgroundColor: colours.PlateGrayColor }} />
      <GetCodeButton countSecond={countSecond} isBusy={isBusy} onPress={sendPhoneCode} />
    </TextField>
  );
}
