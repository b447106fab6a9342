import { View } from 'react-native';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { joined } from '@/core/text/joined';
import type { SummaryChip } from '@/models/itinerary/draftItineraryDays';
import { dayFacts, dayPhoto, hasPicture, type ItineraryDay, isGeneratedArt } from '@/models/itinerary/ItineraryDay';
import { DayPicture } from '@/quotation/editors/itinerary/DayPicture';
import { DaySheetFrame, type DayWords } from '@/quotation/editors/itinerary/DaySheetFrame';
import { FactChip } from '@/quotation/editors/lines/FactChip';
import { AssistChip } from '@/ui/fields/AssistChip';

export interface DaySheetProps {
  day: ItineraryDay;
  dayNumber: number;
  total: number;
  summary: readonly SummaryChip[];
  pending: boolean;
  failure?: string;
  canGenerate: boolean;
  onSave: (words: DayWords) => void;
  onMove: (step: -1 | 1) => void;
  onDuplicate: () => void;
  onRemove: () => void;
  onGenerate: (title: string) => void;
  onRemovePicture: () => void;
  onClose: () => void;
}

/** One day of the draft. Its place and its picture change at once; its words only when it is saved. */
export function DaySheet(props: DaySheetProps) {
  const { summary, pending, failure, canGenerate, onMove, onDuplicate, onGenerate, onRemovePicture, ...frame } = props;
  const { day, dayNumber, onSave } = frame;
  const { urlOf } = usePhotoUrls([dayPhoto(day)]);
  const facts = dayFacts(day);

  return (
    <DaySheetFrame
      {...frame}
      context={joined(
        summary.map(({ text, attention }) => !attention && text),
        ' · ',
      )}
      example="e.g. “Spice lanes, chai and the old quarter”"
      facts={
        facts.length > 0 && (
          <View className="flex-row flex-wrap gap-2">
            {facts.map((fact) => (
              <FactChip key={fact.icon} {...fact} />
            ))}
          </View>
        )
      }
      onMove={(step) => onMove(step)}
      onDuplicate={(words) => {
        onSave(words);
        onDuplicate();
      }}
      renderPicture={(title) => (
        <DayPicture
          dayNumber={dayNumber}
          hasPicture={hasPicture(day)}
          uri={urlOf(dayPhoto(day))}
          busy={pending && 'Drawing…'}
          isArtwork={isGeneratedArt(day)}
          error={failure}
          note={
            canGenerate
              ? 'Your own photographs always look better: choose one from your library on the web.'
              : 'Pictures from your library are chosen on the web. Drawing artwork is not switched on for your agency.'
          }
          onRemove={onRemovePicture}
        >
          {canGenerate && (
            <AssistChip
              icon="sparkles-outline"
              label={hasPicture(day) ? 'Redraw artwork' : 'Generate artwork'}
              disabled={pending}
              onPress={() => onGenerate(title)}
            />
          )}
        </DayPicture>
      )}
    />
  );
}
