import { apiErrorMessage } from '@/core/api/apiErrors';
import { useSubmit } from '@/ui/act/useSubmit';

/** One write at a time from a card, which has no error line. The work gives its success text. */
export function useCardWrite() {
  const { busy, submit } = useSubmit();
  const write = (work: () => Promise<string>) =>
    submit(() => work().catch((error: unknown) => apiErrorMessage(error)), { success: (outcome) => outcome });
  return { busy, write };
}
