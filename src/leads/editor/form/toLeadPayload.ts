import type { Amount, LeadForm } from './LeadForm';
import { durationOf, recordedAges } from './tripChanges';

const amountOf = (amount: Amount) => (amount !== '' && Number.isFinite(Number(amount)) ? Number(amount) : null);

/** The desk runs on one figure: of a range, its middle. A single figure clears a range that was stored before. */
function budgetOf(mode: LeadForm['budgetMode'], form: Pick<LeadForm, 'budget' | 'budgetMin' | 'budgetMax'>) {
  if (mode !== 'range') return { budget: amountOf(form.budget), budgetMin: null, budgetMax: null };
  const budgetMin = amountOf(form.budgetMin);
  const budgetMax = amountOf(form.budgetMax);
  const hasBoth = budgetMin !== null && budgetMax !== null;
  return { budget: hasBoth ? Math.round((budgetMin + budgetMax) / 2) : (budgetMin ?? budgetMax), budgetMin, budgetMax };
}

/** The body of the call that creates or saves a lead: every field of the form, so that an emptied one is emptied. */
export function toLeadPayload({ budgetMode, assignedTo, ...form }: LeadForm, { includeOwner = false } = {}) {
  return {
    ...form,
    ...budgetOf(budgetMode, form),
    duration: form.duration || durationOf(form),
    destinations: form.destinations
      .filter(({ city }) => city.trim())
      .map(({ city, country, nights }, place) => ({
        city: city.trim(),
        ...(country && { country }),
        ...(nights !== null && { nights }),
        order: place + 1,
      })),
    childAges: form.partyKnown ? recordedAges(form.childAges.slice(0, form.children)) : [],
    tags: form.tags.map((tag) => tag.trim()).filter(Boolean),
    preferredLanguage: form.preferredLanguage.trim(),
    departureCity: form.departureCity.trim(),
    travelMonth: form.travelMonth.trim(),
    // The service knows no empty option.
    preferredHotelCategory: form.preferredHotelCategory || null,
    mealPlan: form.mealPlan || null,
    roomType: form.roomType || null,
    travelType: form.travelType || null,
    dietaryRequirements: form.dietaryRequirements || null,
    budgetType: form.budgetType || null,
    budgetFlexibility: form.budgetFlexibility || null,
    dateFlexibility: form.dateFlexibility || null,
    preferredContactMethod: form.preferredContactMethod || null,
    preferredContactTime: form.preferredContactTime || null,
    source: form.source || undefined,
    ...(includeOwner && assignedTo && { assignedTo }),
  };
}
