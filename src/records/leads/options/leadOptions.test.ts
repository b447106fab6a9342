import { filterDef, LEAD_FILTER_DEFS } from '../leadFilters';
import { qualificationState } from '../leadQualification';
import { CLOSED_STAGES, nextStage, PIPELINE_STAGES, statusMeta } from './leadStatuses';
import { leadStatusMeta } from './leadStatusMeta';
import { BUDGET_TYPES, MEAL_PLANS } from './leadTripOptions';
import { optionLabel } from './optionLabel';

test.each([
  [BUDGET_TYPES, 'per_person', undefined, 'Per person'],
  [MEAL_PLANS, 'Breakfast', undefined, 'Breakfast'],
  [BUDGET_TYPES, 'per_day', undefined, 'per_day'],
  [BUDGET_TYPES, 'per_day', '—', '—'],
  [BUDGET_TYPES, '', undefined, null],
])('an option reads as its label', (options, value, fallback, label) => {
  expect(optionLabel(options, value, fallback)).toBe(label);
});

test('stages follow one another up to the last', () => {
  const stages = ['new', 'contacted', 'qualified', 'proposal_sent', 'negotiation', 'follow_up', 'on_hold'];
  expect(PIPELINE_STAGES).toEqual(stages);
  expect(stages.map(nextStage)).toEqual([...stages.slice(1), null]);
  expect(CLOSED_STAGES).toEqual(['converted', 'lost', 'duplicate', 'spam']);
  expect(CLOSED_STAGES.map(nextStage)).toEqual([null, null, null, null]);
});

test('a status that the tables lack is open', () => {
  expect(statusMeta('with_partner')).toMatchObject({ label: 'with partner', open: true });
  expect(statusMeta(null).label).toBe('Unknown');
  expect(leadStatusMeta('with_partner')).toMatchObject({ label: 'with_partner', open: true, tone: 'neutral' });
});

test('a lead is qualified without its documents', () => {
  const settled = { hasNeed: true, hasTimeline: true, hasBudget: true, hasAuthority: true };
  expect(qualificationState(settled)).toMatchObject({ met: 4, total: 5, isQualified: true });
  expect(qualificationState({ ...settled, hasBudget: false, hasDocuments: true })).toMatchObject({
    met: 4,
    requiredMet: 3,
    isQualified: false,
  });
});

test('a chip finds leads by a term or by a status', () => {
  expect(filterDef('stale')).toMatchObject({ label: 'Gone quiet', term: 'is:stale', countKey: 'stale' });
  expect(filterDef('converted')).toEqual({ value: 'converted', label: 'Won', status: 'converted' });
  expect(filterDef('nonsense')).toBe(LEAD_FILTER_DEFS[0]);
});
