import { seedQuotations } from '@service/quotations/quotationSeeds';
import { SEEDED_QUOTATIONS } from '@service/seeded';
import { newWorld, recordsOf } from '@service/World';
import { describeInZones } from '@tests/describeInZones';
import type { QuotationRecord } from '../data/QuotationRecord';
import { validityOf } from '../data/quotationStage';
import { generateWhatsAppMessage } from '../share/generateWhatsAppMessage';
import { attentionFlag, cardPackages, outcomeLine, spokenPackage } from './quotationCardTexts';

const NOW = new Date(2031, 2, 10, 12);
const endingIn = (days: number) => ({
  validityPeriod: { endDate: new Date(Date.UTC(2031, 2, 10 + days)).toISOString() },
});
const sent = (fields: object) => ({ _id: 'q', status: 'sent', ...fields }) as QuotationRecord;
const due = { followUp: { nextAt: NOW.toISOString() } };
const bounced = { delivery: { channel: 'email', lastSentAt: '2031-03-02', lastErrorAt: '2031-03-02' } };

it.each([
  [{ workflow: { ...due, delivery: { unsentChanges: { since: '2031-03-01' } } } }, 'Unsent changes'],
  [{ workflow: { ...due, ...bounced } }, 'Not delivered'],
  [{ workflow: bounced, shareLink: { viewCount: 1, lastViewedAt: '2031-03-01' } }, 'Not delivered'],
  [{ workflow: bounced, shareLink: { viewCount: 2, lastViewedAt: '2031-03-03' } }, 'Opened 2×'],
  [{ workflow: due, changeRequests: [{}, null, { resolved: true }, {}] }, '2 change requests'],
  [{ workflow: due, ...endingIn(2) }, 'Follow-up due'],
  [{ shareLink: { viewCount: 2 }, ...endingIn(3) }, 'Expires in 3 days'],
  [{ shareLink: { viewCount: 2 }, ...endingIn(4) }, 'Opened 2×'],
  [{ workflow: due, ...endingIn(-2) }, 'Expired 8 Mar'],
  [{ status: 'accepted', workflow: due }, undefined],
])('flags only what matters most: %#', (fields, text) => {
  expect(attentionFlag(sent(fields), NOW)?.text).toBe(text);
});

it.each([
  [{ ...endingIn(5), updatedAt: NOW.toISOString() }, 'Valid until 15 Mar · Updated just now'],
  [{ ...endingIn(-5), workflow: { createdBy: { firstName: 'A', lastName: 'Rao' } } }, 'A\u00a0Rao'],
  [
    { status: 'accepted', workflow: { acceptedAt: new Date(2031, 2, 4, 1, 7).toISOString(), createdBy: 'u1' } },
    'Accepted 4 Mar',
  ],
  [{ status: 'converted' }, 'Booked'],
])('says how it stands: %#', (fields, line) => {
  expect(outcomeLine(sent(fields), NOW)).toBe(line);
});

describeInZones(() => {
  it('card, detail and message name one last day where none was chosen', () => {
    const now = new Date(2031, 2, 10, 12);
    const end = new Date('2031-03-13T20:31:07.123Z');
    const offer = sent({ validityPeriod: { endDate: end.toISOString() } });
    const day = `${end.getDate()} Mar`;
    const daysLeft = end.getDate() - 10;
    expect(outcomeLine(offer, now)).toBe(`Valid until ${day}`);
    expect(attentionFlag(offer, now)?.text).toBe(daysLeft > 3 ? undefined : `Expires in ${daysLeft} days`);
    expect(validityOf(offer, now).chip?.text).toBe(`${daysLeft} days remaining`);
    expect(generateWhatsAppMessage(offer)).toContain(`Valid till: ${day} 2031`);
  });
});

it('speaks profit, loss and a missing price of the packages', () => {
  const odd = recordsOf(newWorld(), seedQuotations).find(({ _id }) => _id === SEEDED_QUOTATIONS.oddlyPriced.id);
  expect(cardPackages(sent({ ...odd, status: 'accepted', selectedPackageId: 1 })).map(spokenPackage)).toEqual([
    expect.stringMatching(/^Trade rate \(chosen by the customer\) ₹[\d,]+, ₹[\d,]+ profit · [\d.]+% margin$/),
    expect.stringMatching(/^Monsoon offer \(recommended\) ₹[\d,]+, ₹[\d,]+ loss · −[\d.]+% margin$/),
    'Still to price not priced',
  ]);
});
