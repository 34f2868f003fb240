import Gift from 'lucide-react-native/icons/gift';
import X from 'lucide-react-native/icons/x';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Dialog } from '@/components/overlays/Dialog';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { withLoading } from '@/trade/links/withLoading';
import { openSharedCode } from '@/trade/links/sharedThings';
import type { FoundCode } from './clipboard';
import { ShareCard } from './ShareCard';

/** Shows the target of a share code, with a button that opens it. */
export function PNCodeInfoModal({ pnCode, pnInfo, subsidyMoney, closeClick }: FoundCode & { closeClick: () => void }) {
  const t = useTexts();
  const colours = useColours();
  // If the request fails, the dialog stays open for a retry, since the code is no longer on the clipboard.
  const open = async () => {
    if (await withLoading(() => openSharedCode(pnCode, pnInfo))) closeClick();
  };
  return (
    <Dialog label={t('shared_with_you')} onClose={closeClick}>
      <View style={{ padding: space.l, gap: space.l }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
          <AppText size="title" bold accessibilityRole="header">
            {t('shared_with_you')}
          </AppText>
          <Touchable label={t('close')} onPress={closeClick} hitSlop={12}>
            <X size={20} color={colours.LightGrayTitleColor} />
          </Touchable>
        </View>
        <ShareCard info={pnInfo} />
        {subsidyMoney > 0 && (
          <View
            style={{
              flexDirection: 'row',
              alignItems: 'center',
              gap: 6,
              padding: 10,
              borderRadius: corner.m,
              backgroundColor: colours.RemarkBgColor,
            }}
          >
            <Gift size={16} color={colours.RemarkColor} />
            <AppText size="small" colour={colours.RemarkColor} style={{ flex: 1 }}>
              {t('shared_subsidy', { money: toMoney(subsidyMoney) })}
            </AppText>
          </View>
        )}
        <Button title={t('shared_open')} onPress={() => void open()} />
      </View>
    </Dialog>
  );
}
