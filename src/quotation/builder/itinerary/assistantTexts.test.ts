import { creditEstimate } from './credits';
import { draftBriefFor } from './draftBriefFor';
import { generatedOrigin, originNote } from './originNote';
import { regionForDestinations } from './starterPrompts';

test.each([
  [{ adults: 1, infants: 1 }, 0, /^A family trip with a little one\. Balanced .* nothing before nine\.$/],
  [{ adults: 6 }, 0, /^A group trip\. /],
  [{ adults: 5 }, 2, /^Balanced pace .* no early starts\. Plan each day around the hotels already chosen\.$/],
  [undefined, 0, /^Balanced pace .* no early starts\.$/],
])('the brief for %j with %i hotel nights', (party, nights, brief) => {
  expect(draftBriefFor(party, nights)).toMatch(brief);
});

test.each([
  [['Kuala Lumpur'], 'world'],
  [[' bali '], 'world'],
  [['Dubai', 'Goa'], 'india'],
  [['Bal'], 'india'],
  [null, 'india'],
])('%j lies in %s', (destinations, region) => {
  expect(regionForDestinations(destinations)).toBe(region);
});

test('pictures count only where they can be drawn, and a budget only where it is known', () => {
  const prices = { imagesAvailable: true, estimate: { textCredits: 12 }, creditsPerImage: 3 };
  expect(creditEstimate({ ...prices, credits: { remaining: 0 } }, 6)).toEqual({ credits: 30, onlyLeft: 0 });
  expect(creditEstimate(prices, 6)).toEqual({ credits: 30, onlyLeft: null });
  expect(creditEstimate({ ...prices, imagesAvailable: false }, 6).credits).toBe(12);
});

test.each([
  [
    { meta: { model: 'Quill' }, creditUsage: { credits: 150_000 } },
    '6 days written by Quill · 1,50,000 credits. Read them',
  ],
  [
    { scaffoldCount: 2 },
    '4 of 6 days written. The assistant returned a short answer, so the last 2 days are blank: write into them.',
  ],
  [{ scaffoldCount: 1, writtenCount: 5 }, 'the last 1 day is blank: write into it.'],
  [{ isTemplate: true, scaffoldCount: 6 }, 'The assistant could not be reached, so these'],
  [{ isTemplate: true, fallbackReason: 'time-out' }, 'reached (time-out), so'],
])('the note under days answered with %j', (answer, text) => {
  expect(originNote(generatedOrigin({ data: Array(6).fill({}), ...answer }, new Date()))?.text).toMatch(text);
});
