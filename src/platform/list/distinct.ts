/** Rows may share an id, or have none: from the second on, each gets a number besides. */
export function distinct(ids: readonly string[]): string[] {
  const counts = new Map<string, number>();
  return ids.map((id) => {
    const count = counts.get(id) ?? 0;
    counts.set(id, count + 1);
    return count ? `${id} ${count}` : id;
  });
}
