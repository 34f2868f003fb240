import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { callApi } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { useCountdown } from '@/core/helpers/useCountdown';
import { onConnectionLost } from '@/platform/network';
import { endPlay } from '../api';

/** "waiting" for the page, "playing", "busy" with too many inspections, "lost" after a network error, "over" when the time is up. */
type PlayStatus = 'waiting' | 'playing' | 'busy' | 'lost' | 'over';

/** The status numbers in the page's messages. */
const reported: Record<number, PlayStatus> = { 1: 'playing', 2: 'busy', 3: 'lost' };

/** The time limit of a game, in seconds. */
const LENGTH = 120;
/** How long to wait for the page's address, in milliseconds. Once it has loaded, the page itself reports failures: a start may take minutes. */
const LONGEST_WAIT = 30_000;

interface Message {
  status?: PlayStatus;
  /** The id of the game, which is needed to end it. */
  recordId?: string;
}

/** Parses a message from the page of the cloud game. Ignores unknown ones. */
function readMessage(text: string): Message {
  try {
    const { status, recordId } = (JSON.parse(text) ?? {}) as { status?: unknown; recordId?: unknown };
    return { status: reported[Number(status)], recordId: recordId ? String(recordId) : undefined };
  } catch {
    return {};
  }
}

/**
 * The state of a game, which lasts two minutes. Reports its end to the server, also when the screen closes. Messages and timers use refs instead
 * of state, since the game goes on while the screen is covered and doesn't render.
 */
export function usePlay(hasAddress: boolean) {
  const [status, setStatus] = useState<PlayStatus>('waiting');
  const [startedAt, setStartedAt] = useState<number>();
  const record = useRef('');
  const hasStarted = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const report = () => void callApi(endPlay, { RecordID: record.current }, { quiet: true }).catch(() => undefined);
  const enter = (next: PlayStatus) => {
    clearTimeout(timer.current);
    setStatus(next);
    if (next !== 'playing') return;
    hasStarted.current = true;
    setStartedAt(Date.now());
    timer.current = setTimeout(() => {
      setStatus('over');
      report();
    }, LENGTH * 1000);
  };
  const lose = useEffectEvent(() => enter('lost'));
  const leave = useEffectEvent(() => {
    clearTimeout(timer.current);
    if (hasStarted.current) report();
  });
  useEffect(() => () => leave(), []);
  useEffect(() => onConnectionLost(() => lose()), []);
  // The address may arrive late, after a login, or never.
  const [hadAddress, setHadAddress] = useState(hasAddress);
  if (hasAddress !== hadAddress) {
    setHadAddress(hasAddress);
    if (!connection.isLost) setStatus('waiting');
  }
  useEffect(() => {
    if (hasAddress) return undefined;
    const waiting = setTimeout(() => lose(), LONGEST_WAIT);
    return () => clearTimeout(waiting);
  }, [hasAddress]);

  const isPlaying = status === 'playing';
  const seconds = useCountdown(isPlaying ? { inSeconds: LENGTH, since: startedAt } : undefined);

  return {
    status,
    isPlaying,
    secondsLeft: isPlaying ? seconds : status === 'over' ? 0 : LENGTH,
    lose: () => enter('lost'),
    onMessage: (text: string) => {
      const message = readMessage(text);
      if (message.recordId) record.current = message.recordId;
      if (message.status) enter(message.status);
    },
  };
}

export type Play = ReturnType<typeof usePlay>;
