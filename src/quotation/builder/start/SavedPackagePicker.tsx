/*
 * Lists the agency's saved packages in a sheet and hands the chosen row to its owner, which loads
 * it and fills the draft. Without a search term, packages that suit the trip come first and the
 * rest follow without repeating them. The list is held back until the suggestions are in, have
 * failed or have taken too long, and from then on they stay as they are. A search hides the
 * suggestions and shows only what matches.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { joined } from '@/core/text/joined';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { SearchBar } from '@/ui/list/SearchBar';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { PickerBody, type PickerFailure } from '@/ui/picker/PickerBody';
import { PickerHeading } from '@/ui/picker/PickerHeading';
import { PickerRow } from '@/ui/picker/PickerRow';
import { PickerSkeleton } from '@/ui/picker/PickerSkeleton';
import { Sheet } from '@/ui/sheet/Sheet';

import {
  type PackageSuggestion,
  packageIdOf,
  packageMeta,
  type SavedPackage,
  suggestCriteria,
} from '../packages/SavedPackage';
import { MOST_PACKAGES, usePackageSuggestions, useSavedPackages } from '../packages/savedPackageQueries';

/**
 * The owner does the loading: busyId comes back as the id of the row that was picked and is null
 * while nothing loads.
 */
export interface SavedPackagePickerProps {
  /** Its trip decides what is suggested. */
  draft: QuotationDraft;
  /** The package that is being loaded. */
  busyId: string | null;
  /**
   * Gets the row as it is listed; the package's full content is not read here.
   */
  onPick: (row: SavedPackage) => void;
  /**
   * A request only: the owner may keep the sheet open, as it does while a package is loading.
   */
  onClose: () => void;
}

const FAILURE: PickerFailure = {
  icon: 'cloud-offline-outline',
  title: 'Packages did not load',
  fallback: 'Check your connection and try again.',
  retry: 'button',
};
/**
 * Shown when a search finds nothing. Without a term the same empty list means that nothing has
 * been saved, which needs the other text.
 */
const NO_MATCH = { icon: 'search', title: 'No packages match', text: 'Try a different name or destination.' } as const;
const NONE_SAVED = {
  icon: 'cube-outline',
  title: 'No saved packages yet',
  text: 'Save a finished quotation as a template on the web, or build one under Quotations → Templates, and it is offered here.',
} as const;

/**
 * In milliseconds, counted from the opening of the picker, so a slow pre-fill uses up the same
 * time.
 */
const LONGEST_WAIT = 2500;

/** The packages that suit the trip, undefined while they are awaited. Those that take too long are left out. */
function useSuggestions(draft: QuotationDraft): readonly PackageSuggestion[] | undefined {
  // The enquiry tells where the trip goes.
  const prefilling = useBuilder((state) => state.prefilling);
  // Switched off during the pre-fill, as the criteria would still lack the destination and dates
  // that the enquiry brings.
  const { data, isLoading } = usePackageSuggestions(suggestCriteria(draft), !prefilling);
  // Holds what was offered first. Later answers don't replace it, so the rows stay put under the
  // finger.
  const [offered, setOffered] = useState(data);
  // Set while rendering, which React answers by rendering again at once; the check for offered
  // keeps that from looping. Prefilling must be checked too, since a query that is switched off
  // doesn't count as loading and would settle on an empty list too early. A failed read also ends
  // as an empty list.
  if (!offered && !prefilling && !isLoading) setOffered(data ?? []);
  useEffect(() => {
    // Changes only a list that is still awaited. Once it is empty, suggestions that arrive later
    // are ignored.
    const timer = setTimeout(() => setOffered((now) => now ?? []), LONGEST_WAIT);
    // Stops the timer when the picker closes before the wait is over.
    return () => clearTimeout(timer);
  }, []);
  return offered;
}

/** The agency's saved packages: those that suit the trip, then the most used. */
export function SavedPackagePicker({ draft, busyId, onPick, onClose }: SavedPackagePickerProps) {
  const { top } = useSafeAreaInsets();
  const { field, term } = useSearchTerm();
  const { data, error, refetch } = useSavedPackages(term);
  const suggested = useSuggestions(draft);
  // A search looks through all packages by text, so what suits the trip has no place above its
  // results.
  const suggestions = term ? [] : (suggested ?? []);
  // One list at a time: rows that moved down when the suggestions came would be taken for one another.
  const isWaiting = !term && !suggested;
  // A package can be in both answers. It is shown once, under the suggestions, which also keeps
  // the row keys apart.
  const suggestedIds = new Set(suggestions.map(packageIdOf));
  const others = (data ?? []).filter((row) => !suggestedIds.has(packageIdOf(row)));
  // A full page may have been cut off, so it can't be called all of them. Any shorter list is
  // complete.
  const listed = data?.length === MOST_PACKAGES ? 'Most used packages' : 'All packages';

  // While suggestions are awaited the body is given no data, even if the packages have been read,
  // so the placeholder rows stay until both lists can be shown together.
  return (
    <Sheet
      visible
      panel={{ top: top + 12 }}
      title="Start from a package"
      closeLabel="Close"
      header={
        <View className="px-4 pb-1">
          <SearchBar
            {...field}
            placeholder="Search packages"
            accessibilityLabel="Search saved packages by name, destination or tag"
          />
        </View>
      }
      onClose={onClose}
    >
      <PickerBody
        read={{ data: isWaiting ? undefined : data, error, refetch }}
        loading={<PickerSkeleton rows={5} label="Loading saved packages" />}
        failure={FAILURE}
        empty={suggestions.length + others.length === 0 && (term ? NO_MATCH : NONE_SAVED)}
      >
        {suggestions.length > 0 && <PickerHeading title="Suggested for this trip" />}
        {suggestions.map((row) => (
          <PackageRow
            key={packageIdOf(row)}
            reason={row.whyItFits?.slice(0, 3).join(' · ')}
            {...{ row, busyId, onPick }}
          />
        ))}
        {others.length > 0 && <PickerHeading title={term ? 'Matching packages' : listed} />}
        {others.map((row) => (
          <PackageRow key={packageIdOf(row)} {...{ row, busyId, onPick }} />
        ))}
      </PickerBody>
    </Sheet>
  );
}

type PackageRowProps = Pick<SavedPackagePickerProps, 'busyId' | 'onPick'> & { row: SavedPackage; reason?: string };

/**
 * While any package loads, all rows are disabled, so a second one can't be picked; only the row
 * that is loading shows the hourglass. Its reason gives way to the loading text but stays in the
 * spoken label.
 */
function PackageRow({ row, reason, busyId, onPick }: PackageRowProps) {
  const busy = busyId === packageIdOf(row);
  const summary = packageMeta(row);
  return (
    <PickerRow
      icon={busy ? 'hourglass-outline' : 'cube-outline'}
      title={row.name ?? ''}
      titleLines={2}
      detail={busy ? 'Loading this package…' : summary}
      a11yLabel={joined([row.name, summary, reason], '. ')}
      hint="Fills the quotation from this package"
      disabled={busyId !== null}
      busy={busy}
      onPress={() => onPick(row)}
    >
      {!!reason && !busy && (
        <Text numberOfLines={2} className="type-body-sm text-primary-strong">
          {reason}
        </Text>
      )}
    </PickerRow>
  );
}
