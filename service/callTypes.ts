import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** "text", "number", "flag", "null", "missing", "any", "never"; a number names one of `records`, the list the kinds of its rows. */
type Kind = string | number | { list: Kind[] };

interface CallTypes {
  /** A path may have several declarations: what it carries fits one of them. */
  calls: Record<string, { sent: Kind[]; read: Kind[] }[]>;
  /** The kinds of each field; "*" stands for fields of any name. */
  records: Record<string, Kind[]>[];
}

// `scripts/callTypes.js` has written it before the tests.
const { calls, records } = JSON.parse(readFileSync(join(__dirname, '../.cache/callTypes.json'), 'utf8')) as CallTypes;

const plainKinds: Record<string, string> = { string: 'text', number: 'number', boolean: 'flag' };
const nameOf = (kind: Kind) => (typeof kind === 'string' ? kind : typeof kind === 'number' ? 'record' : 'list');

/** All values of a query are text. */
const fromQuery: Record<string, (text: string) => boolean> = {
  text: () => true,
  number: (text) => text.trim() !== '' && isFinite(Number(text)),
  flag: (text) => text === 'true' || text === 'false',
};

const shortest = (lists: string[][]) => lists.reduce((best, each) => (each.length < best.length ? each : best));

/** The fields that the records of a response had before, by their place. */
const answered = new Map<string, string[]>();

/** Servers name the same fields in every state, so that the app can’t tell states apart by them. What doesn’t apply is empty. */
function findUneven(place: string, names: string[]): string[] {
  const before = answered.get(place) ?? names;
  answered.set(place, before);
  return [...names, ...before].filter((name) => !names.includes(name) || !before.includes(name));
}

/** The fields that the request or response of a call has. */
export const fieldsOf = (path: string, part: 'sent' | 'read'): string[] =>
  (calls[path] ?? []).flatMap((call) =>
    call[part].flatMap((kind) => (typeof kind === 'number' ? Object.keys(records[kind]!) : [])),
  );

/** Whether this field is optional in some record, where its absence means something. */
export const mayBeMissing = (name: string): boolean => records.some((fields) => fields[name]?.includes('missing'));

/** The kind of a value, or those of a list’s rows. */
const kindsIn = (kind: Kind): Kind[] => (typeof kind === 'object' ? kind.list.flatMap(kindsIn) : [kind]);

/** The fields of responses that hold numbers and nothing else. */
export function numbersRead(): string[] {
  const found = new Set<string>();
  const seen = new Set<Kind>();
  const visit = (kind: Kind) => {
    if (typeof kind !== 'number' || seen.has(kind)) return;
    seen.add(kind);
    for (const [name, kinds] of Object.entries(records[kind]!)) {
      const all = kinds.flatMap(kindsIn);
      if (all.includes('number') && !all.includes('text')) found.add(name);
      all.forEach(visit);
    }
  };
  for (const { read } of Object.values(calls).flat()) read.flatMap(kindsIn).forEach(visit);
  return [...found];
}

/** Whether a call answers with `true` or `false` alone. */
export const saysYesOrNo = (path: string): boolean => (calls[path] ?? []).some(({ read }) => String(read) === 'flag');

/** Where a request or response differs from what its call declares. */
export function findFaults(path: string, part: 'sent' | 'read', whole: unknown, isQuery = false): string[] {
  /** `at` is the place of the value, such as "Goods[].Price". */
  const faultsIn = (value: unknown, kinds: Kind[], at: string): string[] => {
    const isOther = (found: string) => [`${at || 'it'} is ${found}, not ${kinds.map(nameOf).join(' or ')}`];
    if (kinds.includes('any')) return [];
    if (value === undefined) return kinds.includes('missing') ? [] : [`${at} is missing`];
    if (value === null) return kinds.includes('null') ? [] : isOther('null');
    if (Array.isArray(value)) {
      const lists = kinds.flatMap((kind) => (typeof kind === 'object' ? [kind.list] : []));
      return lists.length ? value.flatMap((row) => faultsIn(row, lists.flat(), `${at}[]`)) : isOther('list');
    }
    if (typeof value === 'object') return faultsInRecord(value, kinds, at) ?? isOther('record');
    const kind = plainKinds[typeof value]!;
    // An id goes back in the kind that it came in.
    if (part === 'sent' && kind !== 'flag' && /(^|Ids?)(\[\])?$/i.test(at) && kinds.includes('text')) return [];
    // Some numbers of the platform come as texts: `asText`.
    if (part === 'read' && kinds.includes('number') && fromQuery.number!(String(value))) return [];
    const fits = isQuery ? kinds.some((each) => fromQuery[nameOf(each)]?.(String(value))) : kinds.includes(kind);
    return fits ? [] : isOther(kind);
  };

  const faultsInRecord = (value: object, kinds: Kind[], at: string): string[] | undefined => {
    const declared = kinds.flatMap((kind) =>
      typeof kind === 'number' ? [new Map(Object.entries(records[kind]!))] : [],
    );
    const own = new Map<string, unknown>(Object.entries(value));
    const placeOf = (name: string) => (at ? `${at}.${name}` : name);
    const [only, ...others] = declared;
    if (!only) return undefined;
    const uneven =
      part === 'sent' || calls[path]!.length > 1 || others.length || only.has('*')
        ? []
        : findUneven(`${path} ${at}`, [...own.keys()]);
    const faults = declared.map((fields) =>
      [...new Set([...fields.keys(), ...own.keys()])].flatMap((name) => {
        const field = fields.get(name) ?? fields.get('*');
        if (name === '*') return [];
        return field ? faultsIn(own.get(name), field, placeOf(name)) : [`${placeOf(name)} isn’t declared`];
      }),
    );
    return [...shortest(faults), ...uneven.map((name) => `${placeOf(name)} is there in some states only`)];
  };

  const faults = (calls[path] ?? []).map((call) => {
    // Without parameters, a request carries `null` or no query.
    const isNothing = whole === null || (isQuery && !Object.keys(whole as object).length);
    return isNothing && call[part].includes('missing') ? [] : faultsIn(whole, call[part], '');
  });
  const side = part === 'sent' ? 'the app’s request' : 'the service’s response';
  return faults.length ? [...new Set(shortest(faults))].map((fault) => `${path}, ${side}: ${fault}`) : [];
}
