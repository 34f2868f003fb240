import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { space } from '@/core/theme/design';

/** Whether to show the warning about stickers. It can be turned off on this phone. */
export const warnsOfStickers = (items: readonly { Stickers?: readonly unknown[] | null }[]): boolean =>
  items.some(({ Stickers }) => Stickers?.length) && stored.get('StockStickersTips') !== 'true';

/** Warns that the items have stickers, which can make them more valuable. Mount it only while it is open. */
export function YinhuaTipView({ closeClick, sureClick }: { closeClick: () => void; sureClick: () => void }) {
  const t = useTexts();
  return (
    <Dialog label={t('kc_shelf_off_yinhua_tip')} onClose={closeClick} style={{ padding: space.xl, gap: space.l }}>
      <AppText size="large" bold align="center" style={{ lineHeight: 24 }}>
        {t('kc_shelf_off_yinhua_tip')}
      </AppText>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Button title={t('cancel')} isMain={false} onPress={closeClick} style={{ flex: 1 }} />
        <Button commits title={t('kc_continue_to_list')} onPress={sureClick} style={{ flex: 1 }} />
      </View>
      <Touchable
        commits
        onPress={() => {
          stored.set('StockStickersTips', 'true');
          sureClick();
        }}
        style={{ alignSelf: 'center', minHeight: 24, justifyContent: 'center' }}
      >
        <AppText size={13} tone="light">
          {t('kc_continue_to_list')} · {t('kc_no_remind_again')}
        </AppText>
      </Touchable>
    </Dialog>
  );
}
