import type { ReactNode } from 'react';
import { View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import { Touchable } from '@/components/buttons/Touchable';
import { TextField } from '@/components/forms/TextField';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { typedCount } from './requests/rules';

/** A button that opens the explanation of a row. */
export function Help({ label, onPress }: { label: string; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable label={`${label}, ${t('setting_help_document')}`} hitSlop={12} onPress={onPress}>
      <CircleQuestionMark size={15} color={colours.LightGrayTitleColor} />
    </Touchable>
  );
}

interface FormRowProps {
  title: string;
  onPress?: () => void;
  onHelp?: () => void;
  children: ReactNode;
}

/** A row of the form: a title, and a field or a choice. */
export function FormRow({ title, onPress, onHelp, children }: FormRowProps) {
  const colours = useColours();
  const content = (
    <>
      <AppText style={{ flexShrink: 1, maxWidth: '72%' }}>{title}</AppText>
      {onHelp && <Help label={title} onPress={onHelp} />}
      <View style={{ flex: 1, gap: 6, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' }}>
        {children}
      </View>
      {onPress && <ChevronRight size={18} color={colours.SubLightGrayTitleColor} style={{ marginHorizontal: -4 }} />}
    </>
  );
  const style = {
    minHeight: 52,
    paddingHorizontal: space.l,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
  } as const;
  return onPress ? (
    <Touchable label={title} hitSlop={0} onPress={onPress} style={style}>
      {content}
    </Touchable>
  ) : (
    <View style={style}>{content}</View>
  );
}

/** The row for the number of wanted items. */
export function CountRow({ count, onChange }: { count: string; onChange: (count: string) => void }) {
  const t = useTexts();
  return (
    <FormRow title={t('ask_goods_num')}>
      <TextField
        kind="plain"
        align="right"
        hidesClear
        value={count}
        label={t('ask_goods_num')}
        placeholder={t('ask_input_goods_num_please')}
        keyboardType="number-pad"
        onChangeText={(typed) => onChange(typedCount(typed))}
        style={{ flex: 1 }}
      />
    </FormRow>
  );
}
