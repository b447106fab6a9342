/** Where a transfer goes: from place to place, or at the party's disposal in an area. */
export type TransportRoute = {
  pickupLocation: string;
  dropLocation: string;
  atDisposal: boolean;
  disposalArea: string;
};

export type StoredRoute = {
  pickupLocation?: string | null;
  dropLocation?: string | null;
  atDisposal?: boolean | null;
  disposalArea?: string | null;
};

export function readRoute(stored: StoredRoute | null | undefined): TransportRoute {
  return {
    pickupLocation: stored?.pickupLocation || '',
    dropLocation: stored?.dropLocation || '',
    atDisposal: Boolean(stored?.atDisposal),
    disposalArea: stored?.disposalArea || '',
  };
}

/** Null when the route says nothing. */
export function writeRoute(
  route: StoredRoute | null | undefined,
  { disposalAllowed = true }: { disposalAllowed?: boolean } = {},
): StoredRoute | null {
  const { pickupLocation, dropLocation, atDisposal, disposalArea } = readRoute(route);
  if (disposalAllowed && atDisposal) return { atDisposal, disposalArea: disposalArea.trim() };
  const places = { pickupLocation: pickupLocation.trim(), dropLocation: dropLocation.trim() };
  return places.pickupLocation || places.dropLocation ? places : null;
}

export function routeText(route: StoredRoute | null | undefined): string {
  const { pickupLocation, dropLocation, atDisposal, disposalArea } = readRoute(route);
  if (atDisposal) return ['At disposal', disposalArea.trim()].filter(Boolean).join(' · ');
  // A round trip names its one place once.
  return [...new Set([pickupLocation.trim(), dropLocation.trim()])].filter(Boolean).join(' → ');
}
