import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import type { PricedDraftPackage } from '@/quotation/draft/pricePackage';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';

import type { BuilderIssue, BuilderSection } from '../checks/BuilderIssue';
import type { DraftWriter } from './draftWriter';

/** What the frame hands to every tab; a tab takes what it needs. */
export interface BuilderTabProps {
  /** Live on the page in front. On the pages beside it, as it was when typing last paused. */
  draft: QuotationDraft;
  /** For this draft and the package that is open. The same object until either is another. */
  writer: DraftWriter;
  agency: AgencyContext;
  /** The quotation's base currency, under both its names. */
  baseCurrency: string;
  currency: string;
  /** The agency's markup in percent; null until it is known. */
  defaultMarkup: number | null;
  /** The same, 0 until it is known. */
  markupPercentage: number;
  /** Of the sections on this tab. Empty until the user has tried to submit. */
  errors: readonly BuilderIssue[];
  warnings: readonly BuilderIssue[];
  errs: (section: BuilderSection) => readonly BuilderIssue[];
  warns: (section: BuilderSection) => readonly BuilderIssue[];
  /** Where a section's block begins, from the top of the tab. */
  onSectionLayout: (section: string, offset: number) => void;
  /** The package that is open. */
  priced: PricedDraftPackage;
  /** Its total; null while it has no lines. */
  total: number | null;
  onOpenTab: (key: string) => void;
}
