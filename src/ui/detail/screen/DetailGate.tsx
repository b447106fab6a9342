import type { UseQueryResult } from '@tanstack/react-query';
import { type Href, useIsFocused } from 'expo-router';
import { createContext, type ReactNode, use, useState } from 'react';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { PlainScreen } from '@/ui/screen/PlainScreen';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';

export interface DetailGateProps<Data> {
  /** Of the record. Another one starts the screen anew. */
  id: string;
  read: Pick<UseQueryResult<Data>, 'data' | 'error' | 'isRefetching'> & { refetch: () => unknown };
  /** Where "Back" leads when there is no screen before this one. */
  parent: Href;
  /** Over the loading and the error state. */
  title?: string;
  loadingLabel?: string;
  /** Draws a `DetailScreen`. Once it has, it stays mounted, with the last record that was read. */
  children: (data: Data) => ReactNode;
}

interface Reading {
  parent: Href;
  /** What a failed read puts in front of the record. */
  failure: ReactNode;
  refreshing: boolean;
  refetch: () => unknown;
}

const ReadingContext = createContext<Reading | null>(null);

export function useReading(): Reading {
  const reading = use(ReadingContext);
  if (!reading) throw new Error('A DetailScreen stands inside a DetailGate');
  return reading;
}

/** Decides between the loading state, the error state and the record. */
export const DetailGate = <Data,>(props: DetailGateProps<Data>) => <Gate key={props.id} {...props} />;

function Gate<Data>({ read, parent, title = '', loadingLabel, children }: DetailGateProps<Data>) {
  const isFocused = useIsFocused();
  const [data, setData] = useState(read.data);
  const [error, setError] = useState(read.error);
  if (read.data !== undefined && read.data !== data) setData(read.data);
  // A record that was just deleted can't be read any more: its screen doesn't say so on its way out.
  if (read.error !== error && (isFocused || !read.error)) setError(read.error);

  const failure = error && (
    <PlainScreen title={title} parent={parent}>
      <ErrorState message={apiErrorMessage(error)} onRetry={read.refetch} />
    </PlainScreen>
  );

  if (data === undefined) {
    return (
      failure ?? (
        <PlainScreen title={title} parent={parent}>
          <LoadingState label={loadingLabel} />
        </PlainScreen>
      )
    );
  }
  return (
    <ReadingContext value={{ parent, failure, refreshing: read.isRefetching, refetch: read.refetch }}>
      {children(data)}
    </ReadingContext>
  );
}
