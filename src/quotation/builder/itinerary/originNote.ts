import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { GeneratedItinerary } from '@/quotation/data/itinerary/itineraryAssistant';
import type { ItineraryOrigin } from '@/quotation/draft/QuotationDraft';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { formatCredits } from './credits';

export type OriginNote = { text: string; icon: MaterialIconName; isWarning: boolean };

const finite = (value: unknown) => (typeof value === 'number' && Number.isFinite(value) ? value : null);

export const generatedOrigin = (answer: GeneratedItinerary, now: Date): ItineraryOrigin => ({
  kind: 'generated',
  at: now.toISOString(),
  isTemplate: !!answer.isTemplate,
  fallbackReason: answer.fallbackReason,
  dayCount: answer.data.length,
  writtenCount: finite(answer.writtenCount),
  scaffoldCount: finite(answer.scaffoldCount) ?? 0,
  model: answer.meta?.model,
  credits: answer.creditUsage?.credits ?? null,
});

const warning = (text: string): OriginNote => ({ text, icon: 'warning-amber', isWarning: true });

/** Where the days came from; nothing for those written by hand. */
export function originNote(origin: ItineraryOrigin): OriginNote | null {
  if (!origin) return null;
  if (origin.kind === 'template') {
    return { text: `Started from “${origin.name}”.`, icon: 'bookmark-border', isWarning: false };
  }

  const { isTemplate, fallbackReason, dayCount = 0, writtenCount, scaffoldCount = 0, model } = origin;
  if (isTemplate) {
    const reason = fallbackReason ? ` (${fallbackReason})` : '';
    return warning(
      `The assistant could not be reached${reason}, so these are blank days to write into, not generated writing.`,
    );
  }

  const credits = finite(origin.credits);
  const written = joined(
    ['written', model && `by ${model}`, credits !== null && `· ${formatCredits(credits)} credits`],
    ' ',
  );
  if (scaffoldCount > 0) {
    const blank = `${plural(scaffoldCount, 'day is', 'days are')} blank: write into ${scaffoldCount === 1 ? 'it' : 'them'}`;
    return warning(
      `${writtenCount ?? dayCount - scaffoldCount} of ${dayCount} days ${written}. The assistant returned a short answer, so the last ${blank}.`,
    );
  }
  return {
    text: `${plural(dayCount, 'day')} ${written}. Read them before sending: every name and timing is worth checking.`,
    icon: 'check',
    isWarning: false,
  };
}
