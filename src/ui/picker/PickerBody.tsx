import type { ReactNode } from 'react';
import { View } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { SearchField, type SearchFieldProps } from '@/ui/fields/SearchField';
import { PageLoader } from '@/ui/states/PageLoader';

import { PickerMessage, type PickerMessageProps } from './PickerMessage';

export interface PickerFailure extends Pick<PickerMessageProps, 'icon' | 'title'> {
  /** In place of the failure's own text. */
  text?: string;
  /** For a failure that brings no text. */
  fallback?: string;
  /** How the list is read again: by a tap on the text, or by a button. Else only by another search. */
  retry?: 'tap' | 'button';
}

export interface PickerBodyProps {
  /** Left out where the sheet's header holds the search. */
  search?: SearchFieldProps;
  /** Between the search and the rows, in every state: chips, a "new" row. */
  above?: ReactNode;
  read: { data: unknown; error: unknown; refetch: () => unknown };
  /** In place of the spinner. */
  loading?: ReactNode;
  failure?: PickerFailure;
  /** What to say when there are no rows; false when there are some. */
  empty: string | Pick<PickerMessageProps, 'icon' | 'title' | 'text'> | false;
  children?: ReactNode;
}

/** What a sheet shows to pick from a list of the service: a search over the list's state or its rows. */
export function PickerBody({ search, above, ...results }: PickerBodyProps) {
  return (
    <View className="gap-3">
      {search && <SearchField {...search} />}
      {above}
      <Results {...results} />
    </View>
  );
}

function Results({ read, loading, failure = {}, empty, children }: Omit<PickerBodyProps, 'search' | 'above'>) {
  // Rows that were read stay when reading them again fails; "there is none" is only said of a list that was read.
  if (read.error && (read.data === undefined || empty)) {
    const { retry, icon, title } = failure;
    const text = failure.text ?? apiErrorMessage(read.error, failure.fallback);
    const again = () => void read.refetch();
    return (
      <PickerMessage
        failed
        {...{ icon, title, text }}
        onPress={retry === 'tap' ? again : undefined}
        onRetry={retry === 'button' ? again : undefined}
      />
    );
  }
  if (read.data === undefined) return loading ?? <PageLoader inset="section" />;
  if (empty) return <PickerMessage {...(typeof empty === 'string' ? { text: empty } : empty)} />;
  return <View className="gap-0.5">{children}</View>;
}
