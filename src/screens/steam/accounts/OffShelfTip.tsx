import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

/** The content of a dialog: what to do with items on sale before an authenticator can be moved. */
export function OffShelfTip() {
  const t = useTexts();
  // `***` and `###` mark the places of the coloured words.
  const [before, between, after] = t('set_shop_put_line_tip').split(/\*\*\*|###/);
  return (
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
  );
}
