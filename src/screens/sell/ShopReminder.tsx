import { useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useStored } from '@/core/store';
import { useShop } from './useShop';

/** Tells once that the shop is closed, when the page is first shown. */
export function ShopReminder({ isShown }: { isShown: boolean }) {
  const page = usePage();
  const t = useTexts();
  const { data: shop } = useShop();
  const hasAccount = !!useStored('STEAMINFO')?.SteamId;
  const [isOver, setOver] = useState(false);
  // If the shop is open at first, the reminder doesn't appear later either.
  if (!isOver && isShown && shop?.ShopIsOnLine) setOver(true);
  const close = () => setOver(true);
  return (
    <CommonAlert
      visible={isShown && !isOver && hasAccount && !!shop && !shop.ShopIsOnLine}
      title={t('sale_shop_out_line_tip')}
      cancel={t('cancel')}
      sure={t('sale_go_setting')}
      closeClick={close}
      sureClick={() => {
        close();
        page.push('/StoreManagement', { shopInfo: shop! });
      }}
    />
  );
}
