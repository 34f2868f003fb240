import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { emit, useEvent } from '@/core/events';
import { hasConsent } from '@/core/login/session';
import type { TeamShareInfo } from '@/core/api/sharedThings';
import { handleCommand, type FoundCode } from './clipboard';
import { PNCodeInfoModal } from './PNCodeInfoModal';
import { TeamShareCodeModal } from './TeamShareCodeModal';

/** Shows the thing that a share code or team code stands for. Codes come from the clipboard, or from the search field. */
export function ShareDialogs() {
  const [code, setCode] = useState<FoundCode>();
  const [team, setTeam] = useState<TeamShareInfo>();
  const show = { code: setCode, team: setTeam };
  useEvent('handleClipboard', () => void handleCommand(show));
  useEvent('handlePastedCode', (text) => void handleCommand(show, text));
  useEffect(() => {
    const handle = AppState.addEventListener('change', (state) => {
      if (state === 'active' && hasConsent()) emit('handleClipboard');
    });
    return () => handle.remove();
  }, []);
  return (
    <>
      {code && <PNCodeInfoModal {...code} closeClick={() => setCode(undefined)} />}
      {team && <TeamShareCodeModal invitation={team} onClose={() => setTeam(undefined)} />}
    </>
  );
}
