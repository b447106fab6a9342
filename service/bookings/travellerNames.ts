import type { BookingPassenger } from '@/records/bookings/Booking';

/** A woman's and a man's in turn, and enough of them for the largest party. */
const COMPANIONS = 'Isha Dev Tara Nikhil Anika Kabir Leela Om Riya Arnav Mira Jai Sana Veer Diya Yash'.split(' ');

const WOMEN = new Set([
  ...COMPANIONS.filter((_, i) => i % 2 === 0),
  ...'Ananya Deepa Emily Farah Grace Ishita Lakshmi Neha Pooja Revathi Ritu Shalini Sunita Zoya'.split(' '),
]);

/** Somebody of the lead traveller's family. */
export const companionOf = (lead: string, number: number): string =>
  `${COMPANIONS[number % COMPANIONS.length]} ${lead.split(' ').at(-1)}`;

/** The gender that goes with the traveller's name, and an adult's title. */
export function addressedAs({ fullName, ageCategory }: BookingPassenger): Pick<BookingPassenger, 'title' | 'gender'> {
  const isWoman = WOMEN.has(fullName?.split(' ')[0] ?? '');
  return { gender: isWoman ? 'female' : 'male', ...(ageCategory === 'adult' && { title: isWoman ? 'Mrs' : 'Mr' }) };
}
