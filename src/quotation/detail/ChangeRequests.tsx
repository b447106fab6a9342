import { Pressable, Text, View } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { formatDateTime } from '@/core/dates/formatDate';
import { snackbar } from '@/core/snackbar/snackbar';
import { useTheme } from '@/core/theme/useTheme';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { SubHead } from '@/ui/detail/SubHead';
import { Icon } from '@/ui/icons/Icon';
import type { ChangeRequest, QuotationRecord } from '../data/QuotationRecord';
import { useResolveChangeRequest } from '../data/quotationWrites';

const HEADING = 'Change requests';

/** What the customer asked to be changed, the latest first. */
export function ChangeRequests({ quotation, canResolve }: { quotation: QuotationRecord; canResolve: boolean }) {
  const { mutateAsync, isPending, variables } = useResolveChangeRequest(quotation._id);
  const resolve = (requestId: string) =>
    mutateAsync(requestId).then(
      () => snackbar('Change request marked as handled'),
      (error) => snackbar(apiErrorMessage(error)),
    );
  const requests = (quotation.changeRequests ?? []).filter((request) => request !== null).reverse();
  return (
    <>
      <SubHead>{HEADING}</SubHead>
      {requests.map((request, index) => (
        <View key={request._id ?? index} className="gap-2">
          <Request {...request} />
          {request.resolved ? (
            <ToneBadge icon="checkmark" label="Handled" tone="success" size="sm" />
          ) : (
            canResolve &&
            !!request._id && (
              <HandledButton
                saving={isPending && variables === request._id}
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

function Request({ message, source, requestedByName, requestedAt, resolved }: ChangeRequest) {
  const told = [
    source === 'customer_link' ? 'From the customer link' : 'Logged by the team',
    requestedByName,
    formatDateTime(requestedAt),
  ];
  return (
    <View className={resolved ? 'opacity-60' : ''}>
      <Text className="type-body-md text-on-surface">{`“${message ?? ''}”`}</Text>
      <Text className="type-body-sm text-caption">{told.filter(Boolean).join(' · ')}</Text>
    </View>
  );
}

type HandledButtonProps = { saving: boolean; disabled: boolean; onPress: () => void };

function HandledButton({ saving, disabled, onPress }: HandledButtonProps) {
  const { primaryStrong } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label="Mark handled"
      aria-disabled={disabled}
      aria-busy={saving}
      disabled={disabled}
      hitSlop={4}
      className={`-mx-3 min-h-9 flex-row items-center gap-1.5 self-start rounded-full px-3 active:bg-surface-container-high ${disabled ? 'opacity-50' : ''}`}
      onPress={onPress}
    >
      <Icon name="checkmark-done" size={18} color={primaryStrong} />
      <Text className="type-label-lg text-primary-strong">{saving ? 'Saving…' : 'Mark handled'}</Text>
    </Pressable>
  );
}
