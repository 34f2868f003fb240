/** An id as its server has sent it: some send numbers, others texts. It goes back as it came, and is compared by `sameId`. */
export type Id = string | number;

export const sameId = (one: Id | null | undefined, other: Id | null | undefined): boolean =>
  one !== null && one !== undefined && String(one) === String(other);

export const hasId = (ids: readonly (Id | null | undefined)[] | null | undefined, id: Id | null | undefined): boolean =>
  !!ids?.some((each) => sameId(each, id));
