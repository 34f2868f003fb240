/*
 * Joins the drawings of all kinds into one table from kind id to draw function. Guns and knives
 * are drawn flat and go through posed when called; gloves and named things enter the table as they
 * are and receive subject and view themselves.
 */
import type { View } from '../address';
import type { KindId } from '../kinds';
import type { Part } from '../relief';
import { agent } from './agents';
import { collectibles, type Subject } from './collectibles';
import { dota } from './dota';
import { gloves } from './gloves';
import { heavy } from './heavy';
import { knives } from './knives';
import { pistols } from './pistols';
import { posed } from './pose';
import { rifles } from './rifles';
import { smgs } from './smgs';

type Draw = (subject: Subject, view?: View) => Part[];

/**
 * The subject is ignored here; fromEntries loses the key type, so the cast restores it.
 */
const leaning = <Id extends string>(drawings: Record<Id, () => Part[]>, lean: number) =>
  Object.fromEntries(
    Object.entries<() => Part[]>(drawings).map(([kind, draw]): [string, Draw] => [kind, (_, view) => posed(draw(), lean, view)]),
  ) as Record<Id, Draw>;

/** Things whose shape and material colours follow from their name; the others all look alike below their finish. */
const named = { ...collectibles, ...dota, agent };

export const drawings: Record<KindId, Draw> = {
  ...leaning({ ...pistols, ...smgs, ...rifles, ...heavy }, 10),
  ...leaning(knives, 24),
  ...gloves,
  ...named,
};

/**
 * hasOwn keeps out inherited keys such as toString.
 */
export const isNamed = (kind: KindId) => Object.hasOwn(named, kind);
