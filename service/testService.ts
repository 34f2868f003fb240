import { Platform } from 'react-native';
import { checkBooks } from './books';
import { findFaults, mayBeMissing } from './callTypes';
import { readQuery } from './core/dispatch';
import { numericIds } from './numericIds';
import { respond, services } from './core/respond';
import { World } from './world';
import type { ApiResponse } from '@/core/contract';

const origin = 'http://service.local';

/** After each test, no item and no money may be lost, or be there twice. */
const worlds = new Set<World>();
afterEach(() => worlds.forEach(checkBooks));

/** Nor may a request or response differ from what its call declares. */
const faults = new Set<string>();
const hold = (...[path, part, carried, isQuery]: Parameters<typeof findFaults>) =>
  findFaults(path, part, carried, isQuery).forEach((fault) => faults.add(fault));
afterEach(() => {
  const found = [...faults];
  faults.clear();
  if (found.length) throw new Error(found.join('\n'));
});

/** The envelope of a response: a result, or a refusal with its code and message. */
export const reply = (ResultData: unknown, ResultCode: number | string = 0, ResultMsg = '') => ({
  StatusCode: 0,
  StatusMsg: '',
  StatusData: { ResultCode, ResultMsg, ResultData },
});

const isNothing = (value: unknown) => !value || (Array.isArray(value) && !value.length);
const isKept = (name: string) => /^(\d*|StatusCode|ResultCode|ResultData)$/.test(name);
const leaveOut = (name: string, value: unknown) => (isKept(name) || !isNothing(value) ? value : undefined);
const withoutLists = (name: string, value: unknown) =>
  !Array.isArray(value) || /^\d*$/.test(name) ? value : name === 'ResultData' ? null : undefined;
/** Each row keeps the `Items` that it stands for: there is always one. */
const withoutListsInRows = (name: string, value: unknown): unknown =>
  /^\d+$/.test(name) && value && typeof value === 'object'
    ? JSON.parse(JSON.stringify(value, (field, each) => (field === 'Items' ? each : withoutLists(field, each))))
    : value;
/** There always are rows in a list with rows, and somebody who buys takes one at least. */
const countNothing = (name: string, value: unknown) =>
  typeof value === 'number' && /^(?!Total|Cur)\w*(Count|Number)$/.test(name) && !mayBeMissing(name) ? 0 : value;
const missing = { lists: withoutLists, 'lists in rows': withoutListsInRows };

export interface Seen {
  /** Such as "Login/RefreshToken". */
  path: string;
  /** The access token that came with it. */
  token: string;
  sent: unknown;
}

/**
 * For tests: routes the app's requests to the service's handlers, in this process and with a world of its own.
 *
 *   const service = testService();
 *   service.before('Login/RefreshToken', () => wait);            // runs before a path is answered
 *   service.before('*', () => reply(null));                      // the same for every path
 *   service.isLost = true;                                       // no network
 *   service.loseAnswer('Order/SendOffer');                       // done once, but nobody hears of it
 *   service.hasNumericIds = true;                                // a server whose ids are numbers
 *   service.seen                                                 // every request, in order
 */
export function testService(world = new World()) {
  worlds.add(world);
  const instead = new Map<string, (seen: Seen) => unknown>();
  const unheard = new Set<string>();
  const ids = numericIds();
  const service = {
    world,
    seen: [] as Seen[],
    isLost: false,
    /** Ids come as numbers, and have to go back as such. */
    hasNumericIds: false,
    /** It leaves out what is empty, 0 or `false`. Tests for iOS hear such a server, those for Android one that names each field. */
    isLean: Platform.OS === 'ios',
    /** Whatever it counts is 0. */
    countsNothing: false,
    /** It leaves out lists, as servers do that have nothing to list: all of them, or those of the rows that it lists. */
    leavesOut: undefined as keyof typeof missing | undefined,
    /** How many requests have no response yet. */
    waiting: 0,
    /** How often a path was requested. */
    count: (path: string) => service.seen.filter((each) => each.path === path).length,
    /** Runs before a path's handler: it may wait, throw (a network error) or return an envelope instead. */
    before: (path: string, run: ((seen: Seen) => unknown) | undefined) =>
      void (run ? instead.set(path, run) : instead.delete(path)),
    /** The next answer of a path gets lost. What was asked for is done. */
    loseAnswer: (path: string) => void unheard.add(path),
  };

  const respondTo = async (address: string, init: RequestInit = {}) => {
    const url = new URL(address, origin);
    const [, place = '', path = ''] = /^(\/services\/\w+)?\/Api\/(.+)$/i.exec(url.pathname) ?? [];
    const headers = Object.fromEntries(
      Object.entries((init.headers ?? {}) as Record<string, string>).map(([name, value]) => [
        name.toLowerCase(),
        value,
      ]),
    );
    const carried = typeof init.body === 'string' ? (JSON.parse(init.body) as unknown) : init.body;
    const isText = (id: string) => faults.add(`${path}: the id ${id} came as a number, and goes back as a text`);
    const body = service.hasNumericIds ? ids.hear(carried, isText) : carried;
    const query = Object.fromEntries(url.searchParams);
    const seen: Seen = {
      path,
      token: (headers.authorization ?? '').replace('Bearer ', ''),
      sent: init.body === undefined ? query : body,
    };
    service.seen.push(seen);
    if (service.isLost) throw new TypeError('Network request failed');
    const isQuery = init.method !== 'POST';
    hold(path, 'sent', isQuery ? readQuery(query) : body, isQuery);
    const own = await (instead.get(path) ?? instead.get('*'))?.(seen);
    const found = Object.entries(services).find(([, where]) => where === place)?.[0] ?? 'main';
    const whole = own
      ? JSON.stringify(own)
      : await respond(world, { service: found, method: init.method ?? 'GET', path, headers, origin, query, body });
    const { ResultCode, ResultData } = whole && !own ? (JSON.parse(whole) as ApiResponse).StatusData : {};
    if (ResultCode === 0) hold(path, 'read', ResultData);
    if (unheard.delete(path)) throw new TypeError('Network request failed');
    const said = whole && service.hasNumericIds ? JSON.stringify(ids.say(JSON.parse(whole))) : whole;
    const left = service.leavesOut ? missing[service.leavesOut] : service.isLean ? leaveOut : undefined;
    const edits = own ? [] : [service.countsNothing && countNothing, left].filter((edit) => !!edit);
    const text = said && edits.reduce((all, edit) => JSON.stringify(JSON.parse(all), edit), said);
    if (init.signal?.aborted) throw new DOMException('aborted', 'AbortError');
    return {
      status: text === undefined ? 404 : 200,
      text: async () => text ?? '',
      json: async () => JSON.parse(text ?? 'null') as unknown,
    };
  };
  globalThis.fetch = (async (address: string, init?: RequestInit) => {
    service.waiting++;
    return respondTo(address, init).finally(() => service.waiting--);
  }) as never;
  return service;
}
