import type { UseQueryResult } from '@tanstack/react-query';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { EmptyState } from '@/ui/states/EmptyState';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';

export interface PagedListStateProps {
  read: Pick<UseQueryResult, 'isPending' | 'error' | 'refetch'>;
  /** What to say when there is truly nothing. */
  title: string;
  description?: string;
}

/** Stands in for the rows of a list that has none to show. */
export function PagedListState({ read, title, description }: PagedListStateProps) {
  if (read.isPending) return <LoadingState />;
  if (read.error) return <ErrorState message={apiErrorMessage(read.error)} onRetry={() => void read.refetch()} />;
  return <EmptyState title={title} description={description} />;
}
