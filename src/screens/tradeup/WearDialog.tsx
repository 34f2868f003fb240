import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { CommonSKUImg, type SKUImgProps } from '@/components/goods/CommonSKUImg';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { useAction } from '@/core/net/actions';
import { space } from '@/core/theme/design';

/** The number of decimals that a wear can have. */
const DECIMALS = 16;

interface WearDialogProps {
  title: string;
  name: string | undefined;
  picture: Omit<SKUImgProps, 'width'>;
  placeholder: string;
  onSure: (wear: string) => Promise<unknown>;
  onClose: () => void;
  isInScreen?: boolean;
  /** Content below the field. */
  children?: ReactNode;
}

/** A dialog with a field for an item's wear. */
export function WearDialog({
  title,
  name,
  picture,
  placeholder,
  onSure,
  onClose,
  isInScreen,
  children,
}: WearDialogProps) {
  const t = useTexts();
  const [wear, setWear] = useState('');
  const { run: sure, isBusy } = useAction(() => onSure(wear));
  return (
    <Dialog
      isInScreen={isInScreen}
      onClose={onClose}
      title={title}
      style={{ padding: space.xl, gap: space.m }}
      bottom={
        <View style={{ flexDirection: 'row', gap: space.m }}>
          <Button title={t('cancel')} isMain={false} onPress={onClose} style={{ flex: 1 }} />
          <Button title={t('sure')} isBusy={isBusy} onPress={() => void sure()} style={{ flex: 1 }} />
        </View>
      }
    >
      <View style={{ alignSelf: 'center' }}>
        <CommonSKUImg width={148} {...picture} />
      </View>
      <AppText numberOfLines={2} align="center">
        {name}
      </AppText>
      <TextField
        value={wear}
        onChangeText={(text) => setWear(checkDecimalInput(text, DECIMALS))}
        label={title}
        placeholder={placeholder}
        keyboardType="decimal-pad"
        returnKeyType="done"
        onSubmitEditing={() => void sure()}
      />
      {children}
    </Dialog>
  );
}
