import { useAuth } from '@/core/session/useAuth';
import type { PdfChoices } from '@/quotation/settings/pdf/PdfSettings';
import { preparerOf } from '@/quotation/settings/userSummary';

/** Who signs the PDF. A field that was emptied stays empty on screen, and still signs with the account. */
export function usePreparer({
  preparedByName,
  preparedByTitle,
}: Pick<PdfChoices, 'preparedByName' | 'preparedByTitle'>) {
  const preparer = preparerOf(useAuth((state) => state.user));
  const nameValue = preparedByName ?? preparer.name;
  const titleValue = preparedByTitle ?? preparer.title;
  return {
    preparer,
    nameValue,
    titleValue,
    effectiveName: nameValue.trim() || preparer.name,
    effectiveTitle: titleValue.trim() || preparer.title,
  };
}
