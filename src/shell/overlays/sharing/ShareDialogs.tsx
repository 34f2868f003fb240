import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { emit, useEvent } from '@/core/events';
import { stored } from '@/core/store';
import type { TeamShareInfo } from '@/core/api/sharedThings';
import { handleCommand, type FoundCode } from './clipboard';
import { PNCodeInfoModal } from './PNCodeInfoModal';
import { TeamShareCodeModal } from './TeamShareCodeModal';

/** Shows what a code on the clipboard stands for: when the app comes back to the front, and when a screen asks for it. */
export function ShareDialogs() {
  const [code, setCode] = useState<FoundCode>();
  const [team, setTeam] = useState<TeamShareInfo>();
  useEvent('handleClipboard', () => void handleCommand({ code: setCode, team: setTeam }));
  useEffect(() => {
    const handle = AppState.addEventListener('change', (state) => {
      if (state === 'active' && stored.get('AGREEMENTPOLICYEDITINGTIME') === 'true') emit('handleClipboard');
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
