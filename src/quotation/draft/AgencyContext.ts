import type { Jurisdiction } from '@/core/settings/MySettings';
import type { CancellationTerms } from '../document/cancellation/cancellationBands';
import type { ScheduleRowInput } from '../document/schedule/ScheduleRow';
import type { TaxSettings } from '../pricing/tax/taxContext';
import type { PdfDefaults } from '../settings/pdf/PdfSettings';

/** A default text of the agency, as HTML. */
type Content = { content?: string | null } | null;

/** The agency's default content by category. */
export type MasterContent = {
  inclusions?: Content;
  exclusions?: Content;
  terms?: Content;
  cancellation_policy?: { content?: string | null; cancellation?: CancellationTerms | null } | null;
  payment_schedule?: { schedule?: readonly ScheduleRowInput[] | null } | null;
  /** The bank details. */
  payment_instructions?: Content;
};

/** What a quotation takes from its agency wherever the user chose nothing. */
export type AgencyContext = {
  baseCurrency: string;
  taxSettings?: TaxSettings | null;
  jurisdiction: Jurisdiction | null;
  /** Null until it has been read, like the PDF defaults. */
  master: MasterContent | null;
  pdfDefaults: PdfDefaults | null;
};
