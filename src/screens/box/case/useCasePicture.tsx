import { useState, type ReactNode, type RefObject } from 'react';
import type { View } from 'react-native';
import { pause } from '@/core/helpers/pause';
import { useAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { canTakePictures, takePicture } from '@/platform/snapshot';
import { CaseShareModal } from './CaseShareModal';

/** The footer needs a moment to be there. */
const SETTLING = 600;

/** Makes a picture of a set's whole page, and offers it for sharing. */
export function useCasePicture(content: RefObject<View | null>): {
  /** The footer that only the picture has is shown. */
  isTaking: boolean;
  take: () => void;
  sheet: ReactNode;
} {
  const t = useTexts();
  const [isTaking, setTaking] = useState(false);
  const [picture, setPicture] = useState<string>();
  const action = useAction(async () => {
    if (!canTakePictures()) return ToastUtil.showText(t('box_share_needs_update'));
    setTaking(true);
    const taken = await ToastUtil.showLoading(async () => {
      await pause(SETTLING);
      return content.current && takePicture(content.current).catch(() => undefined);
    });
    if (taken) return setPicture(taken);
    setTaking(false);
    // Whoever has left the page wants no picture any more.
    return content.current && ToastUtil.showText(t('box_picture_failed'));
  });
  return {
    isTaking,
    take: () => void action.run(),
    sheet: picture && (
      <CaseShareModal
        picture={picture}
        closeClick={() => {
          setPicture(undefined);
          setTaking(false);
        }}
      />
    ),
  };
}
