import { useState } from 'react';
import { OwnCodeForm } from '@/components/forms/OwnCodeForm';
import { Dialog } from '@/components/overlays/Dialog';
import { sendCodeToOwnPhone } from '@/core/api/login';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { space } from '@/core/theme/design';
import type { OpenApplyState } from './api';
import { changePowers, powers, PURPOSE, withSwitched } from './powers';

export interface InputCodeDialogProps {
  visible: boolean;
  /** The user's phone number, to which the code is sent. */
  phone: string;
  cancel?: string;
  /** The permission to toggle: 0 buying, 1 renting out, 2 selling. */
  selectType: number;
  buy: boolean;
  rent: boolean;
  sale: boolean;
  /** Called with the server's new record. */
  sureClick: (state: OpenApplyState) => void;
  cancelClick?: () => void;
  closeClick?: () => void;
}

/** Confirms a change of permissions with a code from a text message. Closes itself, and opens again when `visible` changes to true. */
export const InputCodeDialog = ({ visible, ...others }: InputCodeDialogProps) => visible && <CodeDialog {...others} />;

function CodeDialog({
  phone,
  cancel,
  selectType,
  buy,
  rent,
  sale,
  sureClick,
  cancelClick,
  closeClick,
}: Omit<InputCodeDialogProps, 'visible'>) {
  const t = useTexts();
  const [isOver, setOver] = useState(false);
  const now = { IsBuy: buy, IsRent: rent, IsSell: sale };
  const power = powers[selectType] ?? 'IsBuy';
  // Fixed when the dialog opens, since the permissions may reload while it is open.
  const [isOn] = useState(!now[power]);
  const closeBy = (tell?: () => void) => () => {
    setOver(true);
    tell?.();
  };
  return (
    !isOver && (
      <Dialog title={t('sy_safetycheck')} onClose={closeBy(closeClick)} style={{ padding: space.l, gap: space.m }}>
        <OwnCodeForm
          phone={phone}
          send={({ TCodeTicket, TCodeRandstr }) =>
            callApi(sendCodeToOwnPhone, {
              Purpose: PURPOSE,
              SendWay: '1',
              ...(TCodeTicket && { TCodeTicket, TCodeRandstr }),
            })
          }
          onCode={async (code) => {
            const wanted = withSwitched(now, power, isOn);
            const state = await changePowers(wanted, code, { ifUnanswered: closeBy(closeClick) });
            setOver(true);
            sureClick(state);
          }}
          onCancel={closeBy(cancelClick)}
          cancel={cancel}
        />
      </Dialog>
    )
  );
}
