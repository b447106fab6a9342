/** Without a search the newest records come first. */
export const searchParams = (search: string) => (search ? { q: search } : { sort: '-createdAt' });
