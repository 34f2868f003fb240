import { useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getPosition, openLocationSettings, type Position } from '@/platform/location';

/**
 * Reads where the phone is, for identity checks. `locate` resolves with nothing when there is no position: the user has been told why.
 * Render `alert` anywhere in the screen.
 */
export function usePosition(): { locate: () => Promise<Position | undefined>; alert: ReactNode } {
  const t = useTexts();
  const [asks, setAsks] = useState<'again' | 'settings'>();

  const locate = async () => {
    const found = await getPosition();
    if (typeof found === 'object') return found;
    if (found === 'off') ToastUtil.showLongText(t('turn_on_location'));
    else if (found === 'late') ToastUtil.showText(t('position_late'));
    else setAsks(found === 'denied' ? 'again' : 'settings');
    return undefined;
  };

  const close = () => setAsks(undefined);
  return {
    locate,
    alert: (
      <CommonAlert
        visible={!!asks}
        title={t('open_local_persion')}
        message={t(asks === 'again' ? 'sak_open_local_persion' : 'open_local_persion_in_setting')}
        cancel={t('cancel')}
        closeClick={close}
        sureClick={() => {
          close();
          if (asks === 'again') void locate();
          else openLocationSettings();
        }}
      />
    ),
  };
}
