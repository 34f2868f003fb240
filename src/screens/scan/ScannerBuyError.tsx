import FileQuestion from 'lucide-react-native/icons/file-question-mark';
import ScanLine from 'lucide-react-native/icons/scan-line';
import { View } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { ScanPicture } from './ScanPicture';

/** For a failed scan, or a code that the app can't open. */
export default function ScannerBuyError() {
  const { errorType } = useParams('/ScannerBuyError');
  const t = useTexts();
  const colours = useColours();
  return (
    <View
      style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colours.ItemBackGroundColor }}
    >
      {errorType === 0 ? (
        <ScanPicture icon={ScanLine} text={t('sc_sacn_error')} />
      ) : (
        <ScanPicture icon={FileQuestion} text={t('sc_not_open_page')} />
      )}
    </View>
  );
}
