import { apiErrorMessage, failureText } from '@/core/api/apiErrors';
import { dayKeyToIso } from '@/core/dates/dayKey';
import { snackbar } from '@/core/snackbar/snackbar';
import { plural } from '@/core/text/plural';
import { stayPlan } from '@/models/itinerary/draftItineraryDays';
import { type ItineraryDay, incomingDays } from '@/models/itinerary/ItineraryDay';
import { entriesOf } from '@/models/line/entriesOf';
import type {
  DayImageRequest,
  DayImages,
  GeneratedItinerary,
  ItineraryGenerationRequest,
} from '@/quotation/data/itinerary/itineraryAssistant';
import { useBuilder } from '@/quotation/draft/useBuilder';
import type { DraftWriter } from '../frame/draftWriter';
import { generatedOrigin } from './originNote';
import { programmeEdits } from './programmeEdits';
import { assistantWork, setAssistantWork } from './useAssistantWork';

export type DayToDraw = Pick<ItineraryDay, 'key' | 'title' | 'imageBrief'>;

export type AssistantJobs = ReturnType<typeof assistantJobs>;

interface AssistantCalls {
  write: (request: ItineraryGenerationRequest) => Promise<GeneratedItinerary>;
  draw: (request: DayImageRequest) => Promise<DayImages>;
}

const isSetAside = (startedAt: string) => useBuilder.getState().parked?.startedAt === startedAt;

/** The assistant's paid jobs. They outlive the tab, and land in the draft that asked or nowhere. */
export function assistantJobs(writer: DraftWriter, { write, draw }: AssistantCalls) {
  const edits = programmeEdits(writer);
  const { setImageJob } = useBuilder.getState();

  async function requestImages(wanted: readonly DayToDraw[]): Promise<void> {
    const draft = writer.current();
    const { pending } = useBuilder.getState().imageJob;
    const asked = wanted.filter(({ key }) => !pending.includes(key));
    if (!draft || asked.length === 0) return;

    const keys = asked.map(({ key }) => key);
    const days = asked.map(({ key, title, imageBrief }) => ({
      dayNumber: draft.itinerary.days.findIndex((day) => day.key === key) + 1,
      title,
      imageBrief: imageBrief || '',
    }));
    // By the numbers of the request: the days may have moved when the answer comes.
    const keyOf = (dayNumber: number) => keys[days.findIndex((day) => day.dayNumber === Number(dayNumber))];
    const settle = (failed: [string, string][]) =>
      setImageJob((job) => ({
        pending: job.pending.filter((key) => !keys.includes(key)),
        failures: { ...job.failures, ...Object.fromEntries(failed) },
      }));

    setAssistantWork(draft.startedAt, { drawingError: null });
    setImageJob((job) => ({
      pending: [...job.pending, ...keys],
      failures: Object.fromEntries(Object.entries(job.failures).filter(([key]) => !keys.includes(key))),
    }));

    try {
      const answer = await draw({ days, destination: draft.destinations[0] ?? '' });
      const [images, failures] = [entriesOf(answer.images), entriesOf(answer.failures)];
      const isWritten = edits.changeDays((now) =>
        now.map((day) => {
          const image = images.find(({ dayNumber }) => keyOf(dayNumber) === day.key);
          if (!image) return day;
          return { ...day, imageAssetId: image.assetId ?? '', imageBlobName: image.blobName ?? '', featureImage: '' };
        }),
      );
      if (!isWritten) return settle([]);
      settle(
        failures.flatMap(({ dayNumber, message }): [string, string][] => {
          const key = keyOf(dayNumber);
          return key ? [[key, message || 'The picture could not be drawn.']] : [];
        }),
      );
      if (failures.length > 0) snackbar(`${images.length} of ${keys.length} pictures created.`);
    } catch (error) {
      settle([]);
      if (!writer.current()) return;
      const text = apiErrorMessage(error);
      setAssistantWork(draft.startedAt, { drawingError: { keys, text } });
      snackbar(text);
    }
  }

  async function generate(illustrate: boolean): Promise<void> {
    const draft = writer.current();
    if (!draft || assistantWork(draft.startedAt).isWriting) return;
    const { startedAt, destinations, nights, startDate, pax } = draft;
    const prompt = draft.itinerary.prompt.trim();
    if (!prompt && destinations.length === 0 && nights <= 0) {
      return snackbar('Describe the trip, or set the destination and nights on Overview first.');
    }

    setAssistantWork(startedAt, { isWriting: true, writingError: null });
    try {
      const answer = await write({
        ...{ prompt, destinations, nights },
        startDate: startDate ? dayKeyToIso(startDate) : null,
        travellers: pax,
        stayPlan: stayPlan(draft),
      });
      const days = incomingDays(answer.data);
      const done = edits.replace({ days, origin: generatedOrigin(answer, new Date()) });
      if (isSetAside(startedAt)) snackbar('The programme of your unfinished quotation is written.', done?.undo);
      else if (done?.undo) snackbar(`Replaced the ${plural(done.replaced, 'day')} that were here.`, done.undo);
      setAssistantWork(startedAt, { isWriting: false });
      if (illustrate && !answer.isTemplate) void requestImages(days);
    } catch (error) {
      setAssistantWork(startedAt, { isWriting: false, writingError: failureText(error) });
    }
  }

  return { generate, requestImages };
}
