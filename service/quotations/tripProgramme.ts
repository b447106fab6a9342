import { type BookingRow, TRIPS } from '../bookings/bookingRows';

/** What happens on each day of a trip, by the cities of its nights. */
export function tripProgramme(trip: BookingRow['trip'], cities: readonly string[]) {
  const { sight } = TRIPS[trip];
  const titleOf = (city: string, i: number) => [`Arrival in ${city}`, sight][i] ?? `At leisure in ${city}`;
  const days = cities.map((city, i) => ({ title: titleOf(city, i), description: `<p>Night in ${city}.</p>` }));
  const departure = { title: 'Departure', description: '<p>Breakfast, then the drive to the airport.</p>' };
  return [...days, departure].map((day, i) => ({
    ...day,
    meals: { breakfast: i > 0, lunch: false, dinner: false },
    ...(i === 1 && { activities: [{ name: sight }] }),
  }));
}
