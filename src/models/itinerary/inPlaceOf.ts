type Placed = {
  meals?: { breakfast?: boolean | null; lunch?: boolean | null; dinner?: boolean | null } | null;
  overnightStay?: object | null;
};

/**
 * A day that has moved, with the night and the breakfast of the day that was there: both hang on the hotel, which stays
 * where it is. A place that is new has neither.
 */
export function inPlaceOf<Day extends Placed>(place: Placed | undefined, day: Day): Day {
  const overnightStay = place?.overnightStay;
  const breakfast = !!place?.meals?.breakfast;
  if (day.overnightStay === overnightStay && !!day.meals?.breakfast === breakfast) return day;
  return { ...day, overnightStay, meals: { lunch: false, dinner: false, ...day.meals, breakfast } };
}
