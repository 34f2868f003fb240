import X from 'lucide-react-native/icons/x';
import { Touchable } from '@/components/buttons/Touchable';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';

/** Closes a revealed result, which lies over a darkened page. */
export function CloseButton({ onPress }: { onPress: () => void }) {
  const t = useTexts();
  return (
    <Touchable
      label={t('close')}
      onPress={onPress}
      style={{
        width: 40,
        height: 40,
        borderRadius: 20,
        borderWidth: 1,
        borderColor: 'rgba(255, 255, 255, 0.6)',
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <X size={18} color={CommonWhite} />
    </Touchable>
  );
}
