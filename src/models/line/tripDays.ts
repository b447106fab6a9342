/** Days of a trip: its nights and the day of departure. */
export function tripDays(nights: number): number {
  return Math.max(1, nights + 1);
}
