/*
 * Stands in for a sheet's content with a loader during the read and, after that, an error with a
 * retry.
 */
import { View } from 'react-native';
import { apiErrorMessage } from '@/core/api/apiErrors';
import { Callout } from '@/ui/act/Callout';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { PageLoader } from '@/ui/states/PageLoader';
import type { useSettledQuotation } from '../data/useSettledQuotation';

/** The body of a sheet until its quotation has been read. */
export function QuotationPending({ isReading, error, refetch }: ReturnType<typeof useSettledQuotation>) {
  // Whatever is not being read counts as failed, even without an error object; the fixed sentence
  // covers that case.
  if (isReading) return <PageLoader label="Loading quotation…" />;
  return (
    <View className="gap-1">
      <Callout tone="error">{error ? apiErrorMessage(error) : 'This quotation could not be loaded.'}</Callout>
      <QuietButton icon="refresh" label="Try again" onPress={() => refetch()} />
    </View>
  );
}
