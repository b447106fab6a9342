/*
 * Checks which filter chips survive their counts and how the card lines are put together when
 * details are missing.
 */
import { contactLine, filterChips, followFacts, receivedLine } from './leadListTexts';

test('an exception without leads loses its chip, unless it is in use or its count is unknown', () => {
  // Overdue stays at 0 because it is chosen, hot goes, and 'Gone quiet' stays because its count is
  // absent.
  const labels = filterChips({ breached: 2, overdue: 0, hot: 0 }, 'overdue').map(({ label }) => label);
  expect(labels.slice(0, 5)).toEqual(['All', 'No response yet · 2', 'Follow-up overdue', 'Gone quiet', 'New']);
  expect(filterChips(undefined, '')).toHaveLength(11);
});

test('the lines of a card say what is known, and no more', () => {
  expect(
    [{ phone: '+919876543210', leadId: 'LD-1', email: 'a@b.in' }, { email: 'a@b.in' }, {}].map(contactLine),
  ).toEqual(['+91 98765 43210 · LD-1', 'a@b.in', 'No contact details recorded']);
  // Passing the current time as an argument, 25 hours later, keeps the expected text independent
  // of the clock.
  const createdAt = '2031-03-01T09:00:00Z';
  expect(receivedLine({ createdAt, source: 'Website' }, new Date('2031-03-02T10:00:00Z'))).toBe(
    'Received yesterday · Website',
  );
  expect(followFacts({ contactAttempts: 1, quotationsCount: 1 })).toBe('No contact logged · 1 quote');
});
