import { comeBackDay, lostLead } from './lostLead';

test('a deferred lead comes back months later, running over a short month', () => {
  const now = new Date(2030, 10, 30);
  expect(['Timing Not Right', 'Postponed Travel', 'Other'].map((reason) => comeBackDay(reason, now))).toEqual([
    '2031-03-02',
    '2031-11-30',
    '',
  ]);
});

test('only what belongs to the chosen reason is sent', () => {
  const typed = { competitor: ' Sun Tours ', detail: ' ', comeBack: '2031-05-05' };
  expect(lostLead({ ...typed, reason: 'Chose Competitor' })).toEqual({
    lostReason: 'Chose Competitor',
    lostToCompetitor: 'Sun Tours',
  });
  expect(lostLead({ ...typed, reason: 'Changed Plans' })).toEqual({
    lostReason: 'Changed Plans',
    reengageAt: new Date(2031, 4, 5, 10).toISOString(),
  });
});
