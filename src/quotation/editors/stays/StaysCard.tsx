/*
 * Feeds the accommodation figures of a quotation to the shared coverage card. The counts are
 * joined once for the eye and once for speech, and open nights are turned into covered ones: 7
 * trip nights with 2 open give 5 of 7.
 */
import { plural } from '@/core/text/plural';
import { CoverageCard } from '../price/CoverageCard';

export interface StaysCardProps {
  stats: { hotels: number; rooms: number; cost: number; sell: number };
  tripNights: number;
  /** Nights of the trip that have no hotel. */
  openNights: number;
  currency: string;
}

export function StaysCard({ stats: { hotels, rooms, cost, sell }, tripNights, openNights, currency }: StaysCardProps) {
  const counts = [plural(hotels, 'hotel'), plural(rooms, 'room')];
  return (
    <CoverageCard
      caption="Accommodation"
      counts={counts.join(' · ')}
      spoken={`Accommodation: ${counts.join(', ')}`}
      coverage={{ covered: tripNights - openNights, total: tripNights, noun: 'night', suffix: 'with a hotel' }}
      {...{ cost, sell, currency }}
    />
  );
}
