import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { callApi } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { useCountdown } from '@/core/helpers/useCountdown';
import { onConnectionLost } from '@/platform/network';
import { endPlay } from '../api';

/** "waiting" for the page, "playing", "busy": too many inspections, "lost": a network error, "over": the time is up. */
type PlayStatus = 'waiting' | 'playing' | 'busy' | 'lost' | 'over';

/** How the page reports its status. */
const reported: Record<number, PlayStatus> = { 1: 'playing', 2: 'busy', 3: 'lost' };

/** Seconds. */
const LENGTH = 120;
/** How long the page's address is waited for. The page itself says when there is no game: a start may take minutes. Milliseconds. */
const LONGEST_WAIT = 30_000;

interface Message {
  status?: PlayStatus;
  /** The number of the play, for its end. */
  recordId?: string;
}

/** What the cloud game's page posts. Anything else is ignored. */
function readMessage(text: string): Message {
  try {
    const { status, recordId } = (JSON.parse(text) ?? {}) as { status?: unknown; recordId?: unknown };
    return { status: reported[Number(status)], recordId: recordId ? String(recordId) : undefined };
  } catch {
    return {};
  }
}

/**
 * The state of a play on the cloud game's page, which lasts two minutes. Its end is reported to the server, however the screen is closed.
 * A screen that is covered doesn't render, but the game goes on: so messages and timers alone decide, by what stands in refs.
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
  // An address may never come, or late: after a login.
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
