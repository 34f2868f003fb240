/** A phone has no page: the service's address is a setting there. */
export const pageOrigin = '';
