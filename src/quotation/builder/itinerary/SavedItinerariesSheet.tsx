import { useState } from 'react';
import { Text, View } from 'react-native';
import { failureText } from '@/core/api/apiErrors';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { fitsTrip, type TripOutline } from '@/models/itinerary/draftItineraryDays';
import { entriesOf } from '@/models/line/entriesOf';
import {
  type AppliedItinerary,
  type SavedItinerary,
  useApplyItineraryTemplate,
  useItineraryTemplates,
} from '@/quotation/data/itinerary/savedItineraries';
import { Callout } from '@/ui/act/Callout';
import { useSubmit } from '@/ui/act/useSubmit';
import { Badge } from '@/ui/badges/Badge';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { Icon } from '@/ui/icons/Icon';
import { PickerBody } from '@/ui/picker/PickerBody';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';
import { describeItinerary, matchesSearch, savedItineraryId } from './savedItineraryTexts';

const LISTED_DAYS = 12;

export interface SavedItinerariesSheetProps {
  trip: TripOutline;
  existingDays: number;
  /** Also called when the sheet has been closed meanwhile. */
  onApplied: (applied: Required<AppliedItinerary>) => void;
  onClose: () => void;
}

/** The agency's own programmes, one of which takes the place of the draft's. */
export function SavedItinerariesSheet({ trip, existingDays, onApplied, onClose }: SavedItinerariesSheetProps) {
  const read = useItineraryTemplates(true);
  const { mutateAsync: apply } = useApplyItineraryTemplate();
  const { busy, error, submit } = useSubmit(onClose, failureText);
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<'fits' | 'all'>('fits');
  const [selectedId, setSelectedId] = useState<string | null>(null);

  const all = read.data ?? [];
  const fitting = all.filter((saved) => fitsTrip(saved, trip));
  const shown = (filter === 'fits' && fitting.length > 0 ? fitting : all).filter((saved) =>
    matchesSearch(saved, search),
  );
  const selected = shown.find((saved) => savedItineraryId(saved) === selectedId);
  const applySelected = () =>
    selected &&
    submit(async () => {
      const { name, days } = await apply(savedItineraryId(selected));
      onApplied({ name: name || selected.name || '', days });
    });

  return (
    <Sheet
      visible
      title="Saved itineraries"
      error={error}
      hint={
        selected &&
        existingDays > 0 && (
          <Callout tone="warning">
            {`This replaces the ${plural(existingDays, 'day')} already here. You can undo it straight afterwards.`}
          </Callout>
        )
      }
      primary={{
        label: selected ? `Use “${selected.name ?? ''}”` : 'Choose an itinerary',
        loadingLabel: 'Applying…',
        loading: busy,
        disabled: !selected,
        onPress: applySelected,
      }}
      onClose={onClose}
    >
      <PickerBody
        search={{ value: search, onChangeText: setSearch, placeholder: 'Search name, place or tag' }}
        above={
          fitting.length > 0 && (
            <ChoiceChips
              accessibilityLabel="Show"
              options={[
                { value: 'fits', label: `Fits this trip (${fitting.length})` },
                { value: 'all', label: `All (${all.length})` },
              ]}
              value={filter}
              onChange={setFilter}
            />
          )
        }
        read={read}
        failure={{ retry: 'button' }}
        empty={
          all.length === 0
            ? 'No saved itineraries yet. Save one from the Itinerary tab on the web and it appears here.'
            : shown.length === 0 && 'Nothing matches. Try another search, or All.'
        }
      >
        <View role="radiogroup" aria-label="Saved itineraries" className="gap-0.5">
          {shown.map((saved) => (
            <SavedRow
              key={savedItineraryId(saved)}
              saved={saved}
              fits={fitting.includes(saved)}
              isSelected={saved === selected}
              onSelect={setSelectedId}
            />
          ))}
        </View>
      </PickerBody>
    </Sheet>
  );
}

interface SavedRowProps {
  saved: SavedItinerary;
  fits: boolean;
  isSelected: boolean;
  onSelect: (id: string | null) => void;
}

function SavedRow({ saved, fits, isSelected, onSelect }: SavedRowProps) {
  const { primaryStrong, outline } = useTheme();
  const description = describeItinerary(saved);
  const days = isSelected ? entriesOf(saved.days) : [];

  return (
    <View>
      <PickerRow
        role="radio"
        selected={isSelected}
        leading={
          <Icon
            name={isSelected ? 'checkmark-circle' : 'ellipse-outline'}
            color={isSelected ? primaryStrong : outline}
          />
        }
        title={saved.name ?? ''}
        titleLines={2}
        detail={description}
        detailLines={2}
        a11yLabel={joined([saved.name, description])}
        trailing={fits && <Badge label="Fits" tone="success" />}
        onPress={() => onSelect(isSelected ? null : savedItineraryId(saved))}
      />
      {days.length > 0 && (
        <View className="gap-1 py-2 pl-9">
          {days.slice(0, LISTED_DAYS).map(({ dayNumber, title }) => (
            <Text key={dayNumber} numberOfLines={1} className="type-body-md text-on-surface-variant">
              <Text className="font-semibold text-on-surface">{`Day ${dayNumber}`}</Text>
              {` ${title || 'Untitled'}`}
            </Text>
          ))}
          {days.length > LISTED_DAYS && (
            <Text className="type-body-md text-caption">{`+${days.length - LISTED_DAYS} more days`}</Text>
          )}
        </View>
      )}
    </View>
  );
}
