import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

/** Says what has to be done with the items on sale before an authenticator can be moved. */
export function BindSteamTipAlert({ sureClick, closeClick }: { sureClick: () => void; closeClick: () => void }) {
  const t = useTexts();
  // The two markers stand for the coloured words.
  const [before, between, after] = t('set_shop_put_line_tip').split(/\*\*\*|###/);
  return (
    <CommonAlert
      visible
      showClose
      custom={
        <AppText size={15} align="center" style={{ marginTop: 36, marginHorizontal: space.xl, lineHeight: 23 }}>
          {before}
          <AppText size={15} tone="price">
            {t('out_line_goods')}
          </AppText>
          {between}
          <AppText size={15} tone="price">
            {t('set_shop_put_line')}
          </AppText>
          {after}
        </AppText>
      }
      sure={t('got_it')}
      sureClick={sureClick}
      closeClick={closeClick}
    />
  );
}
