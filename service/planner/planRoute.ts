import { nightRange } from '@/models/stays/stayNights';
import type { PlannedStay, RouteLeg, StayPlanRequest } from '@/quotation/data/stays/StayPlan';

/** The route as the user gave it, else as the itinerary sleeps, else the nights shared among the destinations. */
export function planRoute({ route, overnightCities, destinations, totalNights }: StayPlanRequest) {
  if (route.length > 0) return { legs: route, assumed: false };

  let last = overnightCities.find(Boolean);
  if (last) {
    const legs: RouteLeg[] = [];
    for (const named of overnightCities) {
      last = named || last;
      const leg = legs.at(-1);
      if (leg?.city === last) leg.nights += 1;
      else legs.push({ city: last, nights: 1 });
    }
    return { legs, assumed: false };
  }

  const count = destinations.length;
  const legs = destinations.map((city, index) => ({
    city,
    nights: Math.floor(totalNights / count) + (index < totalNights % count ? 1 : 0),
  }));
  return { legs: legs.filter(({ nights }) => nights > 0), assumed: count > 0 };
}

/** The runs of nights in one city that have no hotel yet. */
export function openStretches(legs: readonly RouteLeg[], totalNights: number, covered: readonly number[]) {
  const cities = legs.flatMap(({ city, nights }) => Array<string>(nights).fill(city));
  const stretches: PlannedStay[] = [];
  for (const night of nightRange(1, totalNights).filter((open) => !covered.includes(open))) {
    const city = cities[night - 1] ?? '';
    const last = stretches.at(-1);
    if (last?.city === city && last.startNight + last.nights === night) last.nights += 1;
    else stretches.push({ city, startNight: night, nights: 1 });
  }
  return stretches;
}
