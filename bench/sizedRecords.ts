/*
 * Remakes a seeded quotation, booking or invoice of a world in place, so that it has the lines its
 * size asks for, and gives its id for an address. The lines are clones of a model's lines, cycled
 * until there are enough. Call these before the page loads the record; a second call on the same
 * world remakes the same record.
 */
import { seedBookings } from '@service/bookings/bookingSeeds';
import { idOf } from '@service/ids';
import { seedInvoices } from '@service/invoices/invoiceSeeds';
import { seedQuotations } from '@service/quotations/quotationSeeds';
import { SEEDED_BOOKINGS, SEEDED_QUOTATIONS } from '@service/seeded';
import { recordsOf, type World } from '@service/World';

/** Forty lines, and in a quotation three packages of forty each; a single stay; or no line at all. */
export type Size = 'large' | 'one line' | 'empty';

type Lines<Line> = readonly Line[] | null | undefined;

interface Package {
  accommodations?: Lines<object>;
  transportation?: Lines<object>;
  flights?: Lines<object>;
  additionalItems?: object | null;
}

/**
 * Shared by all calls and never reset, so that no two lines are numbered alike, not even across
 * three packages.
 */
let linesMade = 0;

const repeated = <Line>(lines: Lines<Line>, count: number) =>
  Array.from({ length: count }, (_, n) => {
    const _id = idOf('line', ++linesMade);
    return { ...structuredClone(lines?.[n % lines.length]), _id, itemId: _id };
  });

/** Of every trade, after the lines of the model. */
function linesLike(model: Package | null | undefined, size: Size) {
  const addOns = Object.values(model?.additionalItems ?? {}).flat();
  // Large gives 10 + 10 + 4 + 16 = 40 lines; `one line` leaves a single stay.
  const share = (count: number) => (size === 'large' ? count : 0);
  return {
    accommodations: repeated(model?.accommodations, size === 'one line' ? 1 : share(10)),
    transportation: repeated(model?.transportation, share(10)),
    flights: repeated(model?.flights, share(4)),
    additionalItems: { sightseeing: repeated(addOns, share(16)) },
  };
}

/**
 * Hands out the record itself, not a copy, so that the callers can change it in place.
 */
function seeded<Item>(records: Item[], isMeant: (record: Item) => boolean): Item {
  const record = records.find(isMeant);
  if (!record) throw new Error('The seeds no longer hold a record that the benchmark starts from.');
  return record;
}

// Each makes a seeded record over, and gives its id.

export function sizedQuotation(world: World, size: Size): string {
  const quotations = recordsOf(world, seedQuotations);
  const draft = seeded(quotations, ({ _id }) => _id === SEEDED_QUOTATIONS.draft.id);
  const model = seeded(quotations, ({ workflow }) => workflow.linkedBookingId === SEEDED_BOOKINGS.abroad.id);
  const packageOptions = (size === 'large' ? [1, 2, 3] : [1]).map((optionId) => ({
    ...draft.packageOptions?.[0],
    ...linesLike(model.packageOptions?.[0], size),
    optionId,
    optionName: `Package ${optionId}`,
    isRecommended: optionId === 1,
  }));
  // The trip details and itinerary are shared with the model, whereas the lines are clones.
  Object.assign(draft, { packageOptions, tripDetails: model.tripDetails, itinerary: model.itinerary });
  return SEEDED_QUOTATIONS.draft.id;
}

export function sizedBooking(world: World, size: Size): string {
  const { id } = SEEDED_BOOKINGS.abroad;
  const { selectedPackage } = seeded(recordsOf(world, seedBookings).bookings, ({ _id }) => _id === id);
  // The new lines are built in full before they replace the ones they are copied from.
  Object.assign(selectedPackage ?? {}, linesLike(selectedPackage, size));
  return id;
}

export function sizedInvoice(world: World, size: Size): string {
  const invoice = seeded(recordsOf(world, seedInvoices), ({ status }) => status === 'draft');
  Object.assign(invoice, { items: repeated(invoice.items, size === 'large' ? 40 : 0) });
  return invoice._id;
}
