import { View } from 'react-native';
import { TextField, type TextFieldProps } from '@/components/forms/TextField';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';

/** A row with a label and a text field, for a `RowGroup`. */
export const FieldRow = ({ title, ...field }: TextFieldProps & { title: string }) => (
  <View style={{ minHeight: 52, paddingLeft: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
    <AppText size={15}>{title}</AppText>
    <TextField
      kind="plain"
      label={title}
      align="right"
      autoCorrect={false}
      {...field}
      style={{ flex: 1, paddingRight: field.value ? 0 : space.l }}
    />
  </View>
);
