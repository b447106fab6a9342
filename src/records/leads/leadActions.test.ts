/*
 * Builds the menu of a lead for a role and checks which entries it has, how they are grouped and
 * where they lead. The rights come from `leadPermissions`, so a change to what a role may do shows
 * up here as well. Sheets, screens and archiving all report to one shared array, which a test has
 * to empty before it presses anything.
 */
import type { StaffRole } from '@/core/roles/roles';

import type { Lead } from './Lead';
import { type LeadMenu, leadActions } from './leadActions';
import { leadPermissions } from './useLeadPermissions';

const opened: unknown[] = [];
const open = (place: unknown) => void opened.push(place);

/** The labels, with a line above each group but the first. */
function menu(role: StaffRole | undefined, lead: Lead, more: Partial<LeadMenu> = {}) {
  // `more` is spread after the defaults, so it can replace `from` and `onSheet`, but before `lead`
  // and `rights`, which it can't.
  const items = leadActions({
    from: 'card',
    onSheet: open,
    ...more,
    lead,
    rights: leadPermissions(role),
    open,
    archive: () => open('archive'),
    isArchiving: false,
  });
  // An entry with `groupStart` yields two strings, the line and its label, so one flat list checks
  // order and grouping together.
  return { items, labels: items.flatMap(({ label, groupStart }) => (groupStart ? ['—', label] : [label])) };
}

const lead: Lead = { _id: 'a1', status: 'qualified', customerId: { _id: 'c1' }, customerName: 'Asha Rao' };
/**
 * It already carries `groupStart`, as does the Email copied from it. One line above "Call" is
 * expected nonetheless, so the grouping must set the flag afresh.
 */
const call = { icon: 'call-outline', label: 'Call', groupStart: true, onPress: () => {} } as const;

test('the owner of the agency can do everything with an open lead', () => {
  expect(menu('owner', lead, { reach: [call, { ...call, label: 'Email' }] }).labels).toEqual([
    ...['View lead', 'Edit lead', 'Assign to someone', '—', 'Call', 'Email', '—'],
    ...['Log contact', 'Message customer', 'Add a note', 'Schedule follow-up', 'Change stage'],
    ...['Open customer — Asha Rao', 'Create quotation', 'Quotation from a package', '—'],
    ...['Mark as lost', 'Archive lead'],
  ]);
});

// On the lead's own screen "View lead" goes, and with it the line, since the customer entry now
// comes first. A lost lead loses the entries that need an open stage but keeps those that hang on
// a right alone.
test.each<[string, StaffRole, Lead, LeadMenu['from'], string[]]>([
  ['viewer', 'viewer', lead, 'card', ['View lead', '—', 'Open customer — Asha Rao']],
  ['viewer, on its own screen', 'viewer', lead, 'view', ['Open customer — Asha Rao']],
  [
    'admin, of a lost lead',
    'admin',
    { status: 'lost', assignedToName: 'Priya' },
    'view',
    ['Edit lead', 'Reassign', '—', 'Message customer', '—', 'Archive lead'],
  ],
])('the menu of a %s', (_, role, shown, from, labels) => {
  expect(menu(role, shown, { from }).labels).toEqual(labels);
});

test('a consultant neither assigns nor archives, and moves a follow-up that is still open', () => {
  const { labels } = menu('travel_consultant', { ...lead, followUpDate: '2026-03-10' });
  expect(labels).toContain('Reschedule follow-up');
  expect(labels).not.toContain('Assign to someone');
  expect(labels).not.toContain('Archive lead');
  // No role gives no rights, and an empty lead has no customer to open.
  expect(menu(undefined, {}, { from: 'view' }).labels).toEqual([]);
});

test('entries open sheets and screens', () => {
  const { items } = menu('admin', lead);
  // Empties the array in place, because `open` goes on pushing to this same one.
  opened.splice(0);
  for (const label of ['Change stage', 'Open customer — Asha Rao', 'Quotation from a package', 'Archive lead']) {
    // A missing entry is skipped without an error here and then shows as a gap in the comparison
    // below.
    items.find((item) => item.label === label)?.onPress();
  }
  expect(opened).toEqual(['stage', '/more/customers/c1', '/quotation/new?leadId=a1&fromPackage=1', 'archive']);
});
