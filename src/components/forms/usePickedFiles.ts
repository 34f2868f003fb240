import { useEffect, useState } from 'react';
import { discardFile } from '@/platform/files';
import type { PickedFile } from '@/platform/picker';

/**
 * Picked files until they have arrived: one may be the only copy of a picture that was just taken. Those that others replace are deleted, and
 * all of them with their screen, since they may show more than the phone should keep.
 */
export function usePickedFiles() {
  const [picked, setPicked] = useState<readonly PickedFile[]>([]);
  useEffect(() => () => picked.forEach(({ uri }) => discardFile(uri)), [picked]);
  return [picked, setPicked] as const;
}
