import { useState, type ReactNode, type RefObject } from 'react';
import type { View } from 'react-native';
import { pause } from '@/core/helpers/pause';
import { useAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { canTakePictures, takePicture } from '@/platform/snapshot';
import { CaseShareModal } from './CaseShareModal';

/** The delay until the footer has rendered, in milliseconds. */
const SETTLING = 600;

/** Takes a picture of a set's whole page, and opens it for sharing. */
export function useCasePicture(content: RefObject<View | null>): {
  /** Whether the page shows the footer, which only appears in the picture. */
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
    // No message if the user has left the page.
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
