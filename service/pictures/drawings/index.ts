import { kinds, type KindId } from '../kinds';
import type { Part } from '../relief';
import { heavy } from './heavy';
import { pistols } from './pistols';
import { posed } from './pose';
import { rifles } from './rifles';
import { smgs } from './smgs';

const drawn: Partial<Record<KindId, () => Part[]>> = { ...pistols, ...smgs, ...rifles, ...heavy };
export const drawings = Object.fromEntries(Object.keys(kinds).map((kind) => [kind, () => posed((drawn[kind as KindId] ?? rifles['ak-47'])())])) as Record<KindId, () => Part[]>;
