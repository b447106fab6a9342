import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { apiErrorMessage } from '@/core/api/apiErrors';
import { useAuth } from '@/core/session/useAuth';
import { ComposeAppBar, type ComposeAppBarProps } from '@/ui/editor/ComposeAppBar';
import { leave } from '@/ui/screen/useLeave';
import { EmptyState } from '@/ui/states/EmptyState';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';

import { useScreenTitle } from './useScreenTitle';

interface Refusal {
  title: string;
  description: string;
}

type Bar = Pick<ComposeAppBarProps, 'title' | 'closeLabel' | 'trailing'>;

export interface EditorGateProps<Subject> extends Bar {
  /** The user's role may not. Comes before everything else. */
  refusal?: Refusal | false | null;
  /** The reads whose failure keeps the editor shut; the first that failed is shown. */
  reads?: readonly { error: unknown; refetch: () => unknown }[];
  /** What the editor starts from; missing while it loads. */
  record: Subject | null | undefined;
  /** False while something else that the editor needs is loading. */
  ready?: boolean;
  /** The record is in a state in which nobody may edit it. */
  closed?: Refusal | false | null;
  children: (record: Subject) => ReactNode;
}

/** Stands before an editor until that can open. Once open it stays, with its last record, whatever later reads bring. */
export function EditorGate<Subject>({
  refusal,
  reads,
  record,
  ready = true,
  closed,
  children,
  ...bar
}: EditorGateProps<Subject>) {
  // Rights come with the user's record: until it has been read, nobody can say that the role forbids anything.
  const isRoleKnown = useAuth(({ user }) => user !== null);
  const failed = reads?.find(({ error }) => error);
  const [shown, setShown] = useState<{ record: Subject } | null>(null);
  const isOpen = shown !== null || (ready && !(refusal || failed || closed));
  if (isOpen && record != null && record !== shown?.record) setShown({ record });

  if (shown) return children(shown.record);
  const told = (isRoleKnown && refusal) || (!failed && record != null && closed);
  return (
    <Waiting {...bar}>
      {told ? (
        <EmptyState {...told} />
      ) : failed ? (
        <ErrorState message={apiErrorMessage(failed.error)} onRetry={failed.refetch} />
      ) : (
        <LoadingState />
      )}
    </Waiting>
  );
}

function Waiting({ children, ...bar }: Bar & { children: ReactNode }) {
  useScreenTitle(bar.title);
  return (
    <View className="flex-1 bg-canvas">
      <ComposeAppBar {...bar} onClose={() => leave('/')} />
      {children}
    </View>
  );
}
