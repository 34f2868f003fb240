import Megaphone from 'lucide-react-native/icons/megaphone';
import X from 'lucide-react-native/icons/x';
import { Marquee } from '@/components/text/Marquee';
import { Touchable } from '@/components/buttons/Touchable';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { openURL } from '@/trade/links/links';

/** The platform's notice about an item type. A tap opens its link, if it has one. */
export function NoticeStrip({ prompt, jumpLink, onClose }: { prompt: string; jumpLink?: string; onClose: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Box
      style={{
        height: 32,
        paddingLeft: 15,
        gap: 7,
        flexDirection: 'row',
        alignItems: 'center',
        backgroundColor: colours.RemarkBgColor,
      }}
    >
      <Megaphone size={15} color={colours.RemarkColor} />
      <Touchable
        disabled={!jumpLink}
        accessibilityRole={jumpLink ? 'link' : 'text'}
        label={prompt}
        onPress={() => void openURL(jumpLink)}
        hitSlop={0}
        style={{ flex: 1, height: 32, flexDirection: 'row', alignItems: 'center' }}
      >
        <Marquee size={13} colour={colours.RemarkColor}>
          {prompt}
        </Marquee>
      </Touchable>
      <Touchable
        label={t('close')}
        onPress={onClose}
        style={{ width: 40, height: 32, alignItems: 'center', justifyContent: 'center' }}
      >
        <X size={14} color={colours.RemarkColor} />
      </Touchable>
    </Box>
  );
}
