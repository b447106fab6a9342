/*
 * Builds an empty add-on line and the pairing of charging basis and quantity that the editor
 * reuses whenever the basis changes.
 */
import { type AddOnCategory, chargedPerPersonByDefault } from '@/models/extras/addOnCategories';
import type { ExtraLine } from '@/models/extras/ExtraLine';
import { lineKey } from '@/models/line/lineKey';
import { partyOf } from '@/models/transport/chargeable';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';

/** The quantity starts anew with the basis. */
export const priceBasis = (perPerson: boolean, party: number) => ({ perPerson, quantity: perPerson ? party : 1 });

/**
 * Every call makes a new key. Prices start as empty texts, meaning not entered, rather than as
 * zero. With 2 adults and 1 child, a per-person category starts at 3.
 */
export const newExtra = ({ pax }: Pick<QuotationDraft, 'pax'>, category: AddOnCategory | '' = ''): ExtraLine => ({
  key: lineKey(),
  category,
  name: '',
  note: '',
  mealType: '',
  serviceType: '',
  permitType: '',
  duration: '',
  dayNumber: null,
  ...priceBasis(chargedPerPersonByDefault(category), partyOf(pax)),
  cost: '',
  sell: '',
});
