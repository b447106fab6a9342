/*
 * Reads saved packages from the server for the package picker: a searchable list of the most used,
 * suggestions that match a trip, and one whole package to start a quotation from. The first two
 * are cached queries under the builder's keys, while the third is a plain request made on demand.
 */
import { useQuery } from '@tanstack/react-query';

import { AnswerError } from '@/core/api/apiErrors';
import { readData, readList } from '@/core/api/readData';
import { builderKey } from '../../data/builder/builderKeys';
import type { PackageDocument, PackageSuggestion, SavedPackage, SuggestCriteria } from './SavedPackage';

const PATH = '/quotation-templates';
/** How many are listed at most. */
export const MOST_PACKAGES = 50;
const MOST_USED = { status: 'active', sortBy: 'usageCount', sortOrder: 'desc', limit: MOST_PACKAGES };

export const useSavedPackages = (search: string, enabled = true) =>
  useQuery({
    queryKey: builderKey('packages', { search }),
    // An empty search is left out of the request instead of being sent as a blank filter.
    queryFn: () => readList<SavedPackage>(PATH, { ...MOST_USED, ...(search && { search }) }),
    enabled,
  });

/** The full list stands below them, so suggestions that can't be read are simply none. */
function readSuggestions({ destinations, ...trip }: SuggestCriteria): Promise<PackageSuggestion[]> {
  // Drops unset criteria along with 0 and empty text, so only known facts about the trip reach the
  // query.
  const known = Object.fromEntries(Object.entries(trip).filter(([, value]) => value));
  return readData<{ suggestions?: unknown } | null>(`${PATH}/suggest`, {
    destinations: destinations.join(','),
    ...known,
  }).then(
    (data) => (Array.isArray(data?.suggestions) ? data.suggestions : []),
    () => [],
  );
}

export const usePackageSuggestions = (criteria: SuggestCriteria, enabled = true) =>
  useQuery({
    queryKey: builderKey('packages', 'suggest', JSON.stringify(criteria)),
    queryFn: () => readSuggestions(criteria),
    enabled: enabled && criteria.destinations.length > 0,
  });

export async function fetchPackageForQuotation(id: string): Promise<PackageDocument> {
  const saved = await readData<PackageDocument | null>(`${PATH}/${encodeURIComponent(id)}/for-quotation`);
  // An empty answer becomes an error here, so callers never have to handle null.
  if (saved) return saved;
  throw new AnswerError('This package could not be loaded.');
}
