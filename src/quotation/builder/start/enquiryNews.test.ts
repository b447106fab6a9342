/*
 * Checks which differences between an enquiry and a draft are reported, and in what words. One
 * fixed draft is compared with enquiries that agree, differ or leave things open.
 */
import type { Lead } from '@/records/leads/Lead';
import { enquiryNews } from './enquiryNews';

const draft = { startDate: '2099-05-10', nights: 6, pax: { adults: 2, children: 2, infants: 0 } };
const dates = { travelStartDate: '2099-05-10', travelEndDate: '2099-05-16' };
const party = { partyKnown: true, paxCount: 4, adults: 2, children: 2 };

// Null stands for no news. The draft has 6 nights, so a city with 3 is news and reads 3N / 4D.
test.each<[string, Partial<Lead>, string | null]>([
  ['nothing new', { ...dates, ...party }, null],
  ['nothing at all', {}, null],
  ['another party', { ...dates, ...party, adults: 4, children: 0 }, '10 – 16 May 2099, 4 adults'],
  ['another return', { ...dates, travelEndDate: '2099-05-18' }, '10 – 18 May 2099'],
  [
    'another length without dates',
    { ...party, destinations: [{ city: 'Goa', nights: 3 }] },
    '3N / 4D, 2 adults, 2 children',
  ],
  [
    'another length and only a return',
    { travelEndDate: '2099-05-16', destinations: [{ city: 'Goa', nights: 3 }] },
    '3N / 4D',
  ],
  ['another head count', { partyKnown: true, paxCount: 24 }, '24 travellers'],
])('an enquiry that says %s', (_, lead, news) => {
  // Null passes through unchanged; other news gets its sentence.
  expect(enquiryNews(lead as Lead, draft)).toBe(news && `The enquiry says ${news}.`);
});
