/** Steam's ids, users' and games' are texts on every server. Short ones could be anything. */
const isId = (name: string, value: unknown): boolean =>
  /^(?!.*(Steam|User|Seller|Game|Asset)).*(^id|Id|ID|Num|No)s?$/.test(name) && /^[1-9]\d{4,14}$/.test(String(value));

/** Applies a change to each id, at any depth. Those in a list are named like it. */
function mapIds(value: unknown, change: (id: string | number) => string | number, name = 'ids'): unknown {
  if (Array.isArray(value)) return value.map((each) => mapIds(each, change, name));
  if (value && typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([field, each]) => [field, mapIds(each, change, field)]));
  return isId(name, value) ? change(value as string | number) : value;
}

/** Plays a server whose ids are numbers. It wants them back as such, while the service's handlers know them as texts. */
export function numericIds() {
  const sent = new Set<string>();
  return {
    /** A response, as that server sends it. */
    say: (response: unknown): unknown =>
      mapIds(response, (id) => {
        sent.add(String(id));
        return Number(id);
      }),
    /** A request, as the handlers know it. `refuse` gets each id that has become a text. */
    hear: (request: unknown, refuse: (id: string) => void): unknown =>
      mapIds(request, (id) => {
        if (typeof id === 'string' && sent.has(id)) refuse(id);
        return String(id);
      }),
  };
}
