import { fieldByField, itemByItem, whole } from '@/core/values/mergeValues';

import type { LeadForm } from './LeadForm';

const texts = itemByItem(whole);

/** The user's changes to a lead's form, laid over what others have made of the lead since. */
export const mergeLead = fieldByField<LeadForm>(
  {
    address: fieldByField(),
    destinations: itemByItem(fieldByField()),
    servicesRequired: fieldByField(),
    interests: texts,
    labels: texts,
    tags: texts,
  },
  [
    ['datePrecision', 'travelMonth', 'travelStartDate', 'travelEndDate'],
    ['flexibleDates', 'dateFlexibility'],
    ['partyKnown', 'paxCount', 'adults', 'children', 'infants', 'childAges'],
    ['budgetMode', 'budget', 'budgetMin', 'budgetMax', 'budgetType', 'currency'],
  ],
);
