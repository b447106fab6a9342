import { useRef, useState } from 'react';
import { Keyboard, Text, type TextInput, View } from 'react-native';
import { joined } from '@/core/text/joined';
import { briefChips, stayPlan } from '@/models/itinerary/draftItineraryDays';
import { tripDayCount } from '@/models/line/tripDays';
import {
  useGenerateItinerary,
  useIllustrateDays,
  useItineraryCapabilities,
} from '@/quotation/data/itinerary/itineraryAssistant';
import { FactChip } from '@/quotation/editors/lines/FactChip';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { StartRow } from '@/ui/rows/StartRow';
import { ToggleRow } from '@/ui/rows/ToggleRow';
import type { BuilderTabProps } from '../frame/BuilderTabProps';
import type { DraftWriter } from '../frame/draftWriter';
import { assistantJobs } from './assistantJobs';
import { CostRow } from './CostRow';
import { creditEstimate } from './credits';
import { DayList } from './DayList';
import { draftBriefFor } from './draftBriefFor';
import { programmeEdits } from './programmeEdits';
import { SavedItinerariesSheet } from './SavedItinerariesSheet';
import { StarterBriefs } from './StarterBriefs';
import { type RegionId, regionForDestinations } from './starterPrompts';
import { assistantWork, useAssistantWork } from './useAssistantWork';
import { WritingDays } from './WritingDays';

/** Lets the field take its new text before the cursor goes in. */
const FOCUS_DELAY_MS = 50;

function useLateFocus() {
  const field = useRef<TextInput>(null);
  return [field, () => void setTimeout(() => field.current?.focus(), FOCUS_DELAY_MS)] as const;
}

/** A hook of its own, so that what it gives stays the same while the brief is typed. */
function useProgramme(writer: DraftWriter) {
  const { mutateAsync: write } = useGenerateItinerary();
  const { mutateAsync: draw } = useIllustrateDays();
  return { edits: programmeEdits(writer), jobs: assistantJobs(writer, { write, draw }) };
}

/** The day-by-day programme: written by hand, taken from a saved one, or drafted by the assistant. */
export function ItineraryTab({ draft, writer, onOpenTab }: BuilderTabProps) {
  const { startedAt, destinations, nights, startDate, pax, hotels } = draft;
  const { prompt, days, origin } = draft.itinerary;
  const { edits, jobs } = useProgramme(writer);
  const { isWriting, writingError, drawingError } = useAssistantWork(startedAt);
  const [openKey, setOpenKey] = useState<string | null>(null);
  const [isChoosing, setIsChoosing] = useState(false);
  const [illustrate, setIllustrate] = useState(false);
  const [pickedRegion, setRegion] = useState<RegionId | null>(null);
  const [briefField, focusBrief] = useLateFocus();

  const region = pickedRegion ?? regionForDestinations(destinations);
  const tripDays = tripDayCount(nights);
  const hasDays = days.length > 0;
  const { data: capabilities, isLoading } = useItineraryCapabilities(tripDays || days.length || 5);
  const canDraw = capabilities?.imagesAvailable === true;
  const hotelNights = stayPlan({ hotels, nights }).length;
  const known = briefChips({ destinations, nights, pax }, hotelNights);
  const savedRow = (hint: string) => (
    <StartRow icon="bookmark-border" title="Use a saved itinerary" hint={hint} onPress={() => setIsChoosing(true)} />
  );
  const startBrief = (brief: string) => {
    edits.setBrief(brief);
    focusBrief();
  };
  const generate = () => {
    void jobs.generate(illustrate && canDraw);
    if (!assistantWork(startedAt).isWriting) return;
    // The days are written at the head of the page, out of sight from the button.
    Keyboard.dismiss();
    onOpenTab('Itinerary');
  };

  return (
    <>
      {!hasDays && !isWriting && (
        <RowGroup title="Start the programme">
          {savedRow('Your agency’s own programmes, with their photographs')}
          <StartRow
            icon="edit-note"
            title="Write it yourself"
            hint={tripDays > 0 ? `Lay out all ${tripDays} trip days and fill them in` : 'Add days one at a time'}
            onPress={() => (tripDays > 0 ? edits.layOut() : setOpenKey(edits.add()))}
          />
          <StartRow
            gold
            icon="auto-awesome"
            title="Generate a draft"
            hint="Start from a brief, adjust it, then generate the days"
            onPress={() => startBrief(prompt.trim() ? prompt : draftBriefFor(pax, hotelNights))}
          />
        </RowGroup>
      )}
      {isWriting && <WritingDays tripDays={tripDays} days={days.length} />}
      {hasDays && !isWriting && (
        <DayList
          {...{ days, origin, hotels, startDate, tripDays, canDraw, drawingError, edits, openKey }}
          requestImages={jobs.requestImages}
          onOpen={setOpenKey}
        />
      )}
      <RowGroup title={hasDays ? 'Rewrite with the assistant' : 'Write with the assistant'}>
        {hasDays && savedRow('Replaces these days. You can undo it.')}
        <RowPanel
          accessible
          aria-label={`The assistant already knows: ${joined(known.map(({ label }) => label))}`}
          className="gap-2"
        >
          <Text className="type-body-sm text-on-surface-variant">The assistant already knows</Text>
          <View className="flex-row flex-wrap gap-2">
            {known.map((fact) => (
              <FactChip key={fact.icon} {...fact} />
            ))}
          </View>
        </RowPanel>
        <InputRow
          ref={briefField}
          icon="auto-awesome"
          label="Describe the trip"
          placeholder="e.g. Relaxed pace, lots of food, one day completely free"
          minInputHeight={72}
          maxLength={2000}
          editable={!isWriting}
          value={prompt}
          onChangeText={edits.setBrief}
        />
        {!prompt && !isWriting && <StarterBriefs region={region} onRegion={setRegion} onPick={startBrief} />}
        {canDraw && (
          <ToggleRow
            icon="image"
            label="Illustrate each day"
            supporting="Scenic artwork, one plate per day. Swap in your own photographs afterwards."
            disabled={isWriting}
            value={illustrate}
            onChange={setIllustrate}
          />
        )}
        <CostRow
          {...{ isWriting, hasDays }}
          estimate={capabilities && creditEstimate(capabilities, illustrate ? tripDays || days.length : 0)}
          isChecking={isLoading}
          error={writingError}
          onGenerate={generate}
        />
      </RowGroup>
      {isChoosing && (
        <SavedItinerariesSheet
          trip={{ destinations, dayCount: tripDays }}
          existingDays={days.length}
          onApplied={edits.apply}
          onClose={() => setIsChoosing(false)}
        />
      )}
    </>
  );
}
