import { useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { openSettings } from '@/platform/album';
import { requestCamera } from '@/platform/camera';
import { requestLibrary } from '@/platform/picker';

type Source = 'camera' | 'library';

interface Refusal {
  from: Source;
  /** For good: only the phone's settings can change it. */
  isBlocked: boolean;
  open: () => void;
}

/**
 * The way to the camera and to the album: `withPermission` opens them once they are allowed. `prompt` explains a refusal, and asks again or
 * leads to the phone's settings. `cameraReason`: what the camera is wanted for, unless that is a photo.
 */
export function usePictureSource(cameraReason: TextKey = 'setting_on_camera_tip'): {
  withPermission: (from: Source, open: () => void) => Promise<void>;
  prompt: ReactNode;
} {
  const t = useTexts();
  const [refusal, setRefusal] = useState<Refusal>();
  const withPermission = async (from: Source, open: () => void) => {
    const answer = await (from === 'camera' ? requestCamera() : requestLibrary());
    if (answer === 'granted') open();
    else setRefusal({ from, isBlocked: answer === 'blocked', open });
  };
  const close = () => setRefusal(undefined);
  const isCamera = refusal?.from === 'camera';
  const prompt = (
    <CommonAlert
      visible={!!refusal}
      title={t(isCamera ? 'setting_on_camera_permissions' : 'allow_album')}
      message={t(
        refusal?.isBlocked
          ? isCamera
            ? 'camera_in_settings'
            : 'album_in_settings'
          : isCamera
            ? cameraReason
            : 'album_wanted_for',
      )}
      cancel={t('cancel')}
      closeClick={close}
      sureClick={() => {
        close();
        if (refusal?.isBlocked) void openSettings();
        else if (refusal) void withPermission(refusal.from, refusal.open);
      }}
    />
  );
  return { withPermission, prompt };
}
