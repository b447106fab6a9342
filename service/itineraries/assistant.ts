/*
 * Answers the calls of an itinerary assistant with canned text and made-up picture ids. Days and
 * pictures are paid for from one credit balance kept in the world, so writing a programme leaves
 * less for drawing. What the balance can't cover still gets an answer: blank days for text, a
 * failure entry for a picture.
 */
import { PERMISSIONS } from '@/core/roles/roles';
import { textToHtml } from '@/core/text/textToHtml';
import type { NightPlan } from '@/models/itinerary/draftItineraryDays';
import type { DayImageRequest, ItineraryGenerationRequest } from '@/quotation/data/itinerary/itineraryAssistant';
import { answer, need, refuse } from '../answers';
import { idOf } from '../ids';
import { type Area, type Call, recordsOf } from '../World';

const CREDITS_PER_DAY = 2;
const CREDITS_PER_IMAGE = 3;
/** A longer trip gets a short answer: its last days come blank. */
const MOST_WRITTEN_DAYS = 10;
const USUAL_NIGHTS = 4;

/** Enough for a few illustrated weeks. Without credits the days come blank, and no picture is drawn. */
export const seedAssistant = () => ({ credits: 120, imagesAvailable: true, drawn: 0 });

/**
 * Callers lower the credits on the object they get, so it has to be the world's own record and not
 * a copy.
 */
function assistantOf(c: Call) {
  need(c, PERMISSIONS.QUOTATION_READ);
  return recordsOf(c.get('world'), seedAssistant);
}

/**
 * Each entry is a lead for the title, a morning and an afternoon. They serve the days between
 * arrival and departure in turn: the second day takes the first entry, and the fifth day starts
 * over, unless it is the last.
 */
const THEMES = [
  ['The old quarter of', 'A guided walk through the lanes', 'Tea and a tasting at the market'],
  ['Hills and viewpoints around', 'An early drive to the viewpoints', 'A picnic lunch'],
  ['A slow day in', 'A late breakfast', 'A boat ride at sunset'],
] as const;

function writtenDay(index: number, total: number, { destinations, stayPlan }: ItineraryGenerationRequest) {
  // Spreads the destinations evenly over the days. With 5 days and 2 destinations the positions
  // are 0, 0.4, 0.8, 1.2 and 1.6, so three days go to the first place and two to the second. An
  // empty list falls back to "town".
  const place = destinations[Math.floor((index * destinations.length) / total)] ?? 'town';
  const hotel = (stayPlan as NightPlan[]).find(({ night }) => night === index + 1)?.hotelName ?? 'your hotel';
  const isLast = index === total - 1;
  const [lead, morning, afternoon] =
    index === 0
      ? ['Arrival in', 'A welcome at the airport', 'An evening stroll']
      : isLast
        ? ['Departure from', 'A last breakfast', 'The transfer to the airport']
        : (THEMES[(index - 1) % THEMES.length] ?? THEMES[0]);
  return {
    dayNumber: index + 1,
    title: `${lead} ${place}`,
    description: textToHtml(`${morning}. ${afternoon}.\n${isLast ? 'Safe travels.' : `Overnight at ${hotel}.`}`),
    imageBrief: `${place}, painted in warm light`,
    meals: { breakfast: index > 0, lunch: false, dinner: !isLast },
    activities: [{ name: morning }, { name: afternoon }],
    ...(!isLast && { overnightStay: { city: place } }),
  };
}

/** Writes a programme from the facts of the trip, and draws its days, both for credits. */
export const itineraryAssistant: Area = (app) => {
  app.get('/quotations/itinerary/capabilities', (c) => {
    const { credits, imagesAvailable } = assistantOf(c);
    return answer(c, {
      imagesAvailable,
      estimate: { textCredits: Number(c.req.query('days')) * CREDITS_PER_DAY },
      creditsPerImage: CREDITS_PER_IMAGE,
      credits: { remaining: credits },
    });
  });

  app.post('/quotations/generate-tour-package', async (c) => {
    const assistant = assistantOf(c);
    const request = await c.req.json<ItineraryGenerationRequest>();
    // A trip has one day more than it has nights. Nights left out or 0 count as 4, which gives 5
    // days.
    const total = (request.nights || USUAL_NIGHTS) + 1;
    // The tightest of three limits wins. For 12 nights and 120 credits that is the least of 13, 10
    // and 60: ten days are written for 20 credits and three come blank. With 7 credits three days
    // are written and 1 credit is left.
    const writtenCount = Math.min(total, MOST_WRITTEN_DAYS, Math.floor(assistant.credits / CREDITS_PER_DAY));
    const credits = writtenCount * CREDITS_PER_DAY;
    assistant.credits -= credits;
    const data = Array.from({ length: total }, (_, index) =>
      index < writtenCount ? writtenDay(index, total, request) : { dayNumber: index + 1, title: '', description: '' },
    );
    // Reached with 0 or 1 credits, which buy no day; nothing has been charged then.
    if (writtenCount === 0) return c.json({ success: true, data, isTemplate: true, fallbackReason: 'no credits left' });
    const written = { writtenCount, scaffoldCount: total - writtenCount, meta: { model: 'Kesmora Writer' } };
    return c.json({ success: true, data, ...written, creditUsage: { credits } });
  });

  app.post('/quotations/itinerary/images', async (c) => {
    const assistant = assistantOf(c);
    const { days } = await c.req.json<DayImageRequest>();
    if (!assistant.imagesAvailable) refuse(403, 'Artwork is not switched on for your agency.');
    const images = [];
    const failures = [];
    for (const { dayNumber, title, imageBrief } of days) {
      // A day with nothing to draw from is turned down before the credits are looked at, so it
      // costs nothing.
      if (!title && !imageBrief) failures.push({ dayNumber, message: 'Give the day a title to draw from.' });
      else if (assistant.credits < CREDITS_PER_IMAGE) failures.push({ dayNumber, message: 'No credits left.' });
      else {
        // Charged picture by picture, so a request can be met in part: 7 credits draw two pictures
        // and the third day fails.
        assistant.credits -= CREDITS_PER_IMAGE;
        // The count runs on across requests, so a later picture doesn't get the number of an
        // earlier one.
        assistant.drawn += 1;
        const assetId = idOf('artwork', assistant.drawn);
        images.push({ dayNumber, assetId, blobName: `artwork/${assetId}.jpg` });
      }
    }
    return answer(c, { images, failures });
  });
};
