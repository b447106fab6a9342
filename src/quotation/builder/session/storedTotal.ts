import { toNumber } from '@/core/money/toNumber';
import { looseEqual } from '@/core/values/looseEqual';
import type { AgencyContext } from '../../draft/AgencyContext';
import type { EditSession } from '../../draft/EditSession';
import { pricePackage } from '../../draft/pricePackage';
import type { QuotationDraft } from '../../draft/QuotationDraft';
import { switchPackage } from '../packages/draftPackageOps';
import { optionIdOf } from './sliceOf';

/** The total that is stored for the open package, while nothing has changed its price. Null where there is none. */
export function storedTotal(draft: QuotationDraft, session: EditSession, agency: AgencyContext): number | null {
  const stored = session.base.packageOptions?.find((option) => optionIdOf(option) === draft.packageId);
  const total = toNumber(stored?.pricing?.totalAmount);
  if (!total) return null;
  const [began, now] = [switchPackage(session.initial, draft.packageId), draft].map(
    (one) => pricePackage(one, agency).pricing,
  );
  return looseEqual(began, now) ? total : null;
}
