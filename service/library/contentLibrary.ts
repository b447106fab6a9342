/*
 * Serves the texts and rules that a new quotation starts from: the business rules, the templates
 * by category, and the default template of each category. The templates are written as rows
 * grouped by category, with defaults taken from the agency context and further ones partly from
 * the shared presets. Seeding flattens the groups into one list, adds flags and ids, and keeps it
 * in the world's records, which the handlers then filter.
 */
import type { ContentTemplate } from '@/quotation/data/builder/agencyQueries';
import { POLICY_PRESETS } from '@/quotation/document/cancellation/cancellationPresets';
import { SCHEDULE_PRESETS } from '@/quotation/document/schedule/schedulePresets';

import { answer } from '../answers';
import { idOf } from '../ids';
import { AGENCY_CONTEXT } from '../quotations/quotationDrafts';
import { type Area, type Call, recordsOf, type World } from '../World';

type SeededTemplate = ContentTemplate & { category: string; isActive: boolean };

type Row = Omit<ContentTemplate, '_id'> & { isActive?: boolean };

const list = (...items: string[]) => `<ul>${items.map((item) => `<li>${item}</li>`).join('')}</ul>`;
/**
 * A shallow copy: the contents inside are still the objects of the agency context, so they must
 * not be changed here.
 */
const usual = { ...AGENCY_CONTEXT.master };
/**
 * The content is spread last, so its own fields win over the title and flag. Null or undefined
 * content adds nothing and leaves a row with just those two.
 */
const byDefault = (title: string, content: object | null | undefined): Row => ({ title, isDefault: true, ...content });

/**
 * The order of categories and rows decides the ids, which run on across categories: terms has four
 * rows, so cancellation_policy starts at 5, and a row added in the middle moves all later ids. A
 * row sets isDefault or isActive where it differs from the usual false and true. In
 * payment_schedule the deposit_balance preset is left out because the default row already covers a
 * deposit and balance; the other presets get a sentence made of their rows and a copy of the row
 * array.
 */
const ROWS: Record<string, Row[]> = {
  terms: [
    byDefault('Standard terms', usual.terms),
    {
      title: 'International trips',
      content:
        '<h3>Passports and visas</h3><p>Passports must be valid for <strong>six months</strong> after the return. A visa is the decision of the embassy alone.</p><h3>Prices</h3><p>The balance follows the exchange rate of the day on which it is paid.</p>',
    },
    {
      title: 'Groups of ten or more',
      content: list(
        'The rooming list is due 21 days before departure',
        'One tour leader travels free with 20 paying guests',
      ),
    },
    { title: 'Monsoon offer of last year', content: '<p>Valid for stays in July and August.</p>', isActive: false },
  ],
  cancellation_policy: [
    byDefault('Standard charges', usual.cancellation_policy),
    {
      title: 'Peak season',
      content: '<p>Holds for stays between 20 December and 5 January.</p>',
      cancellation: { policyType: 'standard', rules: POLICY_PRESETS.find(({ key }) => key === 'strict')?.rules },
    },
    {
      title: 'Special fares',
      content: '<p>Names and dates cannot be changed.</p>',
      cancellation: { policyType: 'non_refundable', rules: [] },
    },
  ],
  inclusions: [
    byDefault('Land package', usual.inclusions),
    {
      title: 'Honeymoon',
      content: list(
        'Stay with breakfast and dinner',
        'Flowers and cake on arrival',
        'One candlelight dinner',
        'Private transfers',
      ),
    },
    { title: '', content: '<p></p>' },
  ],
  exclusions: [
    byDefault('Land package', usual.exclusions),
    {
      title: 'International trips',
      content: list('Airfare', 'Visa fees and travel insurance', 'City taxes paid at the hotel', 'Tips'),
    },
  ],
  payment_schedule: [
    byDefault('Deposit, then the balance', {
      content: '<p>30% now, the rest three weeks before departure.</p>',
      ...usual.payment_schedule,
    }),
    ...SCHEDULE_PRESETS.filter(({ key }) => key !== 'deposit_balance').map(({ label, rows }) => ({
      title: label,
      content: `<p>${rows.map(({ description, percentage }) => `${description} ${percentage}%`).join(', ')}.</p>`,
      schedule: [...rows],
    })),
  ],
  payment_instructions: [
    byDefault('Rupee account', usual.payment_instructions),
    {
      title: 'From abroad',
      content:
        '<p>Blue Lagoon Journeys, Malabar Bank, Kochi. SWIFT <strong>MLBRINBB</strong>. Bank charges are the sender’s.</p>',
    },
  ],
};

/** The texts that the agency keeps for its quotations; the seeded quotations were written with the default ones. */
const seedContentTemplates = (_: World): SeededTemplate[] =>
  Object.entries(ROWS)
    .flatMap(([category, rows]) => rows.map((row) => ({ category, isDefault: false, isActive: true, ...row })))
    .map((template, index) => ({ ...template, _id: idOf('content', index + 1) }));

const seedQuotationRules = (_: World) => ({ defaultMarkupPercent: 15, defaultValidityDays: 14 });

const templatesOf = (c: Call) => recordsOf(c.get('world'), seedContentTemplates);

/** What a new quotation takes from the agency. */
export const contentLibrary: Area = (app) => {
  app.get('/settings/quotation', (c) => answer(c, { businessRule: recordsOf(c.get('world'), seedQuotationRules) }));

  app.get('/quotation-master-data', (c) => {
    // Query values are text, so the flag is turned into text to compare. Leaving isActive out
    // returns active and inactive templates alike, while "false" returns just the inactive ones,
    // such as last year's monsoon offer.
    const { category, isActive } = c.req.query();
    const isAsked = (one: SeededTemplate) =>
      (!category || one.category === category) && (!isActive || String(one.isActive) === isActive);
    return answer(c, templatesOf(c).filter(isAsked));
  });

  app.get('/quotation-master-data/defaults', (c) => {
    // A default that is switched off is left out, and its category is then missing from the answer
    // unless another active default exists. If a category had two, the later one would win, since
    // both would be entered under the same key.
    const defaults = templatesOf(c).filter(({ isDefault, isActive }) => isDefault && isActive);
    return answer(c, Object.fromEntries(defaults.map((template) => [template.category, template])));
  });
};
