/** Days that a trip can hold: its nights and the day of departure, never fewer than one. */
export function tripDays(nights: number): number {
  return Math.max(1, nights + 1);
}

/** Days of a trip whose length is known; without nights it isn't, and there are none. */
export function tripDayCount(nights: number): number {
  return nights > 0 ? tripDays(nights) : 0;
}

/** "4N / 5D"; empty without nights. */
export function tripLength(nights: number): string {
  return nights > 0 ? `${nights}N / ${tripDays(nights)}D` : '';
}
