import { useState } from 'react';
import { emit, useEvent } from '@/core/events';
import { hasConsent } from '@/core/login/session';
import type { TeamShareInfo } from '@/core/api/sharedThings';
import { useAppReturn } from '@/core/navigation/appReturn';
import { handleCommand, type FoundCode } from './clipboard';
import { PNCodeInfoModal } from './PNCodeInfoModal';
import { TeamShareCodeModal } from './TeamShareCodeModal';

/** Shows the target of a share code or team code, from the clipboard or the search field. */
export function ShareDialogs() {
  const [code, setCode] = useState<FoundCode>();
  const [team, setTeam] = useState<TeamShareInfo>();
  const show = { code: setCode, team: setTeam };
  useEvent('handleClipboard', () => void handleCommand(show));
  useEvent('handlePastedCode', (text) => void handleCommand(show, text));
  useAppReturn(() => void (hasConsent() && emit('handleClipboard')));
  return (
    <>
      {code && <PNCodeInfoModal {...code} closeClick={() => setCode((now) => (now === code ? undefined : now))} />}
      {team && (
        <TeamShareCodeModal invitation={team} onClose={() => setTeam((now) => (now === team ? undefined : now))} />
      )}
    </>
  );
}
