import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { useBackKey } from '@/core/navigation/useBackKey';
import { useTexts } from '@/core/i18n/texts';
import { HeaderButton, useHeader } from './useHeader';

/**
 * For a screen that is left in a way of its own: its header's arrow, the back key and the browser's back button all do this, while it is in
 * front. Give its route `gestureEnabled: false`. Without a way to leave, there is no arrow either.
 */
export function useBack(goBack: (() => void) | undefined): void {
  const t = useTexts();
  useBackKey(() => goBack?.());
  useHeader({ left: goBack ? <HeaderButton label={t('back')} icon={ArrowLeft} onPress={goBack} /> : null });
}
