/**
 * Fixes the order, ids and labels of the hotel tabs, and derives the id type.
 */
export const VIEW_HOTEL_TABS = [
  { id: 'info', label: 'Hotel Info' },
  { id: 'rooms', label: 'Rooms' },
  { id: 'seasons', label: 'Seasons' },
  { id: 'rate-plan', label: 'Rate Plan' },
  { id: 'performance', label: 'Performance' },
] as const;

export type HotelTab = (typeof VIEW_HOTEL_TABS)[number]['id'];
