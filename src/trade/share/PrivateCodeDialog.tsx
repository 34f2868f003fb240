import { keepOwnCode } from '@/trade/links/readCommand';
import { bareCode } from './shareTexts';
import { SharePNCodeModal } from './SharePNCodeModal';

interface PrivateCodeDialogProps {
  /** The item's name. */
  title?: string;
  pnCode: string;
  onClose: () => void;
}

/** The share code of a private listing, to copy into a chat. */
export const PrivateCodeDialog = ({ title, pnCode, onClose }: PrivateCodeDialogProps) => (
  <SharePNCodeModal
    visible
    shareType="SharePrivateGoods"
    title={title}
    pnCode={pnCode}
    tapClose={onClose}
    tapShare={() => {
      keepOwnCode(bareCode(pnCode));
      onClose();
    }}
  />
);
