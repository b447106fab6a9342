/*
 * Lists a quotation's change requests with their state, and lets a permitted user mark an open one
 * as handled. The button sends the request's id through `useResolveChangeRequest`, and a snackbar
 * tells how it went. A request without an id is still listed but has no button, since the write
 * needs the id.
 */
import { Text, View } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { formatDateTime } from '@/core/dates/formatDate';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { SubHead } from '@/ui/detail/SubHead';
import type { ChangeRequest, QuotationRecord } from '../data/QuotationRecord';
import { useResolveChangeRequest } from '../data/quotationWrites';

/** What the customer asked to be changed, the latest first. */
export function ChangeRequests({ quotation, canResolve }: { quotation: QuotationRecord; canResolve: boolean }) {
  // One mutation serves all rows. `variables` is the id being saved, so only that row's button
  // reads "Saving…", while `isPending` disables the others too.
  const { mutateAsync, isPending, variables } = useResolveChangeRequest(quotation._id);
  // Both outcomes are handled here, so the button can drop the promise without leaving a rejection
  // unhandled.
  const resolve = (requestId: string) =>
    mutateAsync(requestId).then(
      () => snackbar('Change request marked as handled'),
      (error) => snackbar(apiErrorMessage(error)),
    );
  // `filter` returns a new array, so `reverse` does not reorder the quotation's own list. The
  // order is the stored one turned round, not a sort by date.
  const requests = (quotation.changeRequests ?? []).filter((request) => request !== null).reverse();
  return (
    <>
      <SubHead>Change requests</SubHead>
      {requests.map((request, index) => (
        <View key={request._id ?? index} className="gap-2">
          <Request {...request} />
          {request.resolved ? (
            <ToneBadge icon="checkmark" label="Handled" tone="success" size="sm" />
          ) : (
            canResolve &&
            !!request._id && (
              <QuietButton
                icon="checkmark-done"
                label="Mark handled"
                busyLabel={isPending && variables === request._id ? 'Saving…' : undefined}
                disabled={isPending}
                onPress={() => resolve(request._id ?? '')}
              />
            )
          )}
        </View>
      ))}
    </>
  );
}

/**
 * Any source but `customer_link` counts as logged by the team, a missing one included.
 */
function Request({ message, source, requestedByName, requestedAt, resolved }: ChangeRequest) {
  const told = [
    source === 'customer_link' ? 'From the customer link' : 'Logged by the team',
    requestedByName,
    formatDateTime(requestedAt),
  ];
  return (
    <View className={resolved ? 'opacity-60' : ''}>
      <Text className="type-body-md text-on-surface">{`“${message ?? ''}”`}</Text>
      <Text className="type-body-sm text-caption">{joined(told, ' · ')}</Text>
    </View>
  );
}
