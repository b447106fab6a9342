export type HotelFilter = 'all' | 'four' | 'five' | 'inactive';

const FILTERS: Record<HotelFilter, Record<string, unknown>> = {
  all: {},
  four: { minStars: 4 },
  five: { minStars: 5 },
  inactive: { isActive: false },
};

/** Matches come as the service ranks them; without a search the newest hotel is first. */
export function hotelListParams(search: string, filter: HotelFilter): Record<string, unknown> {
  return { ...(search ? { q: search } : { sort: '-createdAt' }), ...FILTERS[filter] };
}
