import { useState } from 'react';
import { pause } from '@/core/helpers/pause';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { generateFormulas, getWishPicture, type AIFormula, type Wish } from '../api';

type Phase = 'idle' | 'generating' | 'finishing' | 'done';

/** The minimum duration of the "generating" phase, and the duration of "finishing", in milliseconds. */
export const [WORKING, FINISHING] = [4000, 1000];

/** Has the AI generate formulas. A failure returns to the idle phase, without the previous results. */
export function useGeneration() {
  const [phase, setPhase] = useState<Phase>('idle');
  const [picture, setPicture] = useState('');
  const [results, setResults] = useState<readonly AIFormula[]>([]);
  const start = useAction(async (wish: Wish) => {
    const { Image } = await callApi(getWishPicture, wish);
    setPicture(Image);
    setResults([]);
    setPhase('generating');
    try {
      const [found] = await Promise.all([callApi(generateFormulas, wish), pause(WORKING)]);
      setPhase('finishing');
      await pause(FINISHING);
      setResults(found ?? []);
      setPhase('done');
    } catch (error) {
      setPhase('idle');
      throw error;
    }
  });
  return { phase, picture, results, start: start.run, isBusy: start.isBusy };
}
