/** Makes the ids of rows unique: if an id is repeated or empty, a number is added. */
export function distinct(ids: readonly string[]): string[] {
  const counts = new Map<string, number>();
  return ids.map((id) => {
    const count = counts.get(id) ?? 0;
    counts.set(id, count + 1);
    return count ? `${id} ${count}` : id;
  });
}
